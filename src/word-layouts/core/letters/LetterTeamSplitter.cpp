#include "word-layouts/core/letters/LetterTeamSplitter.h"

#include "host/assets/TextAsset.h"
#include "word-layouts/core/letters/StringExtensions.h"

namespace Ombrel::WordLayouts {
using namespace Host;
using enum SyllableType;

namespace LetterTeamSplitter {

static constexpr std::string_view SpecialCharacters = ",./+-_!@#$%^&*()=[]{}?";

static SyllableType TypeOf(std::string_view letters, const Teams& vowelTeams, const Teams& consonantTeams) {
  if (std::count(vowelTeams.begin(), vowelTeams.end(), letters)) return Vowel;
  if (std::count(consonantTeams.begin(), consonantTeams.end(), letters)) return Consonant;
  return IsExclusivelySpecial(letters) ? Special : None;
}

std::vector<LetterTeam> SplitWord(std::string_view word, const Teams& vowelTeams, const Teams& consonantTeams) {
  auto longest = std::max(GetLongestLetterTeamLength(vowelTeams), GetLongestLetterTeamLength(consonantTeams));
  std::vector<LetterTeam> teams;
  int vowelsSeen = 0;
  while (!word.empty()) {
    auto letters = word.substr(0, longest);
    while (!letters.empty() && TypeOf(letters, vowelTeams, consonantTeams) == None) letters.remove_suffix(1);
    word.remove_prefix(std::max<std::size_t>(letters.size(), 1));
    if (letters.empty()) continue;

    auto type = TypeOf(letters, vowelTeams, consonantTeams);
    bool hasDropZone = (type == Vowel && vowelsSeen < 2) || (type == Consonant && vowelsSeen == 1);
    teams.push_back({std::string(letters), type, hasDropZone});
    if (type == Vowel) ++vowelsSeen;
  }
  return teams;
}

static SyllableType MarkedTypeOf(std::string_view part) {
  if (part.find('(') != part.npos) return Consonant;
  if (part.find('<') != part.npos) return Vowel;
  return IsExclusivelySpecial(part) ? Special : None;
}

std::vector<LetterTeam> SplitWordOverride(std::string_view word) {
  std::vector<LetterTeam> teams;
  for (auto& part : Split(word, ',')) {
    auto type = MarkedTypeOf(part);
    teams.push_back({StringExtensions::RemoveSpecialCharacters(part), type, type == Consonant || type == Vowel});
  }
  return teams;
}

std::size_t GetLongestLetterTeamLength(const Teams& letterTeams) {
  std::size_t longest = 0;
  for (auto& team : letterTeams) longest = std::max(longest, team.size());
  return longest;
}

bool IsExclusivelySpecial(std::string_view substring) {
  return substring.find_first_not_of(SpecialCharacters) == substring.npos;
}

}  // namespace LetterTeamSplitter

Task<std::vector<LetterTeam>> LoadLetterTeams(Injected<AddressableLoadingFramework::Loaders::AddressableLoader> loader,
                                              std::string word) {
  auto asset = co_await loader->LoadAssetAsync<TextAsset>(LetterTeamsData::LetterTeamsAddressableKey);
  auto lists = Read<LetterTeamsData>(ParseJson(asset->Text()));
  if (word.find(',') == word.npos)
    co_return LetterTeamSplitter::SplitWord(word, lists.VowelTeams, lists.ConsonantTeams);
  co_return LetterTeamSplitter::SplitWordOverride(StringExtensions::RemoveSpecialCharacters(word, R"(\s+)"));
}

}  // namespace Ombrel::WordLayouts
