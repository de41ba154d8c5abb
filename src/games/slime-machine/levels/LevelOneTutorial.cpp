/*
 * Plays the guided rounds of level one with spoken lines, a pointing hand and lights.
 * StartTutorial is the main thread: it seats the creatures, lets the words be heard and waits
 * until the target lies in its right slot. Meanwhile tagged routines beside it talk and move the
 * hand, and the child may be done before they are. So StartTutorial kills those tags and silences
 * their lines before it offers the check mark.
 */
#include "games/common/hand/Belly.h"
#include "games/slime-machine/levels/LevelOneGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

using Games::Common::BellyOf;

// The button comes only when the word is in its place, so a tutorial can't be answered wrongly.
Routine LevelOneGameplayController::StartTutorial() {
  auto& lines = Lines();
  World().ResetVoxlingsTappedOnceFlag();
  SeatAndReport(Round().CurrentRoundIndex());
  ++_numOfTutorialRoundsDone;

  if (Matches()) co_yield _stage->Say(lines.Thesevoxlingseachsayaword);
  co_yield _stage->Say(lines.Listen);
  co_yield Machine().VoxlingsOnShelfReciteWords(/*onset=*/false);
  co_yield HearTheFlippers(/*onset=*/false);

  auto middleShelf = Board().GetDropTargetByShelfNumber(2);
  if (Matches()) {
    AllowDrops({NextTrigger(), middleShelf});
    co_yield LetBothBeTapped(NextTrigger());
  } else {
    co_yield ExplainTheOddWord();
    AllowDrops({middleShelf, Board().Seat()});
    _targetVoxling->SetToAcceptInput(true);
    // Runs beside the wait below, so a drag made before the hand has shown the way counts as well.
    _stage->Run(FinishLevelOneTutorialWithHelpingHandDrag(_targetVoxling, Board().Seat()), Tags::TutorialHand);
    co_yield [this] { return _targetVoxling->CurrentTarget() == Board().Seat(); };
  }

  for (auto& tag : {Tags::TutorialHand, Tags::DelayedVoxlingAttract, Tags::TutorialPrompt})
    _gameRoutineService->KillAll(tag);
  // These are the lines that the killed routines speak, as one may still be sounding. A line added
  // to TutorialPart1Interupt or FinishLevelOneTutorialWithHelpingHandDrag belongs here too.
  _stage->StopSounds({lines.Dragthiswordhere, lines.Theydoendwiththesamesounds, lines.Theydostartwiththesamesound,
                      lines.Sotheyrhyme, DragToSlimeLine(), lines.Dotheyendwiththesamesound,
                      lines.Dotheystartwiththesamesound, lines.Taponeachvoxlingtocheck});
  _touches->EndGuidance();
  co_yield 1s;
  if (Matches()) {
    co_yield Machine().VoxlingsOnTriggerReciteWords(/*onset=*/false);
    co_yield Machine().VoxlingOnDunkReciteWord(/*onset=*/false);
  }
  _touches->OfferCheckMark();
}

Routine LevelOneGameplayController::ExplainTheOddWord() {
  auto& lines = Lines();
  co_yield _stage->Say(Round().IsRhymingRound() ? lines.Dothesewordsallendwiththesamesound
                                                : lines.Dothesewordsstartwiththesamesound);
  co_yield _stage->Say(lines.No);
  _targetVoxling->PlayExpression(VoxlingExpression::Attraction);
  co_yield _stage->Say(lines.Hidoesntendwiththesamesoundasgoandtoe, lines.Vandoesntstartwiththesamesoundassayandsit);
  co_yield _stage->Say(lines.Soitdoesntrhyme, "");
}

// The hand goes back and forth until one is tapped, and then stays with the other. The child may drag at any time.
Routine LevelOneGameplayController::LetBothBeTapped(Slot targetToDropTo) {
  auto anchor = Anchor(), target = _targetVoxling;
  World().SetGameplayVoxlingsToAcceptInput(true);
  anchor->OnlyAllowTapping = true;
  Expect(InactivityState::WA0Idle);
  _stage->Run(TutorialPart1Interupt(), Tags::TutorialPrompt);

  constexpr Duration HandTime{2.0 / 3};
  bool interrupted = false, tappedBothForFirstTime = false;
  Creature pointedAt;
  // Time is added up pass by pass. The loop ends when the target reaches its slot, whether or not
  // both creatures were tapped.
  for (Duration passed{}; target->CurrentTarget() != targetToDropTo; passed += The<Frames>().Delta()) {
    bool isAnyTapped = anchor->TappedAtLeastOnce || target->TappedAtLeastOnce;
    // The exchange lets this happen on the first tap alone. The prompt routine has to end here, or
    // it would go on to speak and move the hand after the child has already started.
    if (isAnyTapped && !std::exchange(interrupted, true)) {
      _gameRoutineService->KillAll(Tags::TutorialPrompt);
      _stage->StopSounds(
          {Lines().Dotheyendwiththesamesound, Lines().Dotheystartwiththesamesound, Lines().Taponeachvoxlingtocheck});
      PointAtTheUntapped();
    }
    // The hand changes over after two thirds of a second: at 0.5s the quotient is cut to 0 and the
    // anchor has its turn, at 1s to 1 and the target has it, at 1.4s to 2 and it is the anchor's
    // again.
    auto next = static_cast<int>(passed / HandTime) % 2 == 0 ? anchor : target;
    // pointedAt keeps the last choice, so the hand is sent when the choice changes and not on each
    // pass.
    if (!isAnyTapped && std::exchange(pointedAt, next) != next) _stage->HoverHelpingHand(BellyOf(*next));

    if (anchor->TappedAtLeastOnce && target->TappedAtLeastOnce && !std::exchange(tappedBothForFirstTime, true)) {
      _stage->HideHelpingHand();
      _stage->Run(FinishLevelOneTutorialWithHelpingHandDrag(target, targetToDropTo), Tags::TutorialHand);
    }
    co_yield 0s;
  }
}

Routine LevelOneGameplayController::TutorialPart1Interupt() {
  co_yield _stage->Say(Lines().Dotheyendwiththesamesound, Lines().Dotheystartwiththesamesound);
  co_yield 1s;
  PointAtTheUntapped();
  _stage->PlaySound(Lines().Taponeachvoxlingtocheck);
}

void LevelOneGameplayController::PointAtTheUntapped() {
  // With neither tapped, the hand goes to the anchor.
  _stage->HoverHelpingHand(BellyOf(Anchor()->TappedAtLeastOnce ? *_targetVoxling : *Anchor()));
}

Routine LevelOneGameplayController::FinishLevelOneTutorialWithHelpingHandDrag(Creature voxling, Slot target) {
  auto& lines = Lines();
  // No idle prompt should talk over these lines; WA1Idle is set at the end, once the hand has been
  // sent off.
  Expect(InactivityState::None);
  co_yield 1s;
  if (Matches()) {
    co_yield _stage->Say(lines.Theydoendwiththesamesounds, lines.Theydostartwiththesamesound);
    co_yield _stage->Say(lines.Sotheyrhyme, "");
    _stage->Run(DelayedVoxlingAttract(voxling, 0.35s), Tags::DelayedVoxlingAttract);
    Lights().DelayedFlipperAttract(FlipperLeft, 1s);
    co_yield _stage->Say(lines.Dragthiswordhere);
  } else {
    // Unlike the last line of the other branch, this one isn't waited for, so the hand sets off
    // while it is spoken. The light's delay differs by kind of round, as the line does.
    _stage->PlaySound(DragToSlimeLine());
    _stage->Run(DelayedVoxlingAttract(voxling, 0.35s), Tags::DelayedVoxlingAttract);
    Lights().DelayedFlipperAttract(SlimeSeat, Round().IsRhymingRound() ? 1.75s : 2.25s);
  }
  _stage->DragHelpingHand(BellyOf(*voxling), target->Spot());
  Expect(InactivityState::WA1Idle);
}

Routine LevelOneGameplayController::DelayedVoxlingAttract(Creature voxling, Duration timeToWait) {
  co_yield timeToWait;
  voxling->PlayExpression(VoxlingExpression::Attraction);
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
