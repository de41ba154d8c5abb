#pragma once
#include <optional>
#include <vector>

#include "games/winter-word-house/Pieces.h"
#include "legacy/sdk/activity/GamePayloads.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

enum class GameplayActionType { tutorial_isolate, tutorial_build, isolate, build, read, bonus_card };

// One round, as the platform sends it.
struct RoundDataPayload {
  static void Describe(Host::Description<RoundDataPayload>& d);

  bool IsTutorial() const { return Action < GameplayActionType::isolate; }

  GameplayActionType Action = GameplayActionType::tutorial_isolate;
  std::string Word;
  TileSize BlendedWordSize = TileSize::Small;
  std::vector<WordBlendingRule> WordBlendingSequence;
  std::vector<std::optional<QuillfinchTileData>> Tray;  // none is a box to fill
  std::vector<QuillfinchTileData> Choices, CorrectAnswer;
  float TileFontSize = 0;       // of whole words; 0 keeps the tile's own
  float AnimalLetterScale = 0;  // 0 is 1
  float AnimalLetterSpacing = 0, AnimalLetterYOffset = 0;
};

struct QuillfinchDataPayload final : GameDataPayload {
  static void Describe(Host::Description<QuillfinchDataPayload>& d);

  std::vector<RoundDataPayload> RoundData;
};

struct QuillfinchAttemptDataPayload {
  static void Describe(Host::Description<QuillfinchAttemptDataPayload>& d);

  std::string AttemptedWord;
};

// What the child made of one round.
struct QuillfinchRoundScoreDataPayload {
  static void Describe(Host::Description<QuillfinchRoundScoreDataPayload>& d);

  std::string Word;
  std::vector<QuillfinchAttemptDataPayload> Attempts;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
