/*
 * Runs a boss round from the arrival of its five creatures to the score. RoundIntroSequence clears
 * the round's state and fetches them, StartRoundIntro deals the words and gives the child its
 * turn, and an answer ends in CommonWASequence or CorrectAnswerSequence. They share _flippers:
 * HasChimed and IsRight judge a side by the creature on its inner trigger, and WasFoundRight marks
 * a pair already recorded as right. Attempts have to be recorded before a pair chimes, since a
 * chimed side is skipped from then on.
 */
#include "games/slime-machine/levels/BossGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// An empty inner place counts as not chimed. The flag belongs to the creature, so this stays true
// only while it keeps its slot.
bool BossGameplayController::HasChimed(const Flipper& side) const {
  auto partner = Board().OnTrigger(side.Inner);
  return partner && partner->VoxlingHasExited;
}

// Expects a creature on the inner trigger unless the pair has chimed. The left side wants
// PairWord(0, 1), the right one PairWord(1, 0).
bool BossGameplayController::IsRight(const Flipper& side) const {
  return !HasChimed(side) && Board().OnTrigger(side.Inner)->SoundId == PartnerWord(side);
}

// Null if no creature says the word; if several do, the last one is taken.
Creature BossGameplayController::SayerOf(const std::string& word) const {
  Creature last;
  for (auto& voxling : _voxlings->All())
    if (voxling->SoundId == word) last = voxling;
  return last;
}

LearningEvents::AnyValue BossGameplayController::CorrectAnswer() const {
  auto& round = Round();
  return AnswerConfigurationBoss{{round.PairWord(0, 0), round.PairWord(0, 1)},
                                 {round.PairWord(1, 0), round.PairWord(1, 1)},
                                 round.CurrentDistractor()};
}

bool BossGameplayController::IsAnswerRight() const {
  return Board().BossAreRhymingVoxlingsOnAnswerFlippers() && Board().LevelTwoAndBossIsNonRhymeVoxlingOnDunkFlipper();
}

// The question

Routine BossGameplayController::RoundIntroSequence() {
  // Left over from the round before, these would give a ray that wasn't earned and keep a pair out
  // of the record.
  _gotPartialCredit = false;
  for (auto& side : _flippers) side.WasFoundRight = false;
  auto shelves = Board().Shelves(), triggers = Board().Triggers();
  // Entries 0, 2 and 4 are shelves, 1 and 3 triggers. StartRoundIntro deals the words to be sorted
  // to creatures 0, 2 and 4, so the two lists must change together.
  co_yield FetchCreatures({shelves[2], triggers[0], shelves[0], triggers[3], shelves[1]});
  _stage->PlayHops(0.25s, 5, 3, 0.25s);
  _stage->PlayHops(0.75s, 23, 4, 0.25s);
  _stage->PlayHops(1.5s, 8, 1, 0.25s);
  co_yield AwaitStack();
}

Routine BossGameplayController::StartRoundIntro() {
  auto& round = Round();
  // Indexed by side.Pair: trigger 1 shows the first word of pair 0, trigger 4 the second word of
  // pair 1. The partners dealt below are therefore (0, 1) and (1, 0), just as PartnerWord computes
  // them.
  Words shown{round.PairWord(0, 0), round.PairWord(1, 1)};
  SeatCreatures();
  for (auto& side : _flippers) {
    Board().OnTrigger(side.Outer)->SetVoxlingWord(shown[side.Pair]);
    Board().OnTrigger(side.Outer)->OnlyAllowTapping = true;
  }
  DealWords({_voxlings->All()[0], _voxlings->All()[2], _voxlings->All()[4]},
            {round.PairWord(0, 1), round.CurrentDistractor(), round.PairWord(1, 0)});
  ReportRoundStart(round.CurrentRoundIndex(), {{"shown_value", shown}});
  if (round.CurrentRoundIndex() == 0) co_yield Demonstrate();

  co_yield _stage->Say(Lines().Listen);
  Lights().TurnAttractOn(FlipperLeft, {.TurnOffAfter = 1.25s, .LeaveOn = true});
  // The delay equals the left light's 1.25s, so the right one follows it.
  Lights().TurnAttractOn(FlipperRight, {.Delay = 1.25s, .TurnOffAfter = 1.25s, .LeaveOn = true});
  co_yield Machine().VoxlingsOnTriggerReciteWords(/*onset=*/false);
  for (auto& side : _flippers) Lights().TurnAttractOff(side.Light);

  auto innerPlaces = Board().Triggers(2, 3);
  Board().SetVoxlingDropTargetColliders();
  for (auto& place : innerPlaces) place->SetColliderType(ColliderTypes::Big);
  AllowDropsOn(innerPlaces);
  for (auto& voxling : _voxlings->All()) {
    voxling->SetInt(FlipperInt, 1);
    voxling->SetInt(VoxlingCountInt, 4);
  }
  _touches->LetChildSort(InactivityState::WA0Immediate);
}

Routine BossGameplayController::Demonstrate() {
  Lights().Flash(FlipperLeft, 1.5s);
  Lights().Flash(FlipperRight, 1.5s);
  Lights().Flash(SlimeSeat, 5s);
  _voxlings->LookAt(Machine().View()->LeftFlipperLocator, 1.5s, 1s);
  _voxlings->LookAt(Machine().View()->RightFlipperLocator, 2.5s, 1s);
  _voxlings->LookAt(Machine().View()->SlimeSeatLocator, 5s, 1s);
  co_yield _stage->Say(Lines().Thistimefindtwosetsofrhymingwords,
                       Lines().Thistimefindtwosetsofwordsthatstartwiththesamesound);
  if (HasKind()) co_yield _stage->Say(Lines().Andthewordyoushouldslime);
}

// Answers

void BossGameplayController::RecordAttempt(const Flipper& side) {
  if (side.Pair == 0)
    _score->AddAnswered({Board().GetCurrentFlipperConfigurationBoss1()});
  else
    _score->AddAnsweredRightPair({Board().GetCurrentFlipperConfigurationBoss2()});
}

// As every place is filled, at most one pair is right.
Routine BossGameplayController::CommonWASequence() {
  // Comes before WALevel is read below, so that this answer is counted in it.
  _score->AddWrongAttempt();
  for (auto& side : _flippers)
    if (!HasChimed(side)) RecordAttempt(side);
  auto right = std::ranges::find_if(_flippers, [this](auto& side) { return IsRight(side); });
  if (right != _flippers.end()) right->WasFoundRight = true;

  // If the left pair is right at the first mistake, it chimes and only the right one is explained.
  // Found right at a later mistake, it stays on its flipper for the help to confirm.
  if (right != _flippers.end() && _score->WALevel() == 1) {
    co_yield MidRoundChime(*right);
    co_yield ExplainOnePair(OtherThan(*right));
  } else {
    co_yield RunHelp();
  }
}

Routine BossGameplayController::CorrectAnswerSequence() {
  int mistakes = _score->WALevel();
  // A pair that chimed or was found right is already in the record from that wrong answer, and
  // would be listed twice.
  for (auto& side : _flippers)
    if (!HasChimed(side) && !side.WasFoundRight) RecordAttempt(side);

  if (Round().IsBonusRound()) {
    co_yield CorrectAnswerBonusSequence();
  } else if (mistakes == 0) {
    _score->AddPartialCredit();
    co_yield RoundEndChimeAndSlimeSequence();
  } else {
    co_yield RoundEndNoPoints();
  }
  // Gives 2 without a mistake, otherwise the flag as a number: 1 if a pair chimed on the way, 0 if
  // not. Scaffolding counts from the second mistake on.
  FinishRound(mistakes == 0 ? 2 : _gotPartialCredit, /*usedScaffolding=*/mistakes > 1);
}

// Prompts

IPromise<> BossGameplayController::PromptForThePairs() {
  // Callers get a promise in this case too, one that is already fulfilled.
  if (!HasKind()) return Promise<>::Resolved();
  Wiggle(Board().Shelves(), 0s);
  for (auto& side : _flippers)
    if (!HasChimed(side)) Lights().Ring(side.Light, {}, Round().IsRhymingRound() ? 1.25s : 2.25s);
  return _stage->Prompt({_stage->ByKind(Lines().Dragthewordsthatrhymetotheirflippers,
                                        Lines().Dragthewordsthatstartwiththesamesoundtotheirflippers)});
}

// With both pairs placed and just the seat empty, the prompt turns to the odd word.
IPromise<> BossGameplayController::WA0InactivitySequence() {
  return Board().BossIsOnlySlimeSeatMissing() ? PromptForTheOddWord(3.5s) : PromptForThePairs();
}

IPromise<> BossGameplayController::WA1InactivitySequence() {
  return Board().BossIsOnlySlimeSeatMissing() ? PromptForTheOddWord(3s) : PromptForThePairs();
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
