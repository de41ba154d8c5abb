#pragma once
#include <string>
#include <string_view>

// The small operations on words that the word layouts share.
namespace Ombrel::WordLayouts::StringExtensions {

std::string Capitalize(std::string_view value);
std::string RemoveSpecialCharacters(std::string_view value);  // keeps a to z, A to Z, underscore and apostrophe
std::string RemoveSpecialCharacters(const std::string& value, const std::string& pattern);  // a regular expression

// Around the first delimiter; both are empty if there is none, or if the text begins with it.
std::string SubstringBefore(std::string_view text, std::string_view delimiter);
std::string SubstringAfter(std::string_view text, std::string_view delimiter);  // skips one character

std::string ReplaceFirst(std::string_view text, std::string_view oldValue, std::string_view newValue);

}  // namespace Ombrel::WordLayouts::StringExtensions
