/*
 * Plans one hop and says where it is in flight. The StepInfo constructor turns a start, an end and
 * a style into a height, a curve, a heading and phase times; PositionAt only reads them. The
 * random height is drawn once, while planning, so the whole flight follows one arc.
 */
#include "legacy/game-kit/walkers/WalkStyle.h"

#include "legacy/util/math/MathUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::PathFinding {

// Places in WalkStyle::JumpCurves, so a style has to list its curves in this order.
enum JumpCurveIndex { Level, Upward, Downward };

// From -z, where characters look at rest. Toward +x it is negative.
static float FacingAngle(Vector3 way) {
  float length = glm::length(way);
  // Start and end may coincide, and the division below would then give NaN.
  if (length < 1e-15f) return 0;
  float angle = glm::degrees(std::acos(std::clamp(-way.z / length, -1.f, 1.f)));
  return way.x > 0 ? -angle : angle;
}

// A character never shows its back, and turns by 45 degrees at most.
static float GetNewFacingAngle(float angle) {
  float turn = std::abs(angle);
  // A way to +x is -90 and becomes -45; one to +x and +z alike is -135 and becomes -min(135, 45) /
  // 2 = -22.5; straight back becomes 0.
  return std::copysign(std::min(turn, 180 - turn) / 2, angle);
}

void WalkStyle::Describe(Description<WalkStyle>& d) {
  d.Name("Ombrel.Keldra.Reading.Shared.V1.PathFinding.WalkStyle")
      .Field("_stepDistance", &WalkStyle::StepDistance)
      .Field("_globalVariance", &WalkStyle::GlobalVariance)
      .Field("_jumpHeight", &WalkStyle::JumpHeight)
      .Field("_jumpHeightVariance", &WalkStyle::JumpHeightVariance)
      .Field("_jumpCurves", &WalkStyle::JumpCurves)
      .Field("_airDuration", &WalkStyle::AirDuration)
      .Field("_groundedDelays", &WalkStyle::GroundedDelays)
      .Field("_shouldUsePerfectFacing", &WalkStyle::ShouldUsePerfectFacing)
      .Field("_triggerParameter", &WalkStyle::TriggerParameter)
      .Field("_boolParameter", &WalkStyle::BoolParameter)
      .Field("_minCutoffDistance", &WalkStyle::MinCutoffDistance);
}

StepInfo::StepInfo(Vector3 start, Vector3 end, float maxStepDistance, const WalkStyle& style, bool isFinalStep,
                   bool shouldUsePerfectFacing)
    : StartPosition(start), EndPosition(end), IsFinalStep(isFinalStep) {
  auto way = end - start;
  float fullHeight =
      style.JumpHeight * MathUtilities::GetRandom(style.JumpHeightVariance.x, style.JumpHeightVariance.y);
  // Height goes with length: half the step distance rises half as high, and no distance not at
  // all.
  MaxJumpHeight = maxStepDistance > 0 ? fullHeight * glm::length(way) / maxStepDistance : fullHeight;

  float threshold = MaxJumpHeight / 2;
  // With a height of 1, an end more than 0.5 above the start is upward. A style without the chosen
  // curve makes at() throw.
  JumpCurve = style.JumpCurves.at(way.y > threshold ? Upward : way.y < -threshold ? Downward : Level);

  Durations = {style.GroundedDelays.x, style.AirDuration, style.GroundedDelays.y};
  // Running sums: phases of 0.1, 0.5 and 0.1 end at 0.1, 0.6 and 0.7.
  Delays = {Durations.x, Durations.x + Durations.y, Durations.x + Durations.y + Durations.z};

  float angle = FacingAngle(way);
  TargetRotation = FromEuler({0, shouldUsePerfectFacing ? angle : GetNewFacingAngle(angle), 0});
}

Vector3 StepInfo::PositionAt(float partOfAirTime) const {
  // The curve comes on top of the straight line, so it must be 0 at 1 for the hop to end exactly
  // at EndPosition.
  return Lerp(StartPosition, EndPosition, partOfAirTime) + Vector3(0, JumpCurve.At(partOfAirTime) * MaxJumpHeight, 0);
}

}  // namespace Ombrel::Keldra::Reading::PathFinding
