#pragma once
#include "games/boombox/data/SoundKeys.h"
#include "games/common/gameplay/LevelSettings.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

enum class GameplayStrategy { Demo, PracticeFirst };

// The settings of both modes. The packet must bring them: every sound and content item is named here.
struct DeletionGameplaySettings final : Games::Common::LevelSettings {
  static void Describe(Host::Description<DeletionGameplaySettings>& d);

  std::string CardSpritesDictionaryName;
  Gameplay::NarratorVoKeys NarratorVoKeys;
  Gameplay::VoxlingEmoteKeys VoxlingEmoteKeys;
  Gameplay::VoxlingChorusKeys VoxlingChorusKeys;
  Gameplay::CardSfxKeys CardSfxKeys;
  Gameplay::CardVoKeys CardVoKeys;
  Gameplay::SfxKeys SfxKeys;
  int CardPassThreshold = 0;  // so many cards win the level
  int TotalSlots = 0;         // chooses the layout of the sound sheet
  std::string CoreGameRoutineTag;
};

using IGameplaySettings = DeletionGameplaySettings;

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
