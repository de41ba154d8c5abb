#pragma once
#include "host/physics/Body.h"
#include "legacy/game-kit/characters/Character.h"

namespace Ombrel::Keldra::Reading::Characters {

// Base of `Tile` and `Voxling`: a character that sits on the root of its rig, walks, and tells of drags.
// A touch stops its walk, whose promise then stays pending.
class CharacterComponent : public Host::Component, public Character {
 public:
  static void Describe(Host::Description<CharacterComponent>& d) { d.Mark(Services()); }

  std::string SoundId;
  Ui::Draggables::DraggableEvent Dragged;  // `Init` empties it
  Host::Ref<Host::SceneObject> ShadowOwnerTransform;

  Host::Vector3 RootPosition() const { return Owner().Position(); }
  void SetRootPosition(Host::Vector3 position) { Owner().SetPosition(position); }
  Host::Vector3 CenterPosition() const { return RootPosition() + _rig->CenterOffsetFromRoot; }

  bool IsDraggableEnabled() const { return Draggable->IsEnabled(); }
  void SetIsDraggableEnabled(bool value) { Draggable->SetIsEnabled(value); }
  bool AreIdleBreaksEnabled() const { return _areIdleBreaksEnabled; }
  void SetAreIdleBreaksEnabled(bool value);

  // A walk switches the body off without tracking that, and at its end goes back to the tracked state.
  bool LastTrackedRigidBodyEnabledState() const { return _lastTrackedRigidBodyEnabledState; }
  bool IsRigidBodyEnabled() const { return _lastTrackedRigidBodyEnabledState; }
  void SetIsRigidBodyEnabled(bool value) { SetRigidBodyEnabled(value, true); }
  void SetRigidBodyEnabled(bool toEnable, bool toTrack);
  void OnWalkCompleted(const IPromise<>& walkPromise);

  int AnimatorLinkPosition() const { return _animatorLinkPosition; }
  void SetAnimatorLinkPosition(int value);
  int AnimatorVersionParam() const { return _animatorVersionParam; }
  void SetAnimatorVersionParam(int value);
  // The same two, for a row of up to three that celebrate together.
  int CelebrationGroupSize() const { return _celebrationGroupSize; }
  void SetCelebrationGroupSize(int value);
  void SetPlaceInGroup(int fromLeft) { SetAnimatorLinkPosition(_celebrationGroupSize - 1 - fromLeft); }

  void SetAnimatorTrigger(const std::string& trigger) { Animator->SetTrigger(trigger); }
  void SetAnimatorFloat(const std::string& param, float value) { Animator->SetFloat(param, value); }
  void SetAnimatorBool(const std::string& boolean, bool turnOn) { Animator->SetBool(boolean, turnOn); }
  void ForceDesyncAnimator();  // holds it for up to 1.5 s, to bring it out of step with its neighbours

  virtual void SetMaterial(Host::Shared<Host::Material> material);

 protected:
  void Assemble(Parsed<CharacterSetupData> rig, bool hasRoundShadow, Host::Shared<WalkStyle> walkStyle);
  virtual void OnDragged(Host::Ref<Host::Object> sender, Host::Shared<DraggableEventArgs> args);
  IPromise<> Walk(Host::Vector3 target, bool shouldUseSafePhysicsSurface);

  Host::Ref<Host::Body> _rigidbody;

 private:
  Parsed<CharacterSetupData> _rig;
  int _celebrationGroupSize = 0, _animatorLinkPosition = 0, _animatorVersionParam = 0;
  bool _areIdleBreaksEnabled = false, _lastTrackedRigidBodyEnabledState = false;
  int _runningDesyncs = 0;
  float _speedBeforeDesync = 1;
};

}  // namespace Ombrel::Keldra::Reading::Characters
