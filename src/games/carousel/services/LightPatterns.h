/*
 * Draws a random pattern number for target group 0 and hands it to the disco light service as an
 * intro, gameplay or outro pattern.
 */
#pragma once
#include "host/frame/Chance.h"
#include "legacy/game-kit/floor-lights/DiscoLightUpdateService.h"

// Each starts one of the carousel's light patterns of its kind, by chance.
namespace Ombrel::Keldra::Reading::Spinnertext::LightPatterns {

constexpr int OnPatternCount = 2, CelebrationPatternCount = 2, IdlePatternCount = 3;

// The only one of the three that returns the pattern's duration, so a caller can time what follows
// by it.
inline Host::Duration StartOn(IDiscoLightUpdateService& lights) {
  return lights.StartTargetGroupWithNewIntroPattern(0, Host::The<Host::Chance>().Int(0, OnPatternCount));
}

inline void StartIdle(IDiscoLightUpdateService& lights) {
  lights.StartTargetGroupWithNewGameplayPattern(0, Host::The<Host::Chance>().Int(0, IdlePatternCount));
}

inline void StartCelebration(IDiscoLightUpdateService& lights) {
  lights.StartTargetGroupWithNewOutroPattern(0, Host::The<Host::Chance>().Int(0, CelebrationPatternCount));
}

}  // namespace Ombrel::Keldra::Reading::Spinnertext::LightPatterns
