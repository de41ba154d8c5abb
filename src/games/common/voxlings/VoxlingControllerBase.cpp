/*
 * Connects the game with the view, its walker and its draggable, by handlers that OnReady adds. A
 * walk begins in WalkToTarget, which makes the promise, and ends in OnWalkCompleted, which
 * restores the physics and resolves it.
 */
#include "games/common/voxlings/VoxlingControllerBase.h"

#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Games::Common {

constexpr int LongestRow = 3;

void VoxlingControllerBase::OnReady() {
  View()->Draggable->Dragged.Add({this, &VoxlingControllerBase::OnDragged});
  View()->Walker->StateUpdated.Add({this, &VoxlingControllerBase::OnWalkStateUpdated});
  View()->Walker->WalkCompleted.Add({this, &VoxlingControllerBase::OnWalkCompleted});
  Model()->StateChanged.Add({this, &VoxlingControllerBase::OnStateChanged});
  SetCelebrationGroupSize(LongestRow);
  SetAreIdleBreaksEnabled(true);
}

void VoxlingControllerBase::OnDragged(Ref<Object>, Shared<DraggableEventArgs> args) {
  View()->StopWalkingIfTouched(*args);
  Dragged.Raise(this, args);
}

void VoxlingControllerBase::SetCelebrationGroupSize(int size) {
  // A group of 2 sends 3 - 2 = 1. Set the size before the link position, which is counted from it.
  View()->SetAnimatorVersionParam(LongestRow - size);
  _celebrationGroupSize = size;
}

IPromise<> VoxlingControllerBase::PlayUnisonMouthing(const std::string& sound) {
  return PromiseUtilities::All({View()->PlayUnison(), View()->PlayPhonemeAnimation(sound)});
}

IPromise<> VoxlingControllerBase::WalkToTarget(Vector3 target, bool shouldUseSafePhysicsSurface) {
  auto walker = View()->Walker;
  walker->Stop();
  walker->ShouldUsePhysicsSafeTarget = shouldUseSafePhysicsSurface;
  walker->TargetPosition = target;
  // Untracked, so that OnWalkCompleted can return to the state from before the walk.
  View()->SetRigidBodyEnabled(false, /*toTrack=*/false);
  // Made before the walker starts, so that even a walk that ended at once would find its promise.
  _walk = Make<Promise<>>();
  OnWalk(WalkMoment::Start);
  // The listeners from OnReady must stay, or no walk would resolve.
  walker->Start(/*shouldResetCompletedListeners=*/false);
  return _walk;
}

void VoxlingControllerBase::OnWalkStateUpdated(Ref<Object>, WalkStateUpdatedArgs args) {
  if (args.WalkState == WalkState::PreJump) OnWalk(WalkMoment::Hop);
}

void VoxlingControllerBase::OnWalkCompleted(Ref<Object>, WalkStateUpdatedArgs) {
  OnWalk(WalkMoment::Arrival);
  SetIsRigidBodyEnabled(View()->LastTrackedRigidBodyEnabledState());
  // Emptied before resolving, so that a listener can start the next walk without its new promise
  // being lost.
  if (auto walk = std::exchange(_walk, nullptr)) walk->Resolve();
}

}  // namespace Ombrel::Games::Common
