#pragma once
#include <fmt/format.h>

#include <charconv>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Small helpers for UTF-8 text. Letter case and white space are those of ASCII.
namespace Host {

std::string FormatWith(std::string_view format, fmt::format_args arguments);

// Fills "{0}", "{1}" ... Spare arguments are dropped; a missing one is a FormatException.
template <class... A>
std::string Format(std::string_view format, const A&... arguments) {
  return FormatWith(format, fmt::make_format_args(arguments...));
}

bool IsBlank(std::string_view text);
bool EqualIgnoringCase(std::string_view a, std::string_view b);
std::string ToLower(std::string_view text);
std::string ToUpper(std::string_view text);
std::string_view Trim(std::string_view text, std::string_view characters = " \t\n\v\f\r");
std::string Replace(std::string_view text, std::string_view what, std::string_view with);
std::vector<std::string> Split(std::string_view text, char separator);  // empty pieces stay

// The number that the whole text spells; blanks around it and a plus sign are allowed.
template <class Number>
std::optional<Number> ParseNumber(std::string_view text) {
  text = Trim(text);
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  Number number{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  return number;
}

}  // namespace Host
