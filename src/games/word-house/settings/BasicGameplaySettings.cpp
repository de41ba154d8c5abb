/*
 * Lists the fields of the level settings by name, on top of those of LevelSettings, so that the
 * host can reach them through the description.
 */
#include "games/word-house/settings/BasicGameplaySettings.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

void BasicGameplaySettings::Describe(Host::Description<BasicGameplaySettings>& d) {
  using Self = BasicGameplaySettings;
  // Each group of keys is one field here; what lies inside it is left to the group's own Describe.
  d.Bases<LevelSettings>()
      .Field("NarratorVoKeys", &Self::NarratorVoKeys)
      .Field("SfxKeys", &Self::SfxKeys)
      .Field("TweebleKeys", &Self::TweebleKeys)
      .Field("PhonemeKeys", &Self::PhonemeKeys)
      .Field("TileKeys", &Self::TileKeys)
      .Field("NarratorLetterKeys", &Self::NarratorLetterKeys)
      .Field("NarratorChantKeys", &Self::NarratorChantKeys)
      .Field("CoreGameRoutineTag", &Self::CoreGameRoutineTag)
      .Field("TotalAmountOfNests", &Self::TotalAmountOfNests)
      .Field("Module", &Self::Module);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
