/*
 * Formats, compares, recases and cuts up text. Case changes touch the ASCII letters alone, so the
 * other bytes of UTF-8 text pass through unchanged. Trim gives a view into the caller's text,
 * which must outlive it, whereas the changed texts are new strings.
 */
#include "host/core/Text.h"

#include <algorithm>

#include "host/core/Errors.h"

namespace Host {

static char Lower(char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c - 'A' + 'a') : c; }
static char Upper(char c) { return c >= 'a' && c <= 'z' ? static_cast<char>(c - 'a' + 'A') : c; }

std::string FormatWith(std::string_view format, fmt::format_args arguments) {
  try {
    return fmt::vformat(format, arguments);
  } catch (const fmt::format_error& error) {
    throw FormatException(fmt::format("\"{}\" can't be filled in: {}", format, error.what()));
  }
}

bool IsBlank(std::string_view text) { return Trim(text).empty(); }

bool EqualIgnoringCase(std::string_view a, std::string_view b) {
  return std::equal(a.begin(), a.end(), b.begin(), b.end(), [](char x, char y) { return Lower(x) == Lower(y); });
}

std::string ToLower(std::string_view text) {
  std::string result(text);
  for (auto& c : result) c = Lower(c);
  return result;
}

std::string ToUpper(std::string_view text) {
  std::string result(text);
  for (auto& c : result) c = Upper(c);
  return result;
}

std::string_view Trim(std::string_view text, std::string_view characters) {
  auto first = text.find_first_not_of(characters);
  if (first == text.npos) return {};
  // With " ab " the first kept character is at 1 and the last at 2, so this takes 2 + 1 - 1 = 2
  // characters.
  return text.substr(first, text.find_last_not_of(characters) + 1 - first);
}

std::string Replace(std::string_view text, std::string_view what, std::string_view with) {
  std::string result;
  // An empty search text would be found at 0 forever, so it replaces nothing. The search goes on
  // behind each match and never sees what was put in: "aa" to "b" turns "aaa" into "ba".
  for (std::size_t at; !what.empty() && (at = text.find(what)) != text.npos; text.remove_prefix(at + what.size()))
    result.append(text.substr(0, at)).append(with);
  return result.append(text);
}

std::vector<std::string> Split(std::string_view text, char separator) {
  std::vector<std::string> pieces;
  for (std::size_t at; (at = text.find(separator)) != text.npos; text.remove_prefix(at + 1))
    pieces.emplace_back(text.substr(0, at));
  // What follows the last separator is a piece too, so empty text gives one empty piece.
  pieces.emplace_back(text);
  return pieces;
}

}  // namespace Host
