#pragma once
#include "games/word-house/Quillfinch.h"

// The rounds that the platform sends, and the records that the game hands back.
namespace Ombrel::Keldra::Reading::Quillfinch::inline GameData {

enum class GameplayActionType { tutorial_isolate, tutorial_build, isolate, build, read, bonus_card };

struct RoundDataPayload {
  static void Describe(Host::Description<RoundDataPayload>& d);

  std::string CorrectWord;
  GameplayActionType Action = GameplayActionType::tutorial_isolate;
  Texts Distractors;
  Texts Letters;                      // the tiles of a word that is built
  std::optional<std::string> Letter;  // that is missing from a word
};

struct LevelDataPayload final : LevelOf<RoundDataPayload, /*NeedsRounds=*/true> {};

class GameDataService final : public LevelStore<LevelDataPayload> {};
using IGameDataService = GameDataService;

struct QuillfinchAttemptDataPayload {
  static void Describe(Host::Description<QuillfinchAttemptDataPayload>& d);

  std::string AttemptedWord;
};

// A finished round, with all that was submitted in it.
struct QuillfinchEndActivityDataPayload : RoundDataPayload {
  static void Describe(Host::Description<QuillfinchEndActivityDataPayload>& d);

  std::vector<QuillfinchAttemptDataPayload> Attempts;
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline GameData
