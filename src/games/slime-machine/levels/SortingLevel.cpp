#include "games/slime-machine/levels/SortingLevel.h"

#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

Routine SortingLevel::FetchCreatures(Slots homes) {
  Machine().SetBool(Sun_Out_Flag, false);
  if (Round().IsBonusRound()) Run(StartBonusSequence());
  ++VoxlingGroupIndex;
  World().ChainedVoxlings.clear();
  _voxlingsInTube.clear();
  if (Round().CurrentRoundIndex() != 0) PlaySound(Lines().Keepgoing);
  World().SetMainCameraZoomedIn(false);
  co_yield 0.5s;

  DestroyRoundVoxlings();
  int count = static_cast<int>(homes.size());
  for (int i = 0; i < count; ++i) BringToDoor(World().MemberOfGroup(VoxlingGroupIndex, i), i, count, homes[i]);
  co_yield OpenDoor();
  SendToTube(roundVoxlings);
}

Routine SortingLevel::AwaitStack() {
  auto topmost = roundVoxlings.back();
  co_yield topmost->Until(ReadyToLaunchTag);
  Run(VoxlingsStackIdleBreakSFX(topmost), Tags::StackSfx);
  OfferKnob();
}

void SortingLevel::SeatCreatures() {
  _lastAnchorWord = Round().CurrentAnchorWord();
  for (auto& voxling : roundVoxlings) voxling->HomeDropZone->AddVoxling(voxling, Seating::Quietly());
}

void SortingLevel::DealWords(Creatures voxlings, const Words& words) {
  CollectionUtilities::Shuffle(voxlings);
  for (std::size_t i = 0; i < words.size(); ++i) voxlings[i]->SetVoxlingWord(words[i]);
}

void SortingLevel::AllowDropsOn(Slots triggers) {
  auto targets = std::move(triggers);
  for (auto& shelf : Machine().Shelves()) targets.push_back(shelf);
  targets.push_back(Machine().Seat());
  for (auto& voxling : roundVoxlings) voxling->SetTargets(targets);
}

void SortingLevel::LetChildSort(InactivityState state) {
  Expect(state);
  World().SetGameplayVoxlingsToAcceptInput(true);
  UnlockJustGameplayInput();
}

// The others can only be tapped.
Routine SortingLevel::GuideOnto(Creature voxling, Slot trigger, LightAttracts light, bool leaveOn) {
  Expect(InactivityState::WA2Immediate);
  Machine().TurnAttractOn(light, {.Type = Telephone, .LeaveOn = leaveOn});
  for (auto& each : roundVoxlings) each->AcceptingInput = each->OnlyAllowTapping = true;
  trigger->SetColliderType(ColliderTypes::Big);
  ShowTheWay(voxling, trigger);
  co_yield UntilIn(voxling, trigger);
  EndGuidance();
  co_yield 1s;
}

Routine SortingLevel::CloseAndCongratulate() {
  World().CameraSetSlimePan(false);
  Move(Door_Close, Sfx().Swiveldoor);
  co_yield Say(GetNarratorCongratsAudio());
}

void SortingLevel::FinishRound(int score, bool usedScaffolding) {
  Reporter->RoundEnded("gameplay_round", Round().CurrentRoundIndex(), score, usedScaffolding, GetWALevel() + 1);
  ScoreService->PopulateEndActivityRoundData();
  if (Round().IsBossGame()) ScoreService->PopulateEndActivityRoundDataRightPair();
  ++_triggerIndex;
  GoOn();
}

IPromise<> SortingLevel::PromptForTheOddWord(Duration lightDelayForFirstSounds) {
  if (!HasKind()) return Promise<>::Resolved();
  bool isRhyming = Round().IsRhymingRound();
  ShelfVoxlingWigglePromise(0.6s);
  Ring(SlimeSeat, isRhyming ? Duration(2.5) : lightDelayForFirstSounds);
  if (isRhyming) return Prompt({Lines().Ifyouthinkthisworddoesntrhymedragithere});
  return Prompt({Lines().Ifyouthinkthiswordstartswithadifferentsound, Lines().Dragithere});
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
