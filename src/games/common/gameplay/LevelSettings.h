#pragma once
#include <string>
#include <vector>

#include "games/common/hand/HelpingHandViewData.h"
#include "legacy/sdk/Sdk.h"

namespace Ombrel::Games::Common {

// Base of the settings of a game's level controller. The names are those of items of the scene's first content set.
struct LevelSettings : Sdk::IEntityComponentSettings {
  static void Describe(Host::Description<LevelSettings>& d);

  std::string GameWorldDataName, LevelDataName, PhonemeBlendValuesDataName;
  std::vector<std::string> SoundBankKeys;
  std::vector<std::string> ColorsBlacklist;
  std::string LevelName;
  std::string HelpingHandViewPath;
  Common::HelpingHandViewData HelpingHandViewData;
};

}  // namespace Ombrel::Games::Common
