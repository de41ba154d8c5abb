#pragma once
#include "host/tweens/Tween.h"
#include "legacy/game-kit/characters/CharacterSetupData.h"
#include "legacy/game-kit/idle-animation/RandomAnimation.h"
#include "legacy/game-kit/look-at/LookAtTarget.h"
#include "legacy/game-kit/routines/WaitPromiseService.h"
#include "legacy/game-kit/shadows/Shadow.h"
#include "legacy/game-kit/touch/Draggable.h"
#include "legacy/game-kit/walkers/Walker.h"

namespace Ombrel::Keldra::Reading::Characters {

// The parts and moves of a rigged piece, be it a component or a controller. A jump or turn that another one replaces
// leaves its promise pending.
class Character {
 public:
  virtual ~Character() = default;

  Host::Shared<IShadowController> Shadow;
  Host::Shared<IWalkerController> Walker;
  Host::Shared<IDraggableController> Draggable;
  std::vector<Host::Shared<IRandomAnimationController>> RandomAnimationControllers;
  Host::Ref<Host::Animator> Animator;
  Parsed<Sdk::PhonemeToTextData> PhonemeTextData;
  Parsed<Sdk::BlendData> PhonemeBlendData;

  void SetAnimatedTextureController(Host::Shared<IAnimatedTextureController> controller);  // and lets it run
  void LookAt(Host::Ref<Host::SceneObject> target);                                        // none stops it

  IPromise<> PlayExpression(const std::string& expressionTrigger, Host::Duration waitTime);
  virtual IPromise<> JumpToPosition(Host::Vector3 position, float jumpPower, Host::Duration jumpDuration);
  IPromise<> RotateToValue(Host::Quaternion finalRotation, Host::Duration duration);

 protected:
  static constexpr Host::Duration PhonemeTime{0.5}, WordTime{1};

  // The marks for the description of a subclass.
  static Ioc::InjectAttribute Services();
  static Ioc::InjectAttribute Factories();  // those without a category
  static Ioc::InjectAttribute FactoriesOf(const char* kind);

  void AddShadow(Host::Ref<Host::SceneObject> owner, const ShadowViewData& data, bool isRound);
  // Its walker, animator, idle breaks and look-at target; the last two are off. Without a style one is drawn.
  void Animate(Host::Ref<Host::SceneObject> root, const std::string& animatorPath, Host::Shared<WalkStyle> walkStyle);
  void DropParts();
  void StopWalkingIfTouched(const DraggableEventArgs& args);
  void SetBlend(const std::string& parameter, const Parsed<Sdk::BlendData>& table, const std::string& sound);

  Host::Injected<IWaitPromiseService> _waitPromiseService;
  Host::Injected<IDraggableFactory> _draggableFactory;
  Host::Shared<ILookAtTargetController> _lookAtTargetController;
  Host::Tween _jumpTween;

 private:
  Host::Injected<IShadowFactory> _shadowFactory;
  Host::Injected<IWalkerFactory> _walkerFactory;
  Host::Injected<IRandomizedAnimationFactory> _randomizedAnimationFactory;
  Host::Injected<ILookAtTargetFactory> _lookAtFactory;
  Host::Injected<ILookAtService> _lookAtService;
  Host::Ref<Host::SceneObject> _root;
  Host::Shared<IAnimatedTextureController> _animatedTextureController;
  Host::Tween _rotateTween;
};

}  // namespace Ombrel::Keldra::Reading::Characters
