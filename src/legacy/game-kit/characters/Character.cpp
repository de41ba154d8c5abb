/*
 * Builds a character's parts from injected factories and carries out its moves. The injected
 * members must be filled before AddShadow and Animate run, and Animate must come before the moves,
 * since it sets the animator, the look-at controller and the `_root` that both tweens act on.
 * DropParts lets the parts go and takes the character off the look-at service.
 */
#include "legacy/game-kit/characters/Character.h"

#include "host/tweens/Tweens.h"
#include "legacy/util/TweenCompletion.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Characters {

Ioc::InjectAttribute Character::Services() {
  return Injects<&Character::_waitPromiseService, &Character::_draggableFactory, &Character::_shadowFactory,
                 &Character::_walkerFactory, &Character::_lookAtService>();
}

Ioc::InjectAttribute Character::Factories() {
  return Injects<&Character::_randomizedAnimationFactory, &Character::_lookAtFactory>();
}

// The kind goes to both factories as their category, so a subclass marks either this or Factories,
// depending on how its factories are bound.
Ioc::InjectAttribute Character::FactoriesOf(const char* kind) {
  return Injects<&Character::_randomizedAnimationFactory, &Character::_lookAtFactory>(kind);
}

void Character::AddShadow(Ref<SceneObject> owner, const ShadowViewData& data, bool isRound) {
  Shadow = _shadowFactory->Create(owner, Make<ShadowModel>(data), isRound);
  Shadow->SetIsEnabled(true);
}

void Character::Animate(Ref<SceneObject> root, const std::string& animatorPath, Shared<WalkStyle> walkStyle) {
  _root = root;
  Walker = _walkerFactory->Create(root, Make<WalkerModel>(0, walkStyle, animatorPath));
  Animator = TransformUtilities::GetOrAddComponentInChild<Host::Animator>(root, animatorPath);
  RandomAnimationControllers = _randomizedAnimationFactory->Create(root, animatorPath);
  _lookAtTargetController = _lookAtFactory->Create(root);
  _lookAtTargetController->Init(root);
  // Looking starts switched off, as there is no target yet; LookAt switches it on.
  _lookAtTargetController->SetIsEnabled(false);
}

void Character::DropParts() {
  PhonemeTextData = nullptr;
  PhonemeBlendData = nullptr;
  Shadow = nullptr;
  Walker = nullptr;
  Draggable = nullptr;
  RandomAnimationControllers.clear();
  // The exchange empties the member and still hands the old controller to the service, which needs
  // it to know which viewer to remove.
  _lookAtService->RemoveViewer(std::exchange(_lookAtTargetController, nullptr));
}

// Entering and leaving are no touch: they also come when it hops past a resting mouse, and after every drop.
void Character::StopWalkingIfTouched(const DraggableEventArgs& args) {
  using enum DraggableEventArgs::EventType;
  if (args.DragType != Enter && args.DragType != Exit) Walker->Stop();
}

void Character::SetAnimatedTextureController(Shared<IAnimatedTextureController> controller) {
  _animatedTextureController = controller;
  controller->Run();
}

void Character::LookAt(Ref<SceneObject> target) {
  _lookAtTargetController->SetIsEnabled(bool(target));
  if (!target) return _lookAtService->RemoveViewer(_lookAtTargetController);
  // The target is set before the controller joins the service, so the service never gets this
  // viewer without one.
  _lookAtTargetController->SetTargetTransform(target);
  _lookAtService->AddViewer(_lookAtTargetController);
}

IPromise<> Character::PlayExpression(const std::string& expressionTrigger, Duration waitTime) {
  Animator->SetTrigger(expressionTrigger);
  // The promise follows `waitTime` alone and not the animation, so the caller has to pass a time
  // that suits the expression.
  return _waitPromiseService->Run(waitTime);
}

void Character::SetBlend(const std::string& parameter, const Parsed<Sdk::BlendData>& table, const std::string& sound) {
  // A missing table gives 0, so that the parameter does not keep the blend of an earlier sound.
  Animator->SetFloat(parameter, table ? table->GetPhonemeBlendValue(sound) : 0);
}

IPromise<> Character::JumpToPosition(Vector3 position, float jumpPower, Duration jumpDuration) {
  // The old jump is killed first, or two tweens would pull at the same root. Turns have their own
  // tween, so a jump and a turn can run side by side.
  _jumpTween.Kill();
  _jumpTween = Tweens::Jump(_root, position, jumpPower, jumpDuration).With(Ease::OutCubic);
  return CompletionOf(_jumpTween);
}

IPromise<> Character::RotateToValue(Quaternion finalRotation, Duration duration) {
  _rotateTween.Kill();
  _rotateTween = Tweens::Turn(_root, finalRotation, duration);
  return CompletionOf(_rotateTween);
}

}  // namespace Ombrel::Keldra::Reading::Characters
