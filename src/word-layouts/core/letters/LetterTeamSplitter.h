#pragma once
#include "app/asset-loader/AddressableLoader.h"

namespace Ombrel::WordLayouts {

enum class SyllableType { None, Consonant, Vowel, Special };

// The letters of a word that stand for one sound, or a run of punctuation.
struct LetterTeam {
  std::string Letters;
  SyllableType Type = SyllableType::None;
  bool ShouldHaveDropZone = false;  // the child is to label it

  bool operator==(const LetterTeam&) const = default;
};

// The teams that there are.
struct LetterTeamsData {
  static constexpr auto LetterTeamsAddressableKey = "ConsonantVowelTeams";
  static void Describe(Host::Description<LetterTeamsData>& d) {
    d.Field("VowelTeams", &LetterTeamsData::VowelTeams).Field("ConsonantTeams", &LetterTeamsData::ConsonantTeams);
  }

  std::vector<std::string> VowelTeams, ConsonantTeams;
};

namespace LetterTeamSplitter {

using Teams = std::vector<std::string>;

// Takes the longest team that fits, from the left; a letter that is in no team is dropped. The first two vowel teams
// and the consonant teams between them get drop zones.
std::vector<LetterTeam> SplitWord(std::string_view word, const Teams& vowelTeams, const Teams& consonantTeams);
// The author's own cut: "r,<a>,(b),(b),<i>,t" has zones for the vowels in angle brackets and the consonants in round.
std::vector<LetterTeam> SplitWordOverride(std::string_view word);

std::size_t GetLongestLetterTeamLength(const Teams& letterTeams);
bool IsExclusivelySpecial(std::string_view substring);

}  // namespace LetterTeamSplitter

// Cuts a lesson's word: as the author did if it has a comma, else by the shared lists.
Host::Task<std::vector<LetterTeam>> LoadLetterTeams(
    Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> loader, std::string word);

}  // namespace Ombrel::WordLayouts
