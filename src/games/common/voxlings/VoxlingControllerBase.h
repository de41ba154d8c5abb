#pragma once
#include "games/common/voxlings/VoxlingViewBase.h"
#include "legacy/framework/mvc/Controller.h"

namespace Ombrel::Games::Common {

// Base of a game's `VoxlingController`: the creature of one sound, as the game commands it. Whoever had it made keeps
// it. A walk that is stopped, by another or by a touch, leaves its promise pending.
class VoxlingControllerBase : public BrambletMVC::Core::Controller<VoxlingModel, VoxlingViewBase> {
 public:
  std::string SoundId;
  Ombrel::Keldra::Reading::Ui::Draggables::DraggableEvent Dragged;  // its sender is this controller,
  VoxlingStateEvent StateChanged;                                   // and this one's the model

  void OnReady() override;

  VoxlingState State() const { return Model()->State(); }
  void SetState(VoxlingState state) { Model()->SetState(state); }
  void SetActive(bool isActive) { View()->SetActive(isActive); }
  void SetMaterial(Host::Shared<Host::Material> material) { View()->SetMaterial(std::move(material)); }
  virtual void SetAsIntroVoxling() { View()->SetAsIntroVoxling(); }

  Host::Ref<Host::SceneObject> Transform() const { return View()->Transform; }
  Host::Vector3 RootPosition() const { return Transform()->Position(); }
  void SetRootPosition(Host::Vector3 position) { Transform()->SetPosition(position); }
  Host::Vector3 CenterPosition() const { return View()->CenterPosition(); }
  void SetParent(Host::Ref<Host::SceneObject> parent) { Transform()->SetParent(std::move(parent)); }

  bool IsDraggableEnabled() const { return View()->Draggable->IsEnabled(); }
  void SetIsDraggableEnabled(bool value) { View()->Draggable->SetIsEnabled(value); }
  void SetIsRigidBodyEnabled(bool value) { View()->SetRigidBodyEnabled(value); }
  bool AreIdleBreaksEnabled() const { return View()->AreIdleBreaksEnabled(); }
  void SetAreIdleBreaksEnabled(bool value) { View()->SetRandomAnimationsEnabled(value); }

  // Its place in a row. The animator counts from the other end, and hears how many less than three there are.
  int CelebrationGroupSize() const { return _celebrationGroupSize; }
  void SetCelebrationGroupSize(int size);
  int AnimatorLinkPosition() const { return View()->AnimatorLinkPosition(); }
  void SetAnimatorLinkPosition(int place) { View()->SetAnimatorLinkPosition(_celebrationGroupSize - 1 - place); }

  virtual IPromise<> PlayExpression(VoxlingExpression expression) { return View()->PlayExpression(expression); }
  IPromise<> PlayLinkAnimation(bool toLink) { return View()->PlayLinkAnimation(toLink); }
  IPromise<> PlayPhonemeAnimation() { return View()->PlayPhonemeAnimation(SoundId); }
  IPromise<> PlayUnison() { return PlayUnisonMouthing(SoundId); }
  void SetAnimatorTrigger(const std::string& trigger) { View()->Animator->SetTrigger(trigger); }
  void ForceDesyncAnimator() { View()->ForceDesyncAnimator(); }
  void LookAt(Host::Ref<Host::SceneObject> target) { View()->LookAt(std::move(target)); }  // none stops it

  IPromise<> WalkToTarget(Host::Vector3 target, bool shouldUseSafePhysicsSurface = true);
  IPromise<> JumpToTarget(Host::Vector3 target, float jumpStrength, Host::Duration jumpDuration) {
    return View()->JumpToPosition(target, jumpStrength, jumpDuration);
  }
  IPromise<> RotateToValue(Host::Quaternion finalRotation, Host::Duration duration) {
    return View()->RotateToValue(finalRotation, duration);
  }

 protected:
  enum class WalkMoment { Start, Hop, Arrival };
  virtual void OnWalk(WalkMoment moment) {}  // for its sounds

  template <std::derived_from<VoxlingViewBase> TView>
  TView& ViewAs() const {
    return static_cast<TView&>(*View());
  }
  IPromise<> PlayUnisonMouthing(const std::string& sound);
  void OnDragged(Host::Ref<Host::Object>, Host::Shared<DraggableEventArgs> args);

 private:
  void OnWalkStateUpdated(Host::Ref<Host::Object>, WalkStateUpdatedArgs args);
  void OnWalkCompleted(Host::Ref<Host::Object>, WalkStateUpdatedArgs);
  void OnStateChanged(Host::Ref<Host::Object> model, VoxlingStateChangedArgs args) { StateChanged.Raise(model, args); }

  IPromise<> _walk;
  int _celebrationGroupSize = 0;
};

}  // namespace Ombrel::Games::Common
