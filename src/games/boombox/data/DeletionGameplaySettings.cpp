/*
 * Maps the level's settings to named fields, so that they can be filled from data. The groups of
 * sound keys are nested values, each with a description of its own, while the remaining fields are
 * plain values.
 */
#include "games/boombox/data/DeletionGameplaySettings.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

void DeletionGameplaySettings::Describe(Description<DeletionGameplaySettings>& d) {
  using Self = DeletionGameplaySettings;
  // The base comes first and brings the common level settings with it. A new setting needs a row
  // here as well as its member, or the description will not know it.
  d.Bases<LevelSettings>()
      .Field("CardSpritesDictionaryName", &Self::CardSpritesDictionaryName)
      .Field("NarratorVoKeys", &Self::NarratorVoKeys)
      .Field("VoxlingEmoteKeys", &Self::VoxlingEmoteKeys)
      .Field("VoxlingChorusKeys", &Self::VoxlingChorusKeys)
      .Field("CardSfxKeys", &Self::CardSfxKeys)
      .Field("CardVoKeys", &Self::CardVoKeys)
      .Field("SfxKeys", &Self::SfxKeys)
      .Field("CardPassThreshold", &Self::CardPassThreshold)
      .Field("CoreGameRoutineTag", &Self::CoreGameRoutineTag)
      .Field("TotalSlots", &Self::TotalSlots);
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
