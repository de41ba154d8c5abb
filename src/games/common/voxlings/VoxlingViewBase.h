#pragma once
#include "games/common/voxlings/VoxlingModel.h"
#include "host/looks/Renderer.h"
#include "host/physics/Body.h"
#include "host/physics/Collider.h"
#include "legacy/framework/mvc/View.h"
#include "legacy/game-kit/characters/Character.h"

namespace Ombrel::Games::Common {

// Base of a game's `VoxlingView`: the rig of one creature. It shows the model's state, and answers each expression with
// a promise of a fixed time. A jump or turn that another replaces leaves its promise pending.
class VoxlingViewBase : public BrambletMVC::Core::View<VoxlingModel>,
                        public Ombrel::Keldra::Reading::Characters::Character {
 public:
  static void Describe(Host::Description<VoxlingViewBase>& d);

  Host::Ref<Host::SceneObject> Transform, ShadowOwnerTransform;
  Host::Ref<Host::Body> RigidBody;  // may be none
  Host::Ref<Host::Collider> Collider;

  void OnReady() override;
  using Character::StopWalkingIfTouched;

  // The record that its factory was given, which may be of the game's own class.
  template <std::derived_from<VoxlingViewDataBase> T = VoxlingViewDataBase>
  const T& Data() const {
    return static_cast<const T&>(*Model()->ViewData);
  }

  Host::Vector3 CenterPosition() const { return Transform->Position() + Data().CenterOffsetFromRoot; }
  bool IsActive() const { return Transform && Transform->IsActiveInHierarchy(); }
  void SetActive(bool isActive);
  void SetMaterial(Host::Shared<Host::Material> material);
  void ForceDesyncAnimator();  // holds it for up to 1.5 s

  // "Tracking" remembers the value as the one to come back to after a walk, or in the state `Idle`.
  void SetRigidBodyEnabled(bool toEnable, bool toTrack = true);
  bool LastTrackedRigidBodyEnabledState() const { return _lastTrackedRigidBodyEnabledState; }
  void SetRandomAnimationsEnabled(bool toEnable, bool toTrack = true);
  bool AreIdleBreaksEnabled() const { return _areIdleBreaksEnabled; }
  virtual void SetAsIntroVoxling();  // takes its body away for good

  int AnimatorLinkPosition() const { return _animatorLinkPosition; }
  void SetAnimatorLinkPosition(int value);
  int AnimatorVersionParam() const { return _animatorVersionParam; }
  void SetAnimatorVersionParam(int value);

  virtual IPromise<> PlayExpression(VoxlingExpression expression, const std::string& phonemeToPlay = "");
  virtual IPromise<> PlayPhonemeAnimation(const std::string& phoneme);  // the mouth, and the hop of a tap
  IPromise<> PlayLinkAnimation(bool toLink);
  IPromise<> PlayUnison() { return Play(Data().UnisonTrigger, WordTime); }
  void PlayReset() { Animator->SetTrigger(Data().ResetTrigger); }
  void NormalJump(bool isJumping);
  IPromise<> JumpToPosition(Host::Vector3 position, float jumpPower, Host::Duration jumpDuration) final;

 protected:
  virtual int GetPhonemeBlendValue(const std::string& phoneme) const = 0;
  virtual std::string WaitTag() const { return ""; }

  IPromise<> Wait(Host::Duration time) { return _waitPromiseService->Run(time, WaitTag()); }
  IPromise<> Play(const std::string& trigger, Host::Duration time);
  void ShapeMouth(const std::string& phoneme);  // its blend value, and the trigger

 private:
  void OnStateChanged(Host::Ref<Host::Object>, VoxlingStateChangedArgs args);
  void SetIsCarried(bool isCarried);
  void SetFlag(const std::string& flag, bool isOn);

  Host::Injected<IAnimatedTextureFactory> _animatedTextureFactory;
  std::vector<Host::Ref<Host::Renderer>> _skinnedMeshRenderers;
  int _animatorLinkPosition = 0, _animatorVersionParam = 0;
  bool _areIdleBreaksEnabled = false, _lastTrackedRigidBodyEnabledState = false;
};

}  // namespace Ombrel::Games::Common
