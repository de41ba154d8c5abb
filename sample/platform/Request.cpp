/*
 * Splits a form body into decoded fields, keeps them in order and parses the one named
 * "arguments".
 */
#include "sample/platform/Request.h"

#include <algorithm>
#include <charconv>

namespace Sample {
namespace {

std::string Decode(std::string_view text) {
  std::string decoded;
  for (size_t i = 0; i < text.size(); ++i) {
    unsigned char byte = 0;
    // A percent sign counts only with two hex digits behind it: "%2B" becomes "+", while the sign
    // in "100%" stays as it is.
    if (text[i] == '%' && i + 2 < text.size() &&
        std::from_chars(text.data() + i + 1, text.data() + i + 3, byte, 16).ptr == text.data() + i + 3) {
      decoded += static_cast<char>(byte);
      i += 2;
    } else {
      decoded += text[i] == '+' ? ' ' : text[i];
    }
  }
  return decoded;
}

// Removes the text up to and with the separator, and returns it without.
std::string_view TakeUntil(char separator, std::string_view& text) {
  // Without a separator the head is the whole text, and the minimum keeps the removal within
  // bounds.
  const std::string_view head = text.substr(0, text.find(separator));
  text.remove_prefix(std::min(head.size() + 1, text.size()));
  return head;
}

}  // namespace

void Request::ReadForm(std::string_view body) {
  while (!body.empty()) {
    std::string_view field = TakeUntil('&', body);
    const std::string_view name = TakeUntil('=', field);
    // Decoding comes after splitting, so an encoded & or = stays part of its field.
    Fields.emplace_back(Decode(name), Decode(field));
  }
  Arguments = Json::parse(Field("arguments").value_or("null"), nullptr, /*allow_exceptions=*/false);
  if (Arguments.is_discarded()) Arguments = nullptr;
}

std::optional<std::string> Request::Field(std::string_view name) const {
  for (const auto& [key, value] : Fields) {
    if (key == name) return value;
  }
  return std::nullopt;
}

}  // namespace Sample
