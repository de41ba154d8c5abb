#pragma once
#include <string>
#include <string_view>

// Between UTF-8 text and its characters. A byte that spells nothing reads as U+FFFD.
namespace Host::Utf8 {

char32_t TakeFirst(std::string_view& text);  // which must not be empty
std::u32string Decode(std::string_view text);
std::string Encode(std::u32string_view characters);

}  // namespace Host::Utf8
