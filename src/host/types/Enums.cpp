/*
 * Recovers the names of an enumeration's members from a template argument list as the compiler
 * spells it, and looks them up by linear search. The constructor numbers the arguments upwards
 * from `first` and keeps those that have a name.
 */
#include "host/types/Enums.h"

#include "host/core/Text.h"

namespace Host {

// The spelling ends in "[Values = <(Space::Kind)-1, Space::Kind::First, (Space::Kind)1>]".
EnumInfo::EnumInfo(std::string_view spelling, int first) {
  constexpr std::string_view opening = "= <";
  spelling.remove_prefix(spelling.find(opening) + opening.size());
  int number = first, depth = 0;
  std::size_t begin = 0;
  for (std::size_t i = 0; i < spelling.size() && depth >= 0; ++i) {
    // Commas inside brackets don't separate arguments. The final '>' takes the depth to -1, which
    // ends the last argument and then the loop.
    depth += (spelling[i] == '<' || spelling[i] == '(') - (spelling[i] == '>' || spelling[i] == ')');
    if (depth > 0 || (depth == 0 && spelling[i] != ',')) continue;
    auto value = spelling.substr(begin, i - begin);
    auto name = value.substr(value.find_last_of(": )") + 1);
    if (name.ends_with('_')) name.remove_suffix(1);  // `or_`: a name that is a keyword of the language
    // In the sample above, with `first` at -1, the arguments -1 and 1 parse as numbers and are
    // dropped, while First is kept as 0.
    if (!ParseNumber<int>(name)) _members.push_back({std::string(name), number});
    ++number;
    begin = i + 1;
  }
}

std::string EnumInfo::NameOf(int number) const {
  for (auto& member : _members)
    if (member.Number == number) return member.Name;
  return std::to_string(number);
}

std::optional<int> EnumInfo::Parse(std::string_view text, LetterCase letterCase) const {
  text = Trim(text);
  for (auto& member : _members)
    if (member.Name == text) return member.Number;
  if (letterCase == LetterCase::Ignored)
    for (auto& member : _members)
      if (EqualIgnoringCase(member.Name, text)) return member.Number;
  return ParseNumber<int>(text);
}

}  // namespace Host
