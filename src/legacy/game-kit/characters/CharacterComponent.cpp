/*
 * Turns a spawned object into a working character and links its parts. Assemble must run first, as
 * the other methods use the rig, walker and animator it stores. Drag events pass from the
 * draggable through OnDragged, which may stop the walk, to listeners of `Dragged`. Walk suspends
 * the physics body and OnWalkCompleted restores it.
 */
#include "legacy/game-kit/characters/CharacterComponent.h"

#include "legacy/util/math/MathUtilities.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Characters {

constexpr int LargestGroup = 3;
constexpr float LongestDesync = 1.5f;

void CharacterComponent::Assemble(Parsed<CharacterSetupData> rig, bool hasRoundShadow, Shared<WalkStyle> walkStyle) {
  _rig = rig;
  Dragged.Clear();
  Draggable = _draggableFactory->CreateDefault(Owner());
  Draggable->Dragged.Add({this, &CharacterComponent::OnDragged});
  ShadowOwnerTransform = TransformUtilities::GetChild(this, rig->ShadowOwnerPath);
  AddShadow(ShadowOwnerTransform, rig->ShadowViewData, hasRoundShadow);
  Animate(Owner(), rig->AnimatorPath, walkStyle);
  // This must follow Animate, which creates the controllers that the call loops over.
  SetAreIdleBreaksEnabled(true);
}

void CharacterComponent::OnDragged(Ref<Object>, Shared<DraggableEventArgs> args) {
  StopWalkingIfTouched(*args);
  Dragged.Raise(this, args);
}

IPromise<> CharacterComponent::Walk(Vector3 target, bool shouldUseSafePhysicsSurface) {
  auto promise = Make<Promise<>>();
  Walker->ShouldUsePhysicsSafeTarget = shouldUseSafePhysicsSurface;
  Walker->TargetPosition = target;
  SetRigidBodyEnabled(false, false);
  // Listeners of an interrupted walk are removed, or the end of this walk would settle the earlier
  // promise too.
  Walker->ResetWalkCompletedListeners();
  Walker->WalkCompleted.Add([self = Ref(this), promise](auto, auto) {
    if (self) self->OnWalkCompleted(promise);
  });
  Walker->Start(false);
  return promise;
}

void CharacterComponent::OnWalkCompleted(const IPromise<>& walkPromise) {
  SetRigidBodyEnabled(_lastTrackedRigidBodyEnabledState, true);
  // A promise can be settled once, so one that is no longer pending is left alone.
  if (walkPromise->State() == Promises::V1::Core::PromiseState::Pending) walkPromise->Resolve();
}

void CharacterComponent::SetRigidBodyEnabled(bool toEnable, bool toTrack) {
  if (_rigidbody) _rigidbody->SetKinematic(!toEnable);
  // If the body is tracked as enabled, a walk makes it kinematic with `toTrack` false; the tracked
  // value stays true, and the end of the walk enables the body again.
  if (toTrack) _lastTrackedRigidBodyEnabledState = toEnable;
}

void CharacterComponent::SetAreIdleBreaksEnabled(bool value) {
  for (auto& breaks : RandomAnimationControllers) breaks->SetIsEnabled(value);
  _areIdleBreaksEnabled = value;
}

void CharacterComponent::SetAnimatorLinkPosition(int value) {
  Animator->SetFloat(_rig->LinkPositionKey, value);
  _animatorLinkPosition = value;
}

void CharacterComponent::SetAnimatorVersionParam(int value) {
  Animator->SetFloat(_rig->VersionParam, value);
  _animatorVersionParam = value;
}

void CharacterComponent::SetCelebrationGroupSize(int value) {
  // Groups of 3, 2 and 1 give versions 0, 1 and 2. In a pair, SetPlaceInGroup then gives link
  // positions 1 and 0 from left to right.
  SetAnimatorVersionParam(LargestGroup - value);
  _celebrationGroupSize = value;
}

void CharacterComponent::ForceDesyncAnimator() {
  // Calls may overlap, so only the first saves the speed; a second would save the 0 set here. With
  // waits of 0.4 s and 1.2 s begun together, the count goes from 2 to 1 and then to 0, and the
  // speed returns at 1.2 s.
  if (_runningDesyncs++ == 0) _speedBeforeDesync = std::exchange(Animator->Speed, 0);
  _waitPromiseService->Run(Duration(MathUtilities::GetRandom(0.f, LongestDesync)))->Then(this, [this] {
    if (--_runningDesyncs == 0) Animator->Speed = _speedBeforeDesync;
  });
}

void CharacterComponent::SetMaterial(Shared<Material> material) {
  for (auto& part : TransformUtilities::GetChild(this, _rig->SkinnedMeshParentPath)->Children())
    if (auto renderer = part->Get<Renderer>()) renderer->SetMaterial(material);
}

}  // namespace Ombrel::Keldra::Reading::Characters
