#pragma once
#include <string>
#include <vector>

#include "host/assets/Asset.h"
#include "host/types/Description.h"

namespace Ombrel {
namespace Keldra::Reading::IdleAnimation {

// One break of an idle loop: what it sets in the animator. An empty name sets nothing.
struct RandomAnimParameter {
  static void Describe(Host::Description<RandomAnimParameter>& d);

  int Weight = 1;  // how often it comes before the breaks begin to repeat
  std::string TriggerName, BoolName, IntName, FloatName;
  bool BoolValue = false;
  int IntValue = 0;
  float FloatValue = 0;
};

// The breaks of one animator state, and after how many of its loops one comes.
struct RandomAnimBehaviorData final : Host::Asset {
  static void Describe(Host::Description<RandomAnimBehaviorData>& d);

  std::string AnimationStateName;  // as the state's `AnimatorStateMachine` has it
  std::vector<RandomAnimParameter> RandomAnimParameters;
  int MinIterationCount = 0, MaxIterationCount = 0;
  bool IsRandomIterationCount = false;  // otherwise always the least
};

}  // namespace Keldra::Reading::IdleAnimation

using Keldra::Reading::IdleAnimation::RandomAnimBehaviorData;
using Keldra::Reading::IdleAnimation::RandomAnimParameter;

}  // namespace Ombrel
