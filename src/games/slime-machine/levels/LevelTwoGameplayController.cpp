/*
 * Runs the rounds in which a child sorts three words: the two that go together onto the left
 * flipper, the odd one onto the slime seat. StartRoundIntro deals the words, has them read and
 * opens the sorting. CorrectAnswerSequence picks the ending by whether a mistake came before.
 * WA1Sequence sends all three home to be sorted again, while WA2Sequence leaves the child a single
 * guided drag and moves the odd word itself.
 */
#include "games/slime-machine/levels/LevelTwoGameplayController.h"

#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

LearningEvents::AnyValue LevelTwoGameplayController::CorrectAnswer() const {
  return AnswerConfigurationNonBoss{{Round().PairWord(0, 0), Round().PairWord(0, 1)}, Round().CurrentDistractor()};
}

bool LevelTwoGameplayController::IsAnswerRight() const {
  return Board().LevelTwoAreRhymingVoxlingsOnAnswerFlippers() &&
         Board().LevelTwoAndBossIsNonRhymeVoxlingOnDunkFlipper();
}

// The question

Routine LevelTwoGameplayController::RoundIntroSequence() {
  co_yield FetchCreatures(Board().Shelves());
  _stage->PlayHops(0.25s, 1, 3, 0.25s);
  _stage->PlayHops(1s, 12, 2, 0.4s);
  co_yield AwaitStack();
}

Routine LevelTwoGameplayController::StartRoundIntro() {
  SeatCreatures();
  // The same order as in CorrectAnswer: the pair, then the odd word.
  DealWords(_voxlings->All(), {Round().PairWord(0, 0), Round().PairWord(0, 1), Round().CurrentDistractor()});
  if (Round().CurrentRoundIndex() == 0) co_yield Demonstrate();
  ReportRoundStart(Round().CurrentRoundIndex());
  co_yield _stage->Say(Lines().Listen);
  co_yield Machine().VoxlingsOnShelfReciteWords(/*onset=*/false);

  Board().SetVoxlingDropTargetColliders();
  // Drops on the flipper are opened after the words have been read, so that listening comes before
  // sorting.
  AllowDropsOn(Board().Triggers(1, 2));
  _touches->LetChildSort(InactivityState::WA0Immediate);
}

Routine LevelTwoGameplayController::Demonstrate() {
  // Waits for nothing itself, so the delays count from the start of the line that is spoken next.
  auto show = [this](LightAttracts light, Place place, Duration delay, OptionalDelay turnOffAfter) {
    Lights().Flash(light, delay, turnOffAfter);
    _voxlings->LookAt(place, delay, 1s);
  };
  if (Round().IsRhymingRound()) {
    show(FlipperLeft, Machine().View()->LeftFlipperLocator, 1.5s, {});
    show(SlimeSeat, Machine().View()->SlimeSeatLocator, 4s, {});
    co_yield _stage->Say(Lines().Thistimefindthetwowordsthatrhymeandtheoneyoushouldslime);
  } else if (Round().IsAlliterationRound()) {
    show(FlipperLeft, Machine().View()->LeftFlipperLocator, 2.5s, 2.1s);
    // Goes with the second line, but its 5.1s still count from the start of the first. If the
    // first recording changes in length, this value has to change too.
    show(SlimeSeat, Machine().View()->SlimeSeatLocator, 5.1s, 1.5s);
    co_yield _stage->Say(Lines().Thistimefindthetwowordsthatstartwiththesamesound);
    co_yield _stage->Say(Lines().Andthewordyoushouldslime);
  }
}

Routine LevelTwoGameplayController::HearTheFlipper(bool onset) {
  Lights().TurnAttractOn(FlipperLeft);
  co_yield Machine().VoxlingsOnTriggerReciteWords(onset);
  Lights().TurnAttractOff(FlipperLeft);
}

// The right answer

Routine LevelTwoGameplayController::CorrectAnswerSequence() {
  // Read before the endings run, and used for both the ending and the score: right at the first
  // try gives FinishRound(1, false), right after a mistake gives FinishRound(0, true).
  bool wasHelped = _score->WALevel() > 0;
  _score->AddAnswered({CorrectAnswer()});
  _voxlings->Chain = Pair();
  for (auto& voxling : Pair()) voxling->SetInt(VoxlingCountInt, 2);

  if (Round().IsBonusRound())
    co_yield CorrectAnswerBonusSequence();
  else
    co_yield wasHelped ? RoundEndNoPoints() : RoundEndChimeAndSlimeSequence();
  FinishRound(wasHelped ? 0 : 1, wasHelped);
}

Routine LevelTwoGameplayController::RoundEndChimeAndSlimeSequence() {
  auto& lines = Lines();
  auto odd = Board().OnSeat();
  co_yield 1s;
  co_yield Machine().VoxlingsOnTriggerReciteWords(/*onset=*/false);
  odd->LookAt(Board().OnTrigger(1)->FaceTransform());
  LineUp(Pair());
  _voxlings->LinkChain();
  co_yield _stage->Say(lines.Theyrhyme, lines.Thesewordsstartwiththesamesound);
  Cheer(Pair());
  co_yield _stage->Say(lines.Timeforachime);
  co_yield LaunchVoxlingsToChime();

  Machine().Move(LeftLever2ResetTrigger, Sfx().Blobtimeflipperlift);
  // The pair goes down to the floor here and comes back from it in FollowTheSlimedOne, so the two
  // triggers belong together.
  TriggerAll(Pair(), ExitToFloorTrigger);
  World().CameraSetSlimePan(true);
  co_yield _stage->Say("", lines.And);
  _stage->PlaySound(_stage->ByKind(lines.Andslime, lines.Slipperblobtimealt2));
  odd->ResetFace();
  // OnExiting fires while the dunk is still running, so the pair's way out overlaps with the
  // slimed one's. CloseAndCongratulate waits for the whole dunk.
  co_yield Machine().DunkInSlime(odd, {.OnExiting = {this, &LevelTwoGameplayController::FollowTheSlimedOne}});
  co_yield CloseAndCongratulate();
}

void LevelTwoGameplayController::FollowTheSlimedOne() {
  Machine().Move(Door_HalfOpen, Sfx().Swiveldoor);
  TriggerAll(Pair(), ExitFromFloorTrigger);
  _stage->PlayHops(0s, 12, 2, 0.25s);
}

Routine LevelTwoGameplayController::LaunchVoxlingsToChime() {
  Machine().Move(Shelf_In);
  Machine().Move(ShadowInTrigger);
  Machine().Move(LeftLever2Flip, Sfx().Blobtimeflipperlift);
  _stage->PlaySound(Sfx().Voxlingsholdhands2);
  World().SetCameraChimePan(true);
  Machine().LaunchChain();
  // Follows the creature on trigger 1 alone, which stands for both, as they were launched
  // together.
  co_yield Machine().AwaitChime(Board().OnTrigger(1), Sun_Hit);
}

Routine LevelTwoGameplayController::RoundEndNoPoints() {
  auto& lines = Lines();
  co_yield _stage->Say(lines.Listen);
  co_yield HearTheFlipper(/*onset=*/false);
  LineUp(Pair());
  _voxlings->LinkChain();
  // A round of neither kind has nothing to explain and goes straight to the exits.
  if (HasKind()) {
    co_yield _stage->Say(lines.Theyrhyme, lines.Theystartwiththesamesoundfast);
    if (Round().IsRhymingRound()) Cheer(Pair());
    co_yield _stage->Say(lines.And, lines.But);
    co_yield Machine().VoxlingOnDunkReciteWord(/*onset=*/false);
    co_yield _stage->Say(lines.Doesnotrhyme, lines.Startswithadifferentsound);
    co_yield _stage->Say(lines.Findthewordsthatrhymetheveryfirsttime,
                         lines.Findthewordsthatstartwiththesamesoundtheveryfirsttime);
  }

  Machine().Move(Door_HalfOpen, Sfx().Swiveldoor);
  co_yield Machine().FlyOff(Board().OnSeat(), Sfx().Slimevoxlingflyoffwa);
  Machine().Move(LeftLever2ResetTrigger, Sfx().Blobtimeflipperlift);
  TriggerAll(Pair(), ExitTrigger);
  _stage->PlayHops(3.25s, 7, 2, 0.25s);
  // Gives the pair time to get out before the door shuts; the hops start 3.25s into this wait.
  co_yield 4.5s;
  Machine().Move(Door_Close, Sfx().Swiveldoor);
}

// Wrong answers: the odd word is on the flipper

Routine LevelTwoGameplayController::WA1Sequence() {
  auto& lines = Lines();
  auto verdict =
      Round().IsRhymingRound() ? lines.Theseendwithdifferentsounds : lines.Thesewordsstartwithdifferentsoundsemphasized;
  ReportFeedback(verdict);
  co_yield _stage->Say(lines.Listen);
  Lights().TurnAttractOn(FlipperLeft);
  co_yield Machine().VoxlingsOnTriggerReciteWords(/*onset=*/true);
  co_yield _stage->Say(verdict);
  co_yield _stage->Say(lines.Sotheydontrhyme, "");
  Separate({Board().OnTrigger(1)}, Board().OnTrigger(2));
  co_yield 1.5s;

  Lights().TurnAttractOff(FlipperLeft);
  // The well placed word goes home too, so the sorting starts from scratch. Both triggers and the
  // seat must hold a creature here.
  for (auto& voxling : {Board().OnTrigger(1), Board().OnTrigger(2), Board().OnSeat()}) voxling->JumpToHomeLocator();
  co_yield 1s;
  _touches->LetChildSort(InactivityState::WA1Immediate);
}

Routine LevelTwoGameplayController::WA2Sequence() {
  auto& lines = Lines();
  ReportFeedback(lines.Listen);
  co_yield _stage->Say(lines.Listen);

  auto odd = Board().FindNonRhymeVoxling(), partner = Board().OnSeat();
  // Must be read before LeaveSlot, while the odd word still stands there; the partner is later led
  // to this very slot.
  auto freeFlipper = odd->CurrentTarget();
  odd->LeaveSlot();
  co_yield HearTheFlipper(/*onset=*/true);
  Lights().TurnAttractOn(SlimeSeat);
  co_yield Machine().VoxlingOnDunkReciteWord(/*onset=*/true);
  Lights().TurnAttractOff(SlimeSeat);
  co_yield _stage->Say(lines.Theyendwiththesamesounds, lines.Theystartwiththesamesound);
  co_yield _stage->Say(lines.Sotheyrhymebackup, "");
  // One trigger has been empty since LeaveSlot. If the odd word stood on 1, OnTrigger(1) is null
  // and the creature on 2 cheers; otherwise the one on 1 does.
  TriggerAll({Board().OnTrigger(1) ? Board().OnTrigger(1) : Board().OnTrigger(2), partner}, CATrigger);
  co_yield _stage->Say(Sfx().Voxlingscheerinair);
  co_yield 1.5s;

  odd->JumpToHomeLocator();
  Machine().AnswerChanged(AnswerChangeType::AutoRemove, odd->SoundId, /*fireEvent=*/true);
  co_yield 1s;
  co_yield GuideOnto(partner, freeFlipper, FlipperLeft, /*leaveOn=*/true);
  freeFlipper->SetColliderType(ColliderTypes::Small);
  // Has to come after GuideOnto, because the partner holds the seat until it has been dragged
  // away.
  odd->JumpToSlimeSpot();
  co_yield 1s;
  _touches->OfferCheckMark();
}

// Prompts

IPromise<> LevelTwoGameplayController::PromptForThePair(OptionalDelay turnOffAfter) {
  if (HasKind()) Lights().Ring(FlipperLeft, {}, turnOffAfter);
  return _stage->Prompt({_stage->ByKind(Lines().Dragthetwowordsthatrhymetotheflipper,
                                        Lines().Dragthetwowordsthatstartwiththesamesoundtotheflipper)});
}

IPromise<> LevelTwoGameplayController::WA0InactivitySequence() {
  // Once the pair is in place there is no point in asking for it, so the prompt turns to the odd
  // word.
  return Board().Level2IsOnlySlimeSeatMissing() ? PromptForTheOddWord(3.5s) : WA0Immediate();
}

IPromise<> LevelTwoGameplayController::WA1Immediate() {
  if (!HasKind()) return Promise<>::Resolved();
  Steps steps;
  for (auto& shelf : Board().Shelves()) {
    // The slot is captured by value, since the steps are run after the loop variable is gone.
    steps.push_back({this, [this, shelf] { return Machine().TapVoxlingOnDropTarget(shelf, /*onset=*/true); }});
    steps.push_back({this, [this] { return _stage->WaitForSecondsPromise(2.5s); }});
  }
  // The request comes last: three shelves would make seven steps, a word and a 2.5s pause for each
  // shelf and then this.
  steps.push_back({this, [this] { return PromptForThePair({}); }});
  return PromiseUtilities::Sequence(steps);
}

IPromise<> LevelTwoGameplayController::WA1InactivitySequence() {
  return Board().Level2IsOnlySlimeSeatMissing() ? PromptForTheOddWord(3s) : PromptForThePair({});
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
