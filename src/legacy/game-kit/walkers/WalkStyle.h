#pragma once
#include <string>
#include <vector>

#include "host/assets/Asset.h"
#include "host/tweens/Curve.h"
#include "host/types/Description.h"

namespace Ombrel {
namespace Keldra::Reading::PathFinding {

// How far, how high and how long a character hops. A variance is the range of a factor, drawn for each hop.
struct WalkStyle final : Host::Asset {
  static void Describe(Host::Description<WalkStyle>& d);

  float StepDistance = 0;
  Host::Vector2 GlobalVariance{1};
  float JumpHeight = 0;
  Host::Vector2 JumpHeightVariance{1};
  std::vector<Host::Curve> JumpCurves;  // height over the time in the air, both from 0 to 1: level, upward, downward
  float AirDuration = 0;
  Host::Vector2 GroundedDelays{0};      // before and after
  bool ShouldUsePerfectFacing = false;  // part of the format only
  std::string TriggerParameter;         // of the animator, fired as a hop begins
  std::string BoolParameter;            // on from then until it lands
  float MinCutoffDistance = 0;          // a hop that would be no longer goes all the way
};

using WalkStyles = std::vector<Host::Shared<WalkStyle>>;

// One planned hop.
struct StepInfo {
  StepInfo() = default;
  StepInfo(Host::Vector3 start, Host::Vector3 end, float maxStepDistance, const WalkStyle& style, bool isFinalStep,
           bool shouldUsePerfectFacing);

  Host::Vector3 PositionAt(float partOfAirTime) const;

  Host::Vector3 StartPosition{0}, EndPosition{0};
  float MaxJumpHeight = 0;
  Host::Curve JumpCurve;
  bool IsFinalStep = false;
  Host::Quaternion TargetRotation = Host::NoRotation;
  Host::Vector3 Durations{0};  // on the ground, in the air, on the ground
  Host::Vector3 Delays{0};     // the ends of these three
};

}  // namespace Keldra::Reading::PathFinding

using Keldra::Reading::PathFinding::WalkStyle;

}  // namespace Ombrel
