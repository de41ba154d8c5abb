/*
 * Helps a child whose word is in the wrong place, and speaks up when the child has been idle.
 * Matches() splits the help in two: a word that belongs with the others is led from the slime seat
 * to a flipper, an odd one to the slime seat. Both ways replay the words, say what was heard and
 * wait for a guided drag; then control returns to WA1Sequence, which offers the check mark.
 */
#include "games/common/hand/Belly.h"
#include "games/slime-machine/levels/LevelOneGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

using Games::Common::BellyOf;

// After this help the word can only reach its right place, so there is no second.
Routine LevelOneGameplayController::WA1Sequence() {
  auto whisper =
      Round().IsRhymingRound() ? Lines().Listentotheendingsoundswhisper : Lines().Listentothebeginningsoundswhisper;
  ReportFeedback(whisper);
  // The lights mark where the words sit now, not where the target has to go. GuideToFlipper and
  // GuideToSlime turn these same lights off again, so the two sides must agree.
  if (Matches()) {
    Lights().TurnAttractOn(SlimeSeat);
  } else {
    Lights().TurnAttractOn(FlipperLeft);
    Lights().TurnAttractOn(FlipperRight);
  }
  co_yield _stage->Say(whisper);
  co_yield Matches() ? GuideToFlipper() : GuideToSlime();
  _touches->OfferCheckMark();
}

Routine LevelOneGameplayController::GuideToFlipper() {
  auto& lines = Lines();
  co_yield Machine().VoxlingOnDunkReciteWord(/*onset=*/true);
  Lights().TurnAttractOff(SlimeSeat);
  co_yield HearTheFlippers(/*onset=*/true);
  co_yield _stage->Say(lines.Theyendwiththesamesounds, lines.Theydostartwiththesamesound);
  co_yield _stage->Say(lines.Sotheyrhymebackup, "");

  Expect(InactivityState::WA1Immediate);
  // Places 1 and 2 belong to the left flipper, higher ones to the right: a NextPlace() of 2 lights
  // FlipperLeft, 3 lights FlipperRight.
  Lights().TurnAttractOn(NextPlace() > 2 ? FlipperRight : FlipperLeft, {.Type = Telephone, .LeaveOn = true});
  co_yield _touches->ShowTheWay(_targetVoxling, NextTrigger());

  _touches->EndGuidance();
  // WA1InactivitySequence may have started this line during the drag, and it makes no sense once
  // the word has landed.
  _stage->StopSounds({lines.Dragthiswordtotheflipper});
  co_yield 0.5s;
}

Routine LevelOneGameplayController::GuideToSlime() {
  auto& lines = Lines();
  co_yield Machine().ChainedVoxlingsReciteWords(/*onset=*/true);
  co_yield _targetVoxling->PlayWord(/*onset=*/true) + 1s;
  Lights().TurnAttractOff(FlipperLeft);
  Lights().TurnAttractOff(FlipperRight);
  co_yield _stage->Say(Format(lines.Wordformat, _targetVoxling->SoundId));
  co_yield _stage->Say(lines.Endswithdifferentsounds, lines.Startswithadifferentsound);

  Separate(Chain(), _targetVoxling);
  _targetVoxling->LookAt(Anchor()->Transform());
  // The other branch speaks no line, so a pause keeps the target looking at the anchor for a while
  // before ResetFace.
  if (Round().IsRhymingRound())
    co_yield _stage->Say(lines.Soitdoesntrhyme);
  else
    co_yield 1.5s;
  _targetVoxling->ResetFace();

  Expect(InactivityState::WA1Immediate);
  Lights().DelayedFlipperAttract(SlimeSeat, 1.75s);
  co_yield _touches->ShowTheWay(_targetVoxling, Board().Seat());

  for (auto& voxling : Chain()) voxling->StepAside(+1);
  _touches->EndGuidance();
  _stage->StopSounds({DragToSlimeLine()});
  co_yield 1s;
}

// This line is played as a prompt and stopped again after the drag, here and in the tutorial, so
// both sides take it from one place.
std::string LevelOneGameplayController::DragToSlimeLine() const {
  return _stage->ByKind(Lines().Dragthewordthatdoesntrhymetotheslime,
                        Lines().Dragthewordthatdoesntstartwiththesamesoundtotheslimeseat);
}

// Prompts

IPromise<> LevelOneGameplayController::SubmitButtonSequence() {
  auto& lines = Lines();
  bool isSlimed = Board().TargetVoxlingInSlimeZone();
  auto question = isSlimed ? _stage->ByKind(lines.Ifyouthinkthiswordoesntrhymetapthecheckmark,
                                            lines.Ifyouthinkthiswordstartswithadifferentsound)
                           : _stage->ByKind(lines.Ifyouthinkallthesewordsrhymetapthecheckmark,
                                            lines.Ifyouthinkthesewordsstartwiththesamesound);
  // With no question to ask, the slots don't wiggle either, and the caller gets a promise that is
  // already resolved.
  if (question.empty()) return Promise<>::Resolved();
  Wiggle(isSlimed ? Slots{Board().Seat()} : Board().Triggers(), 1s);
  return _stage->Prompt({question, _stage->ByKind("", lines.Tapthecheckmark)});
}

IPromise<> LevelOneGameplayController::WA0InactivitySequence() {
  if (Round().IsTutorialRound()) return _stage->Prompt({Lines().Taponeachvoxlingtocheck});
  auto question = _stage->ByKind(Lines().Doesitrhyme, Lines().Samestartingsound);
  if (question.empty()) return Promise<>::Resolved();
  FlashBothChoices();
  return _stage->Prompt({question, Lines().Orshouldweslime});
}

IPromise<> LevelOneGameplayController::WA1InactivitySequence() {
  auto& toFlipper = Lines().Dragthiswordtotheflipper;
  _stage->DragHelpingHand(BellyOf(*_targetVoxling), (Matches() ? NextTrigger() : Board().Seat())->Spot());
  return _stage->Prompt({Matches() ? _stage->ByKind(toFlipper, toFlipper) : DragToSlimeLine()});
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
