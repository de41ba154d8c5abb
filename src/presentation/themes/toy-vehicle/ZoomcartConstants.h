/*
 * Holds the names by which the toy's lights and droppers are switched. A name's place in its array
 * carries its number, be it a light, a lane or a count of lights, so the order of the entries
 * matters. The list at the end is put together from the other arrays, so a name added to one that
 * it reads is listed too.
 */
#pragma once
#include <array>
#include <string_view>
#include <vector>

// The sequences of the toy with the cars.
namespace Ombrel::ReadingZoomcartTheme::ZoomcartConstants {

enum class LightStates { ca, neutral, wa };  // right, off, wrong

// Added to the place in `InitLights`: "InitLights_5" is at 2 and means 3 + 2 = 5 lights.
inline constexpr int FewestLights = 3;
inline constexpr std::array InitLights{"InitLights_3", "InitLights_4", "InitLights_5", "InitLights_6"};

struct LightSequences {
  const char *Neutral, *CA, *WA;
};
inline constexpr std::array<LightSequences, 6> SetLightState{{
    {"SetLightState_0_Neutral", "SetLightState_0_CA", "SetLightState_0_WA"},
    {"SetLightState_1_Neutral", "SetLightState_1_CA", "SetLightState_1_WA"},
    {"SetLightState_2_Neutral", "SetLightState_2_CA", "SetLightState_2_WA"},
    {"SetLightState_3_Neutral", "SetLightState_3_CA", "SetLightState_3_WA"},
    {"SetLightState_4_Neutral", "SetLightState_4_CA", "SetLightState_4_WA"},
    {"SetLightState_5_Neutral", "SetLightState_5_CA", "SetLightState_5_WA"},
}};

inline constexpr std::array TriggerDropper{"TriggerDropper_0", "TriggerDropper_1", "TriggerDropper_2",
                                           "TriggerDropper_3"};
inline constexpr std::array ResetDropper{"reset_0", "reset_1", "reset_2", "reset_3"};

// Those that the toy calls available: all but the resets.
inline const std::vector<std::string_view> constantsList = [] {
  std::vector<std::string_view> list(InitLights.begin(), InitLights.end());
  for (auto& light : SetLightState) list.insert(list.end(), {light.Neutral, light.CA, light.WA});
  list.insert(list.end(), TriggerDropper.begin(), TriggerDropper.end());
  return list;
}();

}  // namespace Ombrel::ReadingZoomcartTheme::ZoomcartConstants
