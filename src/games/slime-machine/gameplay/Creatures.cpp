/*
 * Handles the creatures of a round as a group: bringing them to the door, letting one speak while
 * others look on, and moving or removing them together. Most methods work on _roundVoxlings, which
 * BringToDoor fills and DestroyRoundVoxlings empties. Looks are timed by routines under two tags,
 * LookAtKill for the reset after a spoken word and GroupLookAt for the other group looks.
 */
#include "games/slime-machine/gameplay/BlobtimeGameplayControllerBase.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

void BlobtimeGameplayControllerBase::DestroyRoundVoxlings() {
  // The member list is emptied before the first creature is destroyed, so code reached from this
  // loop finds no half-removed creatures in it.
  for (auto& voxling : std::exchange(_roundVoxlings, {})) {
    voxling->LeaveSlot();
    voxling->Destroy();
  }
}

void BlobtimeGameplayControllerBase::BringToDoor(const Creature& voxling, int position, int count, const Slot& home) {
  _roundVoxlings.push_back(voxling);
  voxling->SetVoxlingHidden(false);
  // Door locators count from 1 and positions from 0, so position 0 stands on locator 1, while the
  // animator still receives 0.
  voxling->StandOn(Machine().View()->GetVoxlingDoorLocator(position + 1));
  voxling->SetInt(VoxlingPositionInt, position);
  voxling->SetInt(VoxlingCountInt, count);
  voxling->HomeLocator = home->Owner().Parent();
  voxling->HomeDropZone = home;
}

// Speaking and looking

Duration BlobtimeGameplayControllerBase::PlayVoxlingWord(const Creature& voxling, const std::string& word, bool onset) {
  // Drops the reset still pending from an earlier word, which would otherwise turn the listeners
  // away in the middle of this one.
  _gameRoutineService->KillAll(Tags::LookAtKill);
  auto length = _stage->PlayImmediately(word).Length;
  MakeOtherVoxlingsStopSpeaking(voxling);
  if (onset)
    voxling->PlayOnset();
  else
    voxling->PlayExpression(VoxlingExpression::PhonemeJump);
  voxling->ResetFace();

  for (auto& listener : _roundVoxlings) {
    // Creatures outside the idle state are left alone, so a look does not disturb what they are
    // doing.
    if (listener == voxling || !listener->IsCurrentTag(IdleTag)) continue;
    listener->KillOnset();
    listener->LookAt(voxling->Transform());
  }
  // After an onset the listeners look away when the sound ends, after a whole word when WordTime
  // is over. The caller gets the length of the sound in both cases.
  auto time = onset ? length : IPinballMachineController::WordTime;
  _stage->Run(ResetVoxlingsLookAtRoutine(time), Tags::LookAtKill);
  return length;
}

// Two with the same word have the same sounds.
void BlobtimeGameplayControllerBase::MakeOtherVoxlingsStopSpeaking(const Creature& exceptThisVoxling) {
  for (auto& voxling : _roundVoxlings)
    if (voxling->SoundId != exceptThisVoxling->SoundId) voxling->StopSpeaking();
}

void BlobtimeGameplayControllerBase::MakeAllVoxlingsLookAt(Place toLookAt, OptionalDelay waitDelay,
                                                           OptionalDelay killLookAfterSeconds,
                                                           Creature notThisVoxling) {
  _stage->Run(MakeAllVoxlingsLookAtRoutine(toLookAt, waitDelay, killLookAfterSeconds, notThisVoxling),
              Tags::GroupLookAt);
}

Routine BlobtimeGameplayControllerBase::MakeAllVoxlingsLookAtRoutine(Place toLookAt, OptionalDelay waitDelay,
                                                                     OptionalDelay killLookAfterSeconds,
                                                                     Creature notThisVoxling) {
  if (waitDelay) co_yield *waitDelay;
  for (auto& voxling : _roundVoxlings)
    if (voxling != notThisVoxling) voxling->LookAt(toLookAt);
  // Without this delay the creatures keep looking until something else resets them.
  if (!killLookAfterSeconds) co_return;
  co_yield *killLookAfterSeconds;
  // The list is read afresh after the wait, so it covers the creatures present now and not those
  // present at the start.
  for (auto& voxling : _roundVoxlings)
    if (voxling != notThisVoxling) voxling->ResetFace();
}

void BlobtimeGameplayControllerBase::ResetVoxlingsLookAt() {
  _stage->Run(ResetVoxlingsLookAtRoutine({}), Tags::GroupLookAt);
}

Routine BlobtimeGameplayControllerBase::ResetVoxlingsLookAtRoutine(OptionalDelay waitDelay) {
  if (waitDelay) co_yield *waitDelay;
  for (auto& voxling : _roundVoxlings) voxling->ResetFace();
}

// Moving together

void BlobtimeGameplayControllerBase::Wiggle(Slots slots, Duration delay) {
  _stage->Run(Machine().MakeVoxlingsAttract(std::move(slots), delay), Tags::AttractWiggle);
}

void BlobtimeGameplayControllerBase::Cheer(const Creatures& voxlings) {
  TriggerAll(voxlings, CATrigger);
  _stage->PlaySound(Sfx().Voxlingscheerinair);
}

void BlobtimeGameplayControllerBase::UpdateVoxlingAnimatorLinkPositions() {
  auto& chain = World().ChainedVoxlings;
  int length = static_cast<int>(chain.size());
  // A single creature has no one to link arms with.
  if (length < 2) return;
  for (int i = 0; i < length; ++i) {
    // Only inner links use both arms: in a chain of four these are 1 and 2, while 0 and 3 have a
    // neighbour on one side only.
    if (i > 0 && i < length - 1) chain[i]->SetBool(BothArmsFlag, true);
    // The count is now the length of the chain and replaces the one that BringToDoor had set.
    chain[i]->SetInt(VoxlingCountInt, length);
    chain[i]->PlayLinkAnimation(true);
  }
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
