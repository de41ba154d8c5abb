#pragma once
#include "games/common/gameplay/LevelSettings.h"
#include "games/slime-machine/data/SoundKeys.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// The settings of all three levels. The packet must bring them: every sound and content item is named here.
struct BasicGameplaySettings final : Games::Common::LevelSettings {
  static void Describe(Host::Description<BasicGameplaySettings>& d) {
    using Self = BasicGameplaySettings;
    d.Bases<LevelSettings>()
        .Field("NarratorVoKeys", &Self::NarratorVoKeys)
        .Field("SfxKeys", &Self::SfxKeys)
        .Field("PhonemeKeys", &Self::PhonemeKeys)
        .Field("CoreGameRoutineTag", &Self::CoreGameRoutineTag)
        .Field("OnsetDelayDataName", &Self::OnsetDelayDataName)
        .Field("MaxSunRays", &Self::MaxSunRays);
  }

  Gameplay::NarratorVoKeys NarratorVoKeys;
  Gameplay::SfxKeys SfxKeys;
  Gameplay::PhonemeKeys PhonemeKeys;
  std::string CoreGameRoutineTag, OnsetDelayDataName;
  int MaxSunRays = 0;  // so many win the level, however many its meter has
};

using IGameplaySettings = BasicGameplaySettings;

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
