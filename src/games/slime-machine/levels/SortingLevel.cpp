/*
 * Supplies the steps of a sorting round. FetchCreatures brings the creatures to the door and on to
 * the tube, AwaitStack offers the knob once the last of them is ready, and the helpers after that
 * seat them, deal words, set drop targets, guide, prompt and report. Routines pause at each
 * co_yield, so the lines below one wait for the time or tag it names.
 */
#include "games/slime-machine/levels/SortingLevel.h"

#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

Routine SortingLevel::FetchCreatures(Slots homes) {
  if (Round().CurrentRoundIndex() != 0) _stage->PlaySound(Lines().Keepgoing);
  co_yield 0.5s;

  _voxlings->SendAway();
  int count = static_cast<int>(homes.size());
  // The index i picks the group member, its place at the door and its home, so the order of homes
  // decides who stands where.
  for (int i = 0; i < count; ++i)
    _voxlings->BringToDoor(World().MemberOfGroup(Round().CurrentRoundIndex(), i), i, count, homes[i]);
  // OpenDoor ends at the tag for a fully open door, so no creature is sent off before that.
  co_yield Machine().OpenDoor();
  Machine().SendToTube(_voxlings->All());
}

Routine SortingLevel::AwaitStack() {
  // back() needs a list that is not empty, so creatures must have been fetched first.
  auto topmost = _voxlings->All().back();
  co_yield topmost->Until(ReadyToLaunchTag);
  _stage->Run(VoxlingsStackIdleBreakSFX(topmost), Tags::StackSfx);
  OfferKnob();
}

Routine SortingLevel::VoxlingsStackIdleBreakSFX(Creature voxling) {
  while (voxling->IsActive()) {
    co_yield voxling->Until(IdleBreakTag);
    _stage->PlaySound(Sfx().Voxlingswoahh);
    co_yield voxling->Until(ReadyToLaunchTag);
  }
}

void SortingLevel::SeatCreatures() {
  for (auto& voxling : _voxlings->All()) voxling->HomeDropZone->AddVoxling(voxling, Seating::Quietly());
}

void SortingLevel::DealWords(Creatures voxlings, const Words& words) {
  // Shuffles the copy taken by value, so the caller's order stays. The loop runs over the words,
  // so there must be at least as many creatures as words.
  CollectionUtilities::Shuffle(voxlings);
  for (std::size_t i = 0; i < words.size(); ++i) voxlings[i]->SetVoxlingWord(words[i]);
}

void SortingLevel::AllowDropsOn(Slots triggers) {
  auto targets = std::move(triggers);
  for (auto& shelf : Board().Shelves()) targets.push_back(shelf);
  targets.push_back(Board().Seat());
  for (auto& voxling : _voxlings->All()) voxling->SetTargets(targets);
}

// The others can only be tapped.
Routine SortingLevel::GuideOnto(Creature voxling, Slot trigger, LightAttracts light, bool leaveOn) {
  Expect(InactivityState::WA2Immediate);
  Lights().TurnAttractOn(light, {.Type = Telephone, .LeaveOn = leaveOn});
  for (auto& each : _voxlings->All()) each->AcceptingInput = each->OnlyAllowTapping = true;
  trigger->SetColliderType(ColliderTypes::Big);
  co_yield _touches->ShowTheWay(voxling, trigger);
  _touches->EndGuidance();
  co_yield 1s;
}

void SortingLevel::Cheer(const Creatures& voxlings) {
  TriggerAll(voxlings, CATrigger);
  _stage->PlaySound(Sfx().Voxlingscheerinair);
}

Routine SortingLevel::CloseAndCongratulate() {
  World().CameraSetSlimePan(false);
  Machine().Move(Door_Close, Sfx().Swiveldoor);
  co_yield _stage->Say(_stage->GetNarratorCongratsAudio());
}

void SortingLevel::FinishRound(int score, bool usedScaffolding) {
  // The level counts from 0 and is reported from 1: a WALevel of 0 goes out as 1.
  _reporter->RoundEnded("gameplay_round", Round().CurrentRoundIndex(), score, usedScaffolding, _score->WALevel() + 1);
  _score->PopulateEndActivityRoundData();
  if (Round().IsBossGame()) _score->PopulateEndActivityRoundDataRightPair();
  GoOn();
}

IPromise<> SortingLevel::SubmitButtonSequence() {
  bool isBoss = Round().IsBossGame();
  // The wiggle and lights are started and not waited for; the promise returned is that of the
  // prompt alone.
  Wiggle(Board().Triggers(), isBoss ? 0.75s : 1s);
  Lights().Ring(FlipperLeft, {}, isBoss ? 0.75s : 1.25s);
  if (isBoss) Lights().Ring(FlipperRight, {}, 0.75s);
  return _stage->Prompt(
      {_stage->ByKind(Lines().Ifyouthinkthesewordsrhyme, Lines().Ifyouthinkthesewordsstartwiththesamesound),
       Lines().Tapthecheckmark});
}

IPromise<> SortingLevel::PromptForTheOddWord(Duration lightDelayForFirstSounds) {
  // A round of neither kind has nothing to say, and the caller gets a promise that is already
  // resolved.
  if (!HasKind()) return Promise<>::Resolved();
  bool isRhyming = Round().IsRhymingRound();
  Wiggle(Board().Shelves(), 0.6s);
  // The caller's delay counts for first sounds alone; a rhyming round uses its own fixed 2.5.
  Lights().Ring(SlimeSeat, isRhyming ? Duration(2.5) : lightDelayForFirstSounds);
  if (isRhyming) return _stage->Prompt({Lines().Ifyouthinkthisworddoesntrhymedragithere});
  return _stage->Prompt({Lines().Ifyouthinkthiswordstartswithadifferentsound, Lines().Dragithere});
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
