/*
 * Holds the spoken and animated sequences of the level: the tutorial, the right answer, the wrong
 * one and the end. Each is a list of steps that Script plays in order and whose promise the caller
 * waits for; Together joins steps that run side by side. Arguments such as the target's keys are
 * fixed when the list is built, whereas the body of a lambda reads the state when its turn comes.
 * The scripts also set the strategy's flags, which the input handlers read to decide what a touch
 * may do.
 */
#include "games/dog/single-guided/PracticeGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided {

constexpr float FillingJumpHeight = 0.04f;

// The tutorial

IPromise<> PracticeGameplayController::OnVoxlingsComeToRestTutorial() {
  auto& tutorial = Keys().TutorialVoKeys;
  auto& instructions = Keys().InstructionVoKeys;
  auto wanted = TargetVoxling();
  // Held as a step so that nothing moves until the script gets there. Target 0 shuffles with
  // forward true and target 1 with false; for target 2 the step is not used and the creatures
  // beckon instead.
  Step shuffle{this, [this] { return World().Voxlings().ShuffleOrder(/*forward=*/Target() == 0); }};
  // The order guards the child's turn. PlayTapTour forbids drags, and they are allowed again only
  // after the sound has been found and the line about the box said. Then the hand shows the way,
  // the wanted creature alone is opened, and AwaitDrag comes last.
  return Script({
      OnlyIf(Target() > 0, Together({OnTarget(GoalBoxVfxType::Burst), Line(instructions.RoundInstructions)})),
      OnlyIf(Target() > 0, Line(instructions.ListenCarefully)),
      {this, &Self::SetIdleInteractionsAllowed, false},
      Line(Format(tutorial.TheSoundsInWordFormat, Word())),
      EachSaysItsSound(/*usePlaced=*/false),
      Line(tutorial.SoundsAreMixed),
      Target() <= 1 ? shuffle : Beckon(/*onlyUnplaced=*/false),
      Line(Format(ForTarget(tutorial.CanFindIndexSoundInWordFormats), Word())),
      Line(Keys().FeedbackVoKeys.Listen),
      Line(SegmentedWordKey()),
      Line(Format(ForTarget(tutorial.IndexSoundInWordIsFormats), Word())),
      OnTarget(GoalBoxVfxType::Pulse),
      Meanwhile(Beckon()),
      Line(TapToFindKey()),
      {this, &Self::PlayTapTour},
      Line(Format(tutorial.FoundIt, Word())),
      Says(wanted, VoxlingExpression::Attraction),
      Line(ForTarget(tutorial.ToTheIndexBoxKeys)),
      {this, [this] { _tutorialStrategy->AreVoxlingDragsAllowed = true; }},
      {this, &Self::ShowTheWay, wanted, Target()},
      {this, &Self::LetDragOnly, wanted},
      {this, &Self::AwaitDrag},
  });
}

// The hand points at each creature that the child has not heard yet. The others only say their sound when they are
// tapped, but for the one that is looked for: wherever the hand is, that ends the tour.
IPromise<> PracticeGameplayController::PlayTapTour() {
  Hand().Hide();
  // Without this, creatures heard in an earlier tutorial would be skipped.
  _heardOnTour.clear();
  _tutorialStrategy->AreVoxlingDragsAllowed = false;
  // The check runs when the stop is reached, not when the list is built, so taps out of turn
  // count. With stops A, B and C and C wanted, a tap on C at the first stop resolves that stop,
  // and those of B and C then pass at once.
  auto visit = [this](const Creature& voxling) -> IPromise<> {
    if (_heardOnTour.contains(voxling.Get()) || _heardOnTour.contains(TargetVoxling().Get()))
      return Promise<>::Resolved();
    World().Voxlings().SetAllDraggablesEnabled(true);
    _tourStop = voxling;
    World().HoverHelpingHandOnVoxling(voxling, /*loop=*/true);
    Await(GameplayPhase::TapVoxlings);
    return WaitUntilTutorialVoxlingIsClicked();
  };
  Steps tour;
  for (auto& voxling : World().Voxlings().GetUnplacedVoxlings()) tour.push_back({this, visit, voxling});
  // Reached after an early end too, because skipped stops resolve and do not fail.
  tour.push_back({this, [this] { _inactivityService->CancelTimer(); }});
  return Script(tour);
}

// OnVoxlingPressed resolves this promise and empties the member. A filled member is also how the
// input handlers know that the tour is waiting for a tap.
IPromise<> PracticeGameplayController::WaitUntilTutorialVoxlingIsClicked() {
  _tutorialVoxlingClickPromise = Make<Promise<>>();
  return _tutorialVoxlingClickPromise;
}

// The right answer

IPromise<> PracticeGameplayController::PlayCaSequence() {
  // Counted first, so that the question below whether the level is passed comes after this answer.
  ScoreService->AddAnswered();
  bool hasNextRound = _playerDataService->DoesNextRoundExist();
  bool shouldContinue = hasNextRound && !ScoreService->HasPlayerPassedLevel();
  Step earnCard{this, [this, shouldContinue] { return _tutorialStrategy->PlayPerfectCaSequence(shouldContinue); }};
  // The other boxes are filled first, because the next step lets the placed creatures say the
  // word's sounds.
  return Script({
      {this, &Self::FillOtherBoxes},
      EachSaysItsSound(/*usePlaced=*/true),
      {this, [this] { World().SetDogDividersVisibility(false); }},
      Wait(0.75s),
      BlendTheWord(),
      {this, &Self::CompleteCaSequence, earnCard, OnlyIf(hasNextRound, Line(Keys().FeedbackVoKeys.TryAnother))},
  });
}

// Each takes the first free box of its sound. If their ways would cross, they jump one after the other.
IPromise<> PracticeGameplayController::FillOtherBoxes() {
  // A working copy of who sits where. Each creature given a box is entered at once, so a second
  // one with the same sound goes on to the next. For sounds 5, 7, 5 with box 0 filled, the other
  // creature of sound 5 passes boxes 0 and 1 and takes box 2.
  auto seats = World().Goals().GetVoxlingPlacedStates();
  Boxes boxes;
  for (auto& voxling : World().Voxlings().GetUnplacedVoxlings()) {
    // The search has no bound of its own: each unplaced creature must have a free box of its
    // sound.
    int box = 0;
    while (seats.at(box) || SoundOfBox(box) != voxling->SoundId) ++box;
    seats[box] = voxling;
    boxes.push_back(box);
  }
  // Must be asked before sorting. Creatures standing in the order of boxes 2, 1 would cross, so
  // they jump in turn, box 1 first; in the order 1, 2 they jump together.
  bool waysCross = !std::ranges::is_sorted(boxes);
  std::ranges::sort(boxes);

  Steps jumps;
  for (int box : boxes) jumps.push_back({this, &Self::JumpIntoBox, seats[box], box});
  return waysCross ? Script(jumps) : Together(jumps)();
}

IPromise<> PracticeGameplayController::JumpIntoBox(const Creature& voxling, int box) {
  auto placement = World().Goals().TryPlaceVoxlingAtGoal(voxling, box, FillingJumpHeight, /*forceRemove=*/false);
  Seat(voxling, box);
  // The creature is seated without waiting for the landing; the caller waits for it through this
  // promise.
  return placement.Landing;
}

IPromise<> PracticeGameplayController::PlayRoundOutroSequence() {
  SetIdleInteractionsAllowed(false);
  ReportRoundEnd();
  // The round's data is filled in after the outro has played.
  return _tutorialStrategy->PlayRoundOutroSequence()->Chain(
      this, [this] { return ScoreService->PopulateEndActivityRoundData(); });
}

// A wrong one

IPromise<> PracticeGameplayController::PlayWaSequence() {
  // Added before the limit is checked, so that the present mistake is part of the count.
  ScoreService->AddWrongAttempt();
  auto placed = World().Goals().GetVoxlingPlacedStates().at(Target());
  if (!placed) return Promise<>::Failed(Exception("Cannot playWA sequence when no voxling is placed."));

  bool needsHand = ScoreService->AreTooManyWrongAttempts();
  _reporter->Feedback(needsHand ? "DragSoundWithHelpingHand" : "ListenThenDragSound", needsHand ? 2 : 1);
  // From now on the input handlers show the way again after a tap or a miss, and lock the creature
  // once it is placed.
  if (needsHand) _tutorialStrategy->SetIsHelpingOnWA(true);
  return Script({
      Says(placed, VoxlingExpression::PhonemeJump),
      DogPlays(DogExpression::DropEars),
      Gasp(),
      needsHand ? ShowTheAnswer(placed) : ExplainMistake(placed),
      {this, &Self::AwaitDrag},
  });
}

auto PracticeGameplayController::ExplainMistake(const Creature& placed) -> Step {
  auto& lines = Keys().FeedbackVoKeys;
  // The box where the wrong sound belongs, not the one being asked for. If the first sound is
  // wanted and the child placed the last of three, this is 2 and picks the third key, while the
  // lines for the target use the first.
  int itsBox = ValidityStrategy->GetCorrectIndexForOption(placed->SoundId);
  // The boxes are emptied before the child is asked again, and dragging opens in the last step, so
  // the explanation cannot be interrupted by a drag.
  return InTurn({
      Line(lines.Oops),
      Says(placed, VoxlingExpression::PhonemeJump),
      Line(KeyAt(lines.IsTheIndexSoundInWordFeedbackKeys, itsBox)),
      Sigh(placed),
      EmptyBoxes(/*returnToDefaultPlane=*/true),
      OnTarget(GoalBoxVfxType::Pulse),
      Line(ForTarget(lines.ListenToIndexSoundKeys)),
      Line(EmphasizedWordKey()),
      Meanwhile(Beckon()),
      Line(ForTarget(lines.DragIndexSoundKeys)),
      Line(EmphasizedWordKey()),
      Line(lines.ToTheBox),
      OnTarget(GoalBoxVfxType::Burst),
      LetDrag(true),
  });
}

// Differs from ExplainMistake in that the child does not choose again: the wanted creature shows
// itself, the hand leads the way and no other creature is opened.
auto PracticeGameplayController::ShowTheAnswer(const Creature& placed) -> Step {
  auto& lines = Keys().FeedbackVoKeys;
  auto wanted = TargetVoxling();
  return InTurn({
      Line(lines.UhOhThatsNotRight),
      Sigh(placed),
      EmptyBoxes(/*returnToDefaultPlane=*/true),
      OnTarget(GoalBoxVfxType::Pulse),
      Line(lines.Listen),
      Line(SegmentedWordKey()),
      Line(SoundKey(Target())),
      Line(ForTarget(lines.IsTheIndexSoundInWordPromptKeys)),
      Says(wanted, VoxlingExpression::Attraction),
      {this, [this] { _usedScaffolding = true; }},
      {this, &Self::ShowTheWay, wanted, Target()},
      {this, &Self::LetDragOnly, wanted},
      Line(Keys().InstructionVoKeys.DragToBox),
  });
}

auto PracticeGameplayController::Sigh(const Creature& voxling) -> Step {
  // The lambda holds its own copy of the handle, as the step runs after this method has returned.
  return Together({Line(Settings->VoxlingVoKeys.EmoteOh),
                   {this, [voxling] { return voxling->PlayExpression(VoxlingExpression::Disappointed); }}});
}

// The level's end

IPromise<> PracticeGameplayController::PlayLevelOutroSequence(bool isSuccess) {
  auto& lines = Keys().LevelOutroVoKeys;
  SetIdleInteractionsAllowed(false);
  // Shared by both endings, at different points: after the celebration when won, after the first
  // two lines when lost.
  Step showBoard{this, [this] { World().ShowLevelEndArea(); }};
  auto won = InTurn({
      {this, [this] { return World().PopulateCelebrationSequence(); }},
      showBoard,
      Line(lines.YouDidIt),
      Line(lines.FilledAllCards),
      Line(lines.WonGame),
      Line(lines.WayToGo),
  });
  // Both lists are built whatever the result, and one is played. The score is therefore read at
  // the start of the outro and not when its line is due.
  auto lost = InTurn({
      Line(lines.OutOfBones),
      Line(lines.HowYouDid),
      showBoard,
      Line(Format(lines.EarnedCountCardsFormat, ScoreService->LevelScore())),
      Line(lines.GoodTry),
      Line(lines.KeepPracticing),
  });
  return Script({isSuccess ? won : lost, {this, &Self::EndGameAfterFiveSeconds}});
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided
