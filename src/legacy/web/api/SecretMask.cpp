#include "legacy/web/api/SecretMask.h"

#include <algorithm>

#include "host/core/Text.h"

namespace Ombrel::WebServices::V1::SecretMask {

static constexpr std::string_view Mask = "***", Blanks = " \t\r\n";

static bool IsSecret(std::string_view name) { return name == "token" || name == "password"; }

// The place after the quoted text that begins at `at`.
static std::size_t AfterText(std::string_view text, std::size_t at) {
  for (++at; at < text.size() && text[at] != '"'; ++at)
    if (text[at] == '\\') ++at;
  return std::min(at + 1, text.size());
}

// The place of the comma or bracket that ends the value at `at`.
static std::size_t AfterValue(std::string_view text, std::size_t at) {
  for (int depth = 0; at < text.size();) {
    char c = text[at];
    if (depth == 0 && (c == ',' || c == '}' || c == ']')) break;
    if (c == '{' || c == '[') ++depth;
    if (c == '}' || c == ']') --depth;
    at = c == '"' ? AfterText(text, at) : at + 1;
  }
  return at;
}

// Where the value begins, if the quote at `quote` opens the name of a secret member.
static std::size_t SecretValueAt(std::string_view text, std::size_t quote) {
  auto end = text.find('"', quote + 1);
  if (end == text.npos || !IsSecret(text.substr(quote + 1, end - quote - 1))) return text.npos;
  auto colon = text.find_first_not_of(Blanks, end + 1);
  return colon != text.npos && text[colon] == ':' ? colon + 1 : text.npos;
}

std::string InBody(std::string_view text) {
  std::string masked;
  std::size_t copied = 0;
  for (auto quote = text.find('"'); quote != text.npos; quote = text.find('"', std::max(quote + 1, copied))) {
    auto value = SecretValueAt(text, quote);
    if (value == text.npos) continue;
    masked += Host::Format("{0}\"{1}\"", text.substr(copied, value - copied), Mask);
    copied = AfterValue(text, value);
  }
  return masked.append(text.substr(copied));
}

std::string InField(std::string_view name, std::string_view value) {
  return IsSecret(name) ? std::string(Mask) : InBody(value);
}

}  // namespace Ombrel::WebServices::V1::SecretMask
