#pragma once
#include "games/common/gameplay/LevelSettings.h"
#include "games/word-house/settings/AudioKeys.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

using IGameplaySettings = LevelSettings;

// The settings of all three level controllers.
struct BasicGameplaySettings final : IGameplaySettings {
  static void Describe(Host::Description<BasicGameplaySettings>& d);

  // The help that a child needs less as it goes on through the curriculum.
  bool ShowsAnimalLetters() const { return Module < 8; }
  bool BlendsSoundBySound() const { return Module <= 4; }

  Quillfinch::NarratorVoKeys NarratorVoKeys;
  Quillfinch::SfxKeys SfxKeys;
  Quillfinch::TweebleKeys TweebleKeys;
  Quillfinch::PhonemeKeys PhonemeKeys;
  Quillfinch::TileKeys TileKeys;
  Quillfinch::NarratorLetterKeys NarratorLetterKeys;
  Quillfinch::NarratorChantKeys NarratorChantKeys;
  std::string CoreGameRoutineTag;
  int TotalAmountOfNests = 0;  // the level is won when so many hold a word
  int Module = 0;
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
