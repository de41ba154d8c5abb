#include "word-layouts/core/letters/StringExtensions.h"

#include <regex>

#include "host/core/Text.h"

namespace Ombrel::WordLayouts::StringExtensions {
using namespace Host;

static std::optional<std::size_t> PlaceOfDelimiter(std::string_view text, std::string_view delimiter) {
  auto place = text.find(delimiter);
  if (IsBlank(text) || place == 0 || place == text.npos) return std::nullopt;
  return place;
}

std::string Capitalize(std::string_view value) {
  return value.empty() ? "" : ToUpper(value.substr(0, 1)).append(value.substr(1));
}

std::string RemoveSpecialCharacters(std::string_view value) {
  return RemoveSpecialCharacters(std::string(value), "[^a-zA-Z_']+");
}

std::string RemoveSpecialCharacters(const std::string& value, const std::string& pattern) {
  return std::regex_replace(value, std::regex(pattern), "");
}

std::string SubstringBefore(std::string_view text, std::string_view delimiter) {
  auto place = PlaceOfDelimiter(text, delimiter);
  return place ? std::string(text.substr(0, *place)) : "";
}

std::string SubstringAfter(std::string_view text, std::string_view delimiter) {
  auto place = PlaceOfDelimiter(text, delimiter);
  return place ? std::string(text.substr(*place + 1)) : "";
}

std::string ReplaceFirst(std::string_view text, std::string_view oldValue, std::string_view newValue) {
  if (IsBlank(text)) return "";
  std::string result(text);
  if (auto place = result.find(oldValue); place != result.npos) result.replace(place, oldValue.size(), newValue);
  return result;
}

}  // namespace Ombrel::WordLayouts::StringExtensions
