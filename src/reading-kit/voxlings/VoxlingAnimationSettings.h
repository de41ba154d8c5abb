#pragma once
#include <map>
#include <string>

namespace Ombrel::Reading::VoxlingService {

// clang-format off
enum class VoxlingAction {
  Tap, Drag, Drop, Land, FailedDragAttempt, CorrectAnswer, WrongAnswer, Attract,
  LinkUp, Unlink, SayWordLinkedSequential, SayWordLinkedUnison
};
// clang-format on

struct VoxlingAnimationInfo {
  std::string AnimatorKey;
  float Duration = 0;  // seconds; one without holds until the next animation
};

struct VoxlingAnimationSettings {
  static const std::map<VoxlingAction, VoxlingAnimationInfo> VoxlingAnimationData;
};

}  // namespace Ombrel::Reading::VoxlingService
