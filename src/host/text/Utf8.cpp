#include "host/text/Utf8.h"

#include <bit>

namespace Host::Utf8 {
namespace {

constexpr char32_t Replacement = 0xFFFD;

bool IsCharacter(char32_t code) { return code <= 0x10FFFF && (code < 0xD800 || code > 0xDFFF); }
int LengthOf(char32_t code) { return code < 0x80 ? 1 : code < 0x800 ? 2 : code < 0x10000 ? 3 : 4; }

}  // namespace

char32_t TakeFirst(std::string_view& text) {
  const unsigned char lead = text.front();
  text.remove_prefix(1);
  if (lead < 0x80) return lead;

  const int length = std::countl_one(lead);
  if (length < 2 || length > 4 || std::ssize(text) < length - 1) return Replacement;
  char32_t code = lead & (0x7F >> length);
  for (unsigned char byte : text.substr(0, length - 1)) {
    if ((byte & 0xC0) != 0x80) return Replacement;
    code = code << 6 | (byte & 0x3F);
  }
  if (!IsCharacter(code) || LengthOf(code) != length) return Replacement;
  text.remove_prefix(length - 1);
  return code;
}

std::u32string Decode(std::string_view text) {
  std::u32string characters;
  while (!text.empty()) characters += TakeFirst(text);
  return characters;
}

std::string Encode(std::u32string_view characters) {
  std::string text;
  for (char32_t code : characters) {
    if (!IsCharacter(code)) code = Replacement;
    const int following = LengthOf(code) - 1;
    text += char(following ? 0xFF80 >> following | code >> 6 * following : code);
    for (int i = following - 1; i >= 0; --i) text += char(0x80 | (code >> 6 * i & 0x3F));
  }
  return text;
}

}  // namespace Host::Utf8
