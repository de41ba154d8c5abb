/*
 * Collects cars in batches, with one chain of promises at a time. CollectCar queues a car and
 * starts the chain if none is running. For each car the chain moves above it, attaches it to a
 * node, plays the contact and then goes on to the next, or lifts when the queue has no more.
 * Unload puts the carried cars back under the crane's parent and starts again for any that were
 * queued during the lift. The steps share _collectingIndex, which picks both the car and its node,
 * while Sway runs beside them on the fixed update and turns movement into swing.
 */
#include "games/bumper-cars/arena/JostleblocksCrane.h"

#include "games/bumper-cars/arena/JostleblocksArena.h"
#include "host/tweens/Tweens.h"
#include "legacy/util/PromiseUtilities.h"
#include "legacy/util/TweenCompletion.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Jostleblocks {

using Crane = JostleblocksCrane;

// HookSwing is the angle in degrees for a blend of 1, so a blend of 0.5 turns the hooks by 25.
constexpr float HideY = 0.4f, HookSwing = 50;
constexpr float RisePerHeight = 0.5f;  // how far it must rise to be one unit higher in the camera's picture
constexpr Vector3 CollectionOffset{0, 0.12f, 0.035f};  // from a car to where the crane stops

void JostleblocksCrane::Describe(Description<JostleblocksCrane>& d) {
  d.Mark(Injects<&Crane::_audioManager, &Crane::_audioKeys, &Crane::_updateService, &Crane::_waitPromiseService,
                 &Crane::_shadowFactory>())
      .Field("_attachNodes", &Crane::_attachNodes)
      .Field("_attachRotations", &Crane::_attachRotations)
      .Field("_animator", &Crane::_animator);
}

// Needs the injected services and an arena above this object, since HiddenHeight reads its camera.
// The shadow follows the first node, so there must be at least one.
void JostleblocksCrane::Init() {
  Owner().SetLocalPosition({0, HiddenHeight(), 0});
  _updateService->AddUpdateCallback(UpdateType::Fixed, {this, &Crane::Sway});
  auto shadow = _shadowFactory->Create(_attachNodes.at(0), "Crane", /*isRound=*/true);
  shadow->AutoOnEnableOnDisable = false;
  shadow->SetIsEnabled(true);
}

// The callback is removed with the same pair that Init registered. The check allows a call before
// injection.
void JostleblocksCrane::Dispose() {
  if (_updateService) _updateService->RemoveUpdateCallback(UpdateType::Fixed, {this, &Crane::Sway});
}

// An upright screen shows more of the sky.
float JostleblocksCrane::HiddenHeight() const {
  auto& camera = *Owner().GetAbove<JostleblocksArena>()->GameCamera;
  // With a visible height of 3 and a HalfHeight of 1 this gives 0.4 + (1.5 - 1) * 0.5 = 0.65; when
  // the two halves match it is just 0.4.
  return HideY + (camera.WorldSizeAt(0).y / 2 - camera.Lens.HalfHeight) * RisePerHeight;
}

// Collecting

void JostleblocksCrane::CollectCar(Car car) {
  car->IsDriving = false;
  _carsToCollect.push_back(car);
  // A running chain finds the new car by itself, in NextOrLift or Unload. A second chain beside it
  // would advance the same _collectingIndex.
  if (!_collectingCarsPromise || _collectingCarsPromise->State() == PromiseState::Resolved)
    _collectingCarsPromise = CollectNextCar();
}

IPromise<> JostleblocksCrane::CollectNextCar() {
  auto car = _carsToCollect[_collectingIndex];
  // Attach does not wait for its 0.35s slide, so contact comes at about 0.3s, just before the car
  // arrives, and the next move 0.2s later, when the slide is over.
  return PromiseUtilities::Sequence({{this, &Crane::MoveAbove, car},
                                     {this, &Crane::Attach, car},
                                     {this, [this] { return _waitPromiseService->Run(0.3s); }},
                                     {this, &Crane::MakeContact, car},
                                     {this, [this] { return _waitPromiseService->Run(0.2s); }},
                                     {this, &Crane::NextOrLift}});
}

IPromise<> JostleblocksCrane::MoveAbove(Car car) {
  // Car and crane are compared in local coordinates, so they must have the same parent.
  Vector3 place = car->Owner().LocalPosition(), target = place + CollectionOffset;
  bool isDown = _collectingIndex > 0;
  if (isDown) {
    // The sign is opposite to the movement: from x 0.3 to a car at 0.1 it is 1.
    _movingDirection = target.x < Owner().LocalPosition().x ? 1 : -1;
  } else {
    // The first descent of a batch starts straight above the car. _prevXPos jumps along, or Sway
    // would take the jump for a fast move.
    Owner().SetLocalPosition({place.x, HiddenHeight(), place.z});
    _prevXPos = place.x;
    _movingDirection = 0;
    _waitPromiseService->Run(0.25s)->Then(this, &Crane::SetAnimationTrigger, "Down");
  }
  PlayMoveSound();
  _sway.Pull();
  // Throws if one batch holds more cars than there are nodes.
  _attachNodes.at(_collectingIndex)->SetLocalAngles({0, car->TargetDirection.Rotation() + 180, 0});
  return CompletionOf(Tweens::MoveLocal(Owner(), target, 0.35s).With(isDown ? Ease::InOutQuad : Ease::OutBack))
      ->Then(this, [this] { _movingDirection = 0; });
}

// The car slides to wherever the magnet is by then.
void JostleblocksCrane::Attach(Car car) {
  auto node = _attachNodes.at(_collectingIndex);
  Vector3 start = car->Owner().Position();
  // The factor runs from 1, the car's start, to 0, the node. It sets world positions, so the new
  // parent below does not divert the slide.
  auto slide = [=](float left) { car->Owner().SetPosition(Lerp(node->Position(), start, left)); };
  car->SetAnimTrigger("UpToMagnet");
  Tweens::Between(1.f, 0.f, 0.35s, slide).With(Ease::InQuint).For(car);
  car->Owner().SetParent(node);
  car->LookingAtCamera = false;
}

void JostleblocksCrane::MakeContact(Car car) {
  StopMoveSounds();
  _audioManager->Play(_audioKeys->SFX_CarPickUp);
  car->SetAnimTrigger("ContactMagnet");
  SetAnimationTrigger("Contact");
}

IPromise<> JostleblocksCrane::NextOrLift() {
  // With two cars queued, the index goes to 1 and fetches the second, then to 2 and lifts. From
  // then on it is the number of cars carried.
  if (++_collectingIndex < _carsToCollect.size()) return CollectNextCar();
  PlayMoveSound();
  auto lift = Tweens::MoveLocal(Owner(), Tweens::Along::Y, HiddenHeight(), 0.4s).With(Ease::InBack).After(0.1s);
  return CompletionOf(lift)->Chain(this, &Crane::Unload);
}

IPromise<> JostleblocksCrane::Unload() {
  StopMoveSounds();
  // If a third car came while two were lifted, the first two are unloaded and the third moves to
  // index 0 for the next descent.
  auto firstWaiting = _carsToCollect.begin() + std::exchange(_collectingIndex, 0);
  for (auto car = _carsToCollect.begin(); car != firstWaiting; ++car) {
    (*car)->Owner().SetParent(Owner().Parent());
    (*car)->Active = false;
  }
  _carsToCollect.erase(_carsToCollect.begin(), firstWaiting);
  // Returning the next chain keeps the promise of CollectCar open until the queue is empty.
  return _carsToCollect.empty() ? Promise<>::Resolved() : CollectNextCar();
}

// Sound and sway

void JostleblocksCrane::PlayMoveSound() {
  StopMoveSounds();
  _audioManager->Play(_playSFX1 ? _audioKeys->SFX_CraneMove1 : _audioKeys->SFX_CraneMove2);
  _playSFX1 = !_playSFX1;
}

void JostleblocksCrane::StopMoveSounds() {
  _audioManager->Stop(_audioKeys->SFX_CraneMove1);
  _audioManager->Stop(_audioKeys->SFX_CraneMove2);
}

void JostleblocksCrane::Sway(float deltaTime) {
  if (_isPaused) return;
  float x = Owner().LocalPosition().x;
  float blend = _sway.Step(x - std::exchange(_prevXPos, x), _movingDirection, deltaTime);
  _animator->SetFloat("Blend", blend);
  // Uses the blend of the step before, so _pastBlend may be updated only after this loop.
  for (auto& part : _attachRotations) part->SetLocalAngles({0, 0, _pastBlend * HookSwing});
  _pastBlend = blend;
}

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
