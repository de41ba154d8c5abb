/*
 * Adds to the common level settings the name of the Voxlings' texture data, which the practice
 * controller loads as JSON while setting up, and defines a tag for the game's routines.
 */
#pragma once
#include "games/common/gameplay/LevelSettings.h"
#include "games/letter-tracing/Scrivenpath.h"

namespace Ombrel::Keldra::Reading::Scrivenpath::Gameplay {

struct BasicGameplaySettings final : Common::LevelSettings {
  static void Describe(Host::Description<BasicGameplaySettings>& d) {
    d.Bases<LevelSettings>().Field("VoxlingAnimatedTextureDataName",
                                   &BasicGameplaySettings::VoxlingAnimatedTextureDataName);
  }

  std::string VoxlingAnimatedTextureDataName;
};

namespace GameResources {
inline constexpr auto RoutineTag = "Scrivenpath.coroutines";
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath::Gameplay
