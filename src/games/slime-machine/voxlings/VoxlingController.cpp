/*
 * Moves a creature between the slots of the machine, and handles its word, its face and its
 * physics along the way. A move has two halves: the slot takes the creature at once, while a tween
 * brings the body there later. A creature that is dropped on a taken slot sends the occupant to
 * look for another, and an occupant that finds none falls to the desk. Searches for a free slot go
 * through the board, which also does the placing.
 */
#include "games/slime-machine/voxlings/VoxlingController.h"

#include "games/slime-machine/gameplay/RoundVoxlings.h"
#include "host/tweens/Tweens.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings {

constexpr float DropPower = 0.0125f, SidestepPower = 0.015f, ReturnPower = 0.02f, HopPower = 0.03f,
                EvictionPower = 0.05f, FromDeskPower = 0.07f;
constexpr float StepWidth = 0.005f;

void VoxlingController::Describe(Description<VoxlingController>& d) {
  using Self = VoxlingController;
  d.Bases<MachineVoxlingController>().Mark(Injects<&Self::_world, &Self::_gameAudioService, &Self::_gameRoutineService,
                                                   &Self::_playerDataService, &Self::_stage, &Self::_company>());
}

IPinballMachineController& VoxlingController::Machine() const { return _world->PinballMachine(); }

void VoxlingController::Destroy() {
  // The face is reset while the rig is still there to be used.
  ResetFace();
  MachineVoxlingController::Destroy();
}

void VoxlingController::SetVoxlingHidden(bool toHide) {
  ResetFace();
  SetActive(!toHide);
}

void VoxlingController::StandOn(Place locator) {
  // The parent comes first, because the position and rotation set next are relative to it.
  SetParent(std::move(locator));
  Transform()->SetLocalPosition(Vector3(0));
  Transform()->SetLocalRotation(NoRotation);
}

void TriggerAll(const Creatures& voxlings, VoxlingAnimationNames trigger) {
  for (auto& voxling : voxlings) voxling->SetTrigger(trigger);
}

void LineUp(const Creatures& voxlings, int firstPosition) {
  // Numbers follow the order of the list: from 1, two creatures get 1 and 2.
  for (auto& voxling : voxlings) voxling->SetInt(VoxlingAnimationNames::VoxlingPositionInt, firstPosition++);
}

void VoxlingController::ResetFace() {
  LookAt(nullptr);
  Rig().ResetFace();
}

IPromise<> VoxlingController::PlayExpression(VoxlingExpression expression) {
  ResetFace();
  return MachineVoxlingController::PlayExpression(expression);
}

// Its word. Its object takes the name too, as nothing else in the scene tells which creature says what.

void VoxlingController::SetVoxlingWord(const std::string& word) {
  SoundId = Phoneme = word;
  Transform()->SetName(word);
}

std::string VoxlingController::WordKey(bool onset) const {
  return Format(onset ? Rig().WordOnsetFormat() : Rig().WordFormat(), SoundId);
}

Duration VoxlingController::PlayWord(bool onset) { return _company->PlayWord(this, WordKey(onset), onset); }

void VoxlingController::StopSpeaking() {
  // The onset and the whole word have different keys, and either may be playing, so both are
  // stopped without a warning.
  for (bool onset : {true, false}) _gameAudioService->Stop(WordKey(onset), /*warnIfNotPlaying=*/false);
}

// Its slot

void VoxlingController::SetCurrentTarget(Slot target) {
  // An empty current slot does not overwrite the previous one. Going from slot A to none and then
  // to B still leaves A as the previous slot.
  if (_currentTarget) _previousTarget = _currentTarget;
  _currentTarget = std::move(target);
}

void VoxlingController::LeaveSlot() {
  // Works on a copy, so the slot stays at hand even if the removal changes `_currentTarget`.
  if (auto slot = _currentTarget) slot->RemoveVoxling(/*animateToStart=*/false);
}

void VoxlingController::HandleVoxlingDrop(Slot foundTarget) {
  JumpToPosition(foundTarget->Spot(), DropPower, 0.5s);
  // The occupant has to leave before the newcomer is added, as its own `LeaveSlot` clears the
  // slot.
  if (auto occupant = foundTarget->GetVoxlingInUse()) occupant->MakeWayOn(foundTarget);
  foundTarget->AddVoxling(this);
}

// In level two it moves along the flipper, if there is room.
void VoxlingController::MakeWayOn(const Slot& slot) {
  // Leaving frees the slot, so it is passed to the searches below as the one to ignore; otherwise
  // the creature could be sent straight back to it.
  LeaveSlot();
  auto& board = Machine().Board();
  bool movesAlong = _playerDataService->IsLevelTwoGame() && board.IsDropTargetAMainFlipperTarget(slot) &&
                    board.IsThereATriggerSlotAvailable(slot);
  // Both searches already place the creature, so only the jump remains. Without a free shelf the
  // result is null and it falls instead.
  auto destination = movesAlong ? board.LevelTwoFindEmptyTrigger(this, slot)
                                : board.FindEmptyShelf(this, /*ignoreAnswerChange=*/false, slot);
  if (!destination) return void(FallToGround());
  bool isNear = movesAlong || board.IsDropTargetAShelfTarget(slot);
  JumpToPosition(destination->Spot(), isNear ? SidestepPower : EvictionPower, 0.75s);
}

// Its jumps

IPromise<> VoxlingController::JumpToPosition(Vector3 position, float jumpPower, Duration jumpDuration) {
  auto landed = Make<Promise<>>();
  KillJumpTween();
  _jumpTween = Tweens::Jump(Transform(), position, jumpPower, jumpDuration).With(Ease::OutCubic);
  // The creature may be gone by the time the tween ends, so the handle is tested first. The
  // collider comes on before the promise resolves, so whoever waits for the landing finds it
  // enabled.
  _jumpTween.OnComplete([self = Ref(this), landed] {
    if (!self) return;
    self->SetColliderEnabled(true);
    self->PlayMovementSound();
    landed->Resolve();
  });
  return landed;
}

IPromise<> VoxlingController::ReturnToStart() {
  auto shelf = Machine().Board().FindEmptyShelf(this, /*ignoreAnswerChange=*/true);
  // Failure comes through the promise, and the creature stays where it is.
  if (!shelf) return Promise<>::Failed(InvalidOperationException("No shelf is free."));
  return JumpToPosition(shelf->Spot(), ReturnPower, 0.5s);
}

void VoxlingController::JumpToHomeLocator() {
  LeaveSlot();
  HomeDropZone->RemoveVoxling(/*animateToStart=*/false);
  HomeDropZone->AddVoxling(this, {.UpdateDoneButton = false, .AutoRemove = true});
  // Older tweens are stopped before the hop starts; afterwards this call would stop the hop as
  // well.
  Tweens::KillAllOf(Transform());
  HopTo(HomeDropZone, HopPower);
}

void VoxlingController::JumpToSlimeSpot() {
  auto seat = Machine().Board().GetDropTargetByName(DropTargetNames::SlimeTrigger);
  LeaveSlot();
  // Whoever has the seat is removed without being sent anywhere by this method.
  seat->RemoveVoxling(/*animateToStart=*/false);
  seat->AddVoxling(this, {.UpdateDoneButton = false});
  HopTo(seat, HopPower);
}

void VoxlingController::StepAside(int direction) {
  Tweens::Move(Transform(), RootPosition() + Vector3(direction * StepWidth, 0, 0), 0.25s);
}

IPromise<> VoxlingController::FallToGround() {
  KillJumpTween();
  Tweens::KillAllOf(Transform());
  // Put under the world, so that it no longer moves with whatever it stood on.
  SetParent(_world->WorldControllerTransform());
  Fall();
  return Make<Promise<>>();
}

void VoxlingController::Fall() {
  SetColliderEnabled(true);
  SetIsRigidBodyEnabled(true);
  _gameRoutineService->Run(JumpToShelf(), Tags::Jump);
}

// Lost means that its root is lower than the desk's collider.
bool VoxlingController::IsLost() const { return RootPosition().y < _world->DeskCollider->Position().y; }

bool VoxlingController::TryJumpToShelf() {
  auto shelf = Machine().Board().FindEmptyShelf(this, /*ignoreAnswerChange=*/true);
  // Physics is untouched up to here, so a creature that finds no shelf goes on as it was.
  if (!shelf) return false;
  // The body must not pull against the tween, and the collider stays off until the landing. The
  // body is not switched on again here; `Fall` does that.
  SetIsRigidBodyEnabled(false);
  SetColliderEnabled(false);
  HopTo(shelf, FromDeskPower).OnComplete([self = Ref(this)] {
    if (self) self->SetColliderEnabled(true);
  });
  return true;
}

// The tween is returned and not kept in `_jumpTween`, so `KillJumpTween` does not stop this hop
// and `JumpTweenActive` does not report it. The jump pose ends after 0.6 seconds, 0.15 before the
// tween does.
Tween VoxlingController::HopTo(const Slot& slot, float jumpPower) {
  Transform()->SetRotation(NoRotation);
  NormalJump(true);
  _gameRoutineService->Run(FinishJump(0.6s));
  return Tweens::Jump(Transform(), slot->Spot(), jumpPower, 0.75s);
}

Routine VoxlingController::FinishJump(Duration timeToWait) {
  co_yield timeToWait;
  NormalJump(false);
  PlayMovementSound();
}

void VoxlingController::PlayMovementSound() { _stage->PlayDelayedSound(_stage->Sfx().Voxlingmovement, 0s); }

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings
