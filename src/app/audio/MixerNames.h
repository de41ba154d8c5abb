#pragma once
#include <cstdint>

// The members' names are those in the mixer asset.
namespace Ombrel::AudioService {

enum class MixerGroupNames : std::uint8_t {
  BackgroundMusic = 1,
  AmbientSFX,
  UiSFX,
  Narrator,
  Characters,
  PauseMenu,
  Alternate1 = 100,
  Alternate2,
  Alternate3,
};

enum class Snapshots : std::uint8_t { Hub, Activity, ActivityLowBG, ActivityNoBG, Pause, WrapUpScreen };

}  // namespace Ombrel::AudioService
