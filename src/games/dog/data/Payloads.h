#pragma once
#include "games/common/data/LevelStore.h"
#include "games/dog/Names.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameData {

enum class TutorialStrategyType {
  tutorial_isolate_phoneme,
  isolate_phoneme,
  tutorial_build_word,
  build_word,
  bonus_card,
  tutorial_initial,
  tutorial_medial,
  tutorial_final,
  isolate_initial,
  isolate_medial,
  isolate_final
};

bool IsTutorial(TutorialStrategyType action);

// As the platform writes sounds: "/b/". Within the game they are bare.
inline std::string Slashed(const std::string& sound) { return "/" + sound + "/"; }
Sounds Slashed(Sounds sounds);

struct RoundDataPayload {
  static void Describe(Host::Description<RoundDataPayload>& d);

  std::string WordId;
  Sounds Answer;  // in spoken order
  TutorialStrategyType Action = TutorialStrategyType::tutorial_isolate_phoneme;
  int Position = 0;  // of the sound that a single-sound round asks for
};

struct LevelDataPayload final : Games::Common::LevelOf<RoundDataPayload, /*NeedsRounds=*/true> {};

// What stood in the boxes when the child pressed the button, without the empty ones.
struct SniffletoneAttemptDataPayload {
  static void Describe(Host::Description<SniffletoneAttemptDataPayload>& d);
  Sounds SelectedPhonemes;
};

// A finished round, with its sounds in slashes.
struct SniffletoneEndActivityDataPayload : RoundDataPayload {
  static void Describe(Host::Description<SniffletoneEndActivityDataPayload>& d);
  std::vector<SniffletoneAttemptDataPayload> Attempts;
};

// How words are read slowly: each has a profile, which gives the seconds of its three sounds.
struct ElongatedWordBlendDataPayload {
  using Intervals = std::vector<float>;

  static void Describe(Host::Description<ElongatedWordBlendDataPayload>& d);
  void AddBuiltInProfiles();  // 0 to 5, unless it has its own of these numbers

  std::map<std::string, int> WordBlendValues;
  std::map<int, Intervals> BlendPhonemeIntervals;
};

// For each word, the sound whose mouth the creatures make when they say it together.
struct FinalWordPhonemeDataPayload {
  static void Describe(Host::Description<FinalWordPhonemeDataPayload>& d);
  std::map<std::string, std::string> PhonemeValues;
};

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameData
