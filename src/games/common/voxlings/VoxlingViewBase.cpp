/*
 * Turns the state of one creature's model into what its scene object, shadow, body and animator
 * do. `OnReady` finds the parts by the paths in the creature's data and subscribes to the model;
 * from then on each assigned state runs through `OnStateChanged`. Expressions go another way: they
 * are called directly, fire an animator trigger and return a timer that knows nothing of the clip,
 * so the times here must be kept in step with the animations by hand.
 */
#include "games/common/voxlings/VoxlingViewBase.h"

#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/util/math/MathUtilities.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Games::Common {

constexpr float LevelJumpTolerance = 0.005f, LongestDesync = 1.5f;

void VoxlingViewDataBase::Describe(Description<VoxlingViewDataBase>& d) {
  using Self = VoxlingViewDataBase;
  d.Bases<VoxlingSetupData>()
      .Field("Animations", &Self::Animations)
      .Field("AttractTrigger", &Self::AttractTrigger)
      .Field("ExcitedTrigger", &Self::ExcitedTrigger)
      .Field("SurprisedTrigger", &Self::SurprisedTrigger)
      .Field("DisappointedTrigger", &Self::DisappointedTrigger)
      .Field("AghastTrigger", &Self::AghastTrigger)
      .Field("CelebrateTrigger", &Self::CelebrateTrigger)
      .Field("CarryTrigger", &Self::CarryTrigger)
      .Field("TappedTrigger", &Self::TappedTrigger)
      .Field("NormalJumpTrigger", &Self::NormalJumpTrigger)
      .Field("ElongatedJumpTrigger", &Self::ElongatedJumpTrigger)
      .Field("ResetTrigger", &Self::ResetTrigger)
      .Field("ExitTrigger", &Self::ExitTrigger)
      .Field("LeaveTrigger", &Self::LeaveTrigger)
      .Field("IsBeingCarriedFlag", &Self::IsBeingCarriedFlag)
      .Field("IsLinkedToggle", &Self::IsLinkedToggle)
      .Field("DisappointedFlag", &Self::DisappointedFlag)
      .Field("JumpingFlag", &Self::JumpingFlag)
      .Field("IsCardEarnedFlag", &Self::IsCardEarnedFlag);
}

void VoxlingViewBase::Describe(Description<VoxlingViewBase>& d) {
  d.Bases<View>()
      .Mark(Services())
      .Mark(Factories())
      .Mark(Injects<&VoxlingViewBase::_animatedTextureFactory>())
      .Mark(InjectReference(&VoxlingViewBase::Transform));
}

void VoxlingViewBase::OnReady() {
  auto& data = Data();
  RigidBody = Transform->Get<Body>();
  Collider = Transform->Get<Host::Collider>();
  // The handler uses `Shadow` and `Animator`, so no state may be assigned before those exist.
  // Subscribing doesn't apply the present state: the model begins as `Idle`, but nothing here
  // reacts until the first assignment.
  Model()->StateChanged.Add({this, &VoxlingViewBase::OnStateChanged});
  SetAnimatedTextureController(_animatedTextureFactory->Create(Transform, data.AnimatedTextureSetupData));
  for (auto& part : TransformUtilities::GetChild(Transform, data.SkinnedMeshParentPath)->Children())
    if (auto renderer = part->Get<Renderer>()) _skinnedMeshRenderers.push_back(renderer);
  ShadowOwnerTransform = TransformUtilities::GetChild(Transform, data.ShadowOwnerPath);

  Draggable = _draggableFactory->CreateDefault(Transform);
  AddShadow(ShadowOwnerTransform, data.ShadowViewData, /*isRound=*/true);
  Animate(Transform, data.AnimatorPath, nullptr);
}

// States

void VoxlingViewBase::OnStateChanged(Ref<Object>, VoxlingStateChangedArgs args) {
  using enum VoxlingState;
  auto state = args.State;
  // Relies on `Idle` being the first enumerator and `Moving` the last; a state added after
  // `Moving` would throw here until the bound is moved.
  if (state < Idle || state > Moving)
    throw ArgumentException(Format("args.State {0} is not defined.", static_cast<int>(state)));

  Transform->SetActive(state != Finished);
  Shadow->SetIsEnabled(state != Finished && state != DomeIdle);
  // Other states pause the idle breaks without tracking, so `Idle` can bring them back: on, then
  // `Held`, then `Idle` gives on again. `DomeIdle` tracks the value false, so after it they stay
  // off, even in `Idle`, until they are enabled anew.
  SetRandomAnimationsEnabled(state == Idle && _areIdleBreaksEnabled, /*toTrack=*/state == DomeIdle);
  SetRigidBodyEnabled(state == Idle);
  // `Celebrating` and `Finished` leave the carried flag as it was. Assigning `Held` twice fires
  // the carry trigger twice, as the model reports repeats too.
  if (state == Celebrating)
    Animator->SetTrigger(Data().CelebrateTrigger);
  else if (state != Finished)
    SetIsCarried(state == Held);
}

void VoxlingViewBase::SetIsCarried(bool isCarried) {
  SetFlag(Data().IsBeingCarriedFlag, isCarried);
  if (isCarried) Animator->SetTrigger(Data().CarryTrigger);
}

// Leaves the model's state alone, so the next state assigned decides again what is visible.
void VoxlingViewBase::SetActive(bool isActive) {
  Shadow->SetIsEnabled(isActive);
  Transform->SetActive(isActive);
}

void VoxlingViewBase::SetMaterial(Shared<Material> material) {
  for (auto& renderer : _skinnedMeshRenderers) renderer->SetMaterial(material);
}

void VoxlingViewBase::SetRigidBodyEnabled(bool toEnable, bool toTrack) {
  // Kinematic is the reverse of enabled: such a body is moved by code and not by forces. The value
  // is tracked even when there is no body.
  if (RigidBody) RigidBody->SetKinematic(!toEnable);
  if (toTrack) _lastTrackedRigidBodyEnabledState = toEnable;
}

void VoxlingViewBase::SetRandomAnimationsEnabled(bool toEnable, bool toTrack) {
  if (toTrack) _areIdleBreaksEnabled = toEnable;
  for (auto& idleBreaks : RandomAnimationControllers) idleBreaks->SetIsEnabled(toEnable);
}

void VoxlingViewBase::SetAsIntroVoxling() {
  if (RigidBody) RigidBody->Destroy();
}

// The animator

void VoxlingViewBase::ForceDesyncAnimator() {
  if (!Transform) return;
  // Creatures that started the same animation together fall out of step, as each is held for its
  // own random time. The scene object may be gone when the wait ends, hence the second check.
  float speed = std::exchange(Animator->Speed, 0);
  Wait(Duration(MathUtilities::GetRandom(0.f, LongestDesync)))->Then(this, [this, speed] {
    if (Transform && Animator) Animator->Speed = speed;
  });
}

void VoxlingViewBase::SetAnimatorLinkPosition(int value) {
  Animator->SetFloat(Data().LinkPositionKey, value);
  _animatorLinkPosition = value;
}

void VoxlingViewBase::SetAnimatorVersionParam(int value) {
  Animator->SetFloat(Data().VersionParam, value);
  _animatorVersionParam = value;
}

void VoxlingViewBase::SetFlag(const std::string& flag, bool isOn) {
  if (!flag.empty()) Animator->SetBool(flag, isOn);
}

IPromise<> VoxlingViewBase::Play(const std::string& trigger, Duration time) {
  Animator->SetTrigger(trigger);
  return Wait(time);
}

IPromise<> VoxlingViewBase::PlayExpression(VoxlingExpression expression, const std::string& phonemeToPlay) {
  using enum VoxlingExpression;
  auto& data = Data();
  // Set or cleared for each expression, so that any other one ends a lasting disappointment.
  SetFlag(data.DisappointedFlag, expression == Disappointed);
  // clang-format off
  switch (expression) {
    case Attraction: return Play(data.AttractTrigger, 0.5s);
    case Excited: return Play(data.ExcitedTrigger, 1.5s);
    case Surprised: return Play(data.SurprisedTrigger, 1.5s);
    case Disappointed: return Play(data.DisappointedTrigger, 1s);
    // The flag outlives the promise: it stays on after the 0.25 s until `NormalJump(false)` clears
    // it.
    case NormalJump: SetFlag(data.JumpingFlag, true); return Play(data.NormalJumpTrigger, 0.25s);
    case ElongatedJump: return Play(data.ElongatedJumpTrigger, 1.5s);
    case Aghast: return Play(data.AghastTrigger, 1s);
    // The animation's own promise is dropped, and a full second counts instead of `PhonemeTime`.
    case PhonemeJump: PlayPhonemeAnimation(phonemeToPlay); return Wait(1s);
    case Celebration: return Play(data.CelebrateTrigger, 1s);
    default: PlayReset(); return Promise<>::Resolved();
  }
  // clang-format on
}

void VoxlingViewBase::ShapeMouth(const std::string& phoneme) {
  // The blend value goes in before the trigger, so the animation that it starts already has the
  // right mouth.
  Animator->SetFloat(Data().PhonemeParam, GetPhonemeBlendValue(phoneme));
  Animator->SetTrigger(Data().PhonemeTrigger);
}

IPromise<> VoxlingViewBase::PlayPhonemeAnimation(const std::string& phoneme) {
  ShapeMouth(phoneme);
  return Play(Data().TappedTrigger, PhonemeTime);
}

IPromise<> VoxlingViewBase::PlayLinkAnimation(bool toLink) {
  SetFlag(Data().IsLinkedToggle, toLink);
  return Play(toLink ? Data().LinkUpTrigger : Data().UnlinkTrigger, 0.5s);
}

void VoxlingViewBase::NormalJump(bool isJumping) {
  if (isJumping)
    PlayExpression(VoxlingExpression::NormalJump);
  else
    SetFlag(Data().JumpingFlag, false);
}

IPromise<> VoxlingViewBase::JumpToPosition(Vector3 position, float jumpPower, Duration jumpDuration) {
  // Compared before the jump starts, while the creature still stands at its starting height. From
  // y 1.000 to 1.003 counts as level and gets the model's curve; to 1.2 keeps the usual ease. The
  // curve can only be set after the base call, which starts the tween.
  bool isLevel = std::abs(position.y - Transform->Position().y) < LevelJumpTolerance;
  auto landed = Character::JumpToPosition(position, jumpPower, jumpDuration);
  if (auto curve = Model()->DefaultJumpCurve; curve && isLevel) _jumpTween.With(curve->JumpCurve);
  return landed;
}

}  // namespace Ombrel::Games::Common
