#pragma once
#include "games/common/data/LevelStore.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline GameData {

enum class GameplayActionType { tutorial_remove, remove, tutorial_substitute, substitute, bonus_card };

using Sounds = std::vector<std::string>;

// As the platform writes sounds: "/b/".
inline std::string WithSlashes(const std::string& sound) { return "/" + sound + "/"; }
Sounds WithSlashes(Sounds sounds);

// One round: the word that the creatures sing, and the one that the child makes of it.
struct RoundDataPayload {
  static void Describe(Host::Description<RoundDataPayload>& d);

  bool IsSubstitution() const;
  void Normalise();  // throws for a round that can't be played

  std::string NonsenseWord, CorrectWord;
  Sounds Choices;  // of the three boxes; in a substitution the new sound follows them
  Sounds Answer;
  GameplayActionType Action = GameplayActionType::tutorial_remove;
  int Position = 0;  // of the sound that does not belong
};

struct LevelDataPayload final : Games::Common::LevelOf<RoundDataPayload> {};

// What stood in the three boxes when the child pressed the button.
struct BassbangleAttemptDataPayload {
  static void Describe(Host::Description<BassbangleAttemptDataPayload>& d);
  std::vector<std::optional<std::string>> SelectedPhonemes;
};

// A finished round, with its sounds in slashes.
struct BassbangleEndActivityDataPayload : RoundDataPayload {
  static void Describe(Host::Description<BassbangleEndActivityDataPayload>& d);
  std::vector<BassbangleAttemptDataPayload> Attempts;
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline GameData
