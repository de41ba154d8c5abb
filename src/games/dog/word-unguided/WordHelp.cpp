/*
 * Helps a child who answered wrongly and prompts one who does nothing. A wrong answer is counted,
 * sounded out and cleared from the boxes, after which one of three help scripts runs; the third
 * leads the child box by box. The box to fill next is shared through _scaffoldingGoalIndex and the
 * validity strategy, and _phase decides which idle prompt fits. The two Clear methods silence all
 * this once the child acts.
 */
#include "games/dog/word-unguided/WordUnguidedGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::WordUnguided {

// Wrong answers

// A first sound that is right stays in its box.
IPromise<> WordUnguidedGameplayController::PlayWaSequence() {
  auto& lines = Keys().FeedbackVoKeys;
  ScoreService->AddWrongAttempt();
  int count = ScoreService->RoundWrongAttemptsCount();
  // The count is read after the new attempt is added. Attempts 2 and 3 have help of their own; the
  // first, and the fourth onwards, get PlayWa1Sequence.
  auto help = count == 2 ? &Self::PlayWa2Sequence : count == 3 ? &Self::PlayWa3Sequence : &Self::PlayWa1Sequence;

  // Read now, because the script empties boxes later. An empty first box holds null and counts as
  // not right.
  auto first = World().Goals().GetVoxlingPlacedStates().front();
  bool isFirstRight = first && first->SoundId == SoundOfBox(0);
  // Box 0 is not listed, so a right first creature keeps its place while the other two boxes are
  // emptied.
  Step emptyTheOthers{this, &Self::ResetPlacedVoxlingsAtIndices, Boxes{1, 2}, /*returnToDefaultPlane=*/true};
  // Kept so that ClearWAVO can cancel the script when the child picks up a creature.
  _waSequence = Script({
      EachSaysItsSound(/*usePlaced=*/true),
      DogPlays(DogExpression::DropEars),
      Line(isFirstRight ? lines.NotQuiteButFirstRight : lines.DoesntSoundRight),
      Gasp(),
      isFirstRight ? emptyTheOthers : EmptyBoxes(/*returnToDefaultPlane=*/true),
      {this, help},
  });
  return _waSequence;
}

IPromise<> WordUnguidedGameplayController::PlayWa1Sequence() {
  _reporter->Feedback("DragSoundsInOrder", 1);
  return Script({
      Line(Keys().FeedbackVoKeys.Oops),
      Line(Keys().FeedbackVoKeys.TryAgain),
      {this, &Self::OnVoxlingsComeToRestNormal},
  });
}

IPromise<> WordUnguidedGameplayController::PlayWa2Sequence() {
  _reporter->Feedback("ListenThenDragSoundsInOrder", 2);
  World().SetDogDividersVisibility(true);
  return Script({
      Line(Keys().FeedbackVoKeys.ListenToSoundsOf),
      TheWord(),
      Line(EmphasizedWordKey()),
      Line(Keys().FeedbackVoKeys.DragSoundsInOrder),
      {this, &Self::Await, GameplayPhase::DragVoxling},
      Meanwhile(OnAllBoxes(GoalBoxVfxType::Pulse)),
      Meanwhile(OnAllBoxes(GoalBoxVfxType::Burst)),
      LetDrag(true),
      {this, &Self::SetIdleInteractionsAllowed, true},
  });
}

IPromise<> WordUnguidedGameplayController::PlayWa3Sequence() {
  _reporter->Feedback("DragSoundsWithHelpingHand", 3);
  // While _isForcedScaffolding is set, the drag handlers lead on to the next empty box after a
  // placement and keep the other creatures locked.
  _isForcedScaffolding = _usedScaffolding = true;
  int box = ForceFirstEmptyBox();
  // A box above 0 means that the first sound was right and stayed, so it is named and praised
  // before the next one is taught. With box 0 that step is left out.
  return Script({
      OnlyIf(box > 0, InTurn({NameTheSound(0), Line(Keys().FeedbackVoKeys.GreatJob)})),
      {this, &Self::PlayScaffoldingForSound, box},
  });
}

// Leading from box to box

int WordUnguidedGameplayController::ForceFirstEmptyBox() {
  auto placed = World().Goals().GetVoxlingPlacedStates();
  auto empty = std::ranges::find_if(placed, [](auto& voxling) { return !voxling; });
  // Placed creatures {A, null, null} give 1. Full boxes give 0, the same as an empty first box, so
  // the result alone can't tell the two apart.
  _scaffoldingGoalIndex = empty == placed.end() ? 0 : static_cast<int>(empty - placed.begin());
  ValidityStrategy->ForceScaffoldingIndex = _scaffoldingGoalIndex;
  return _scaffoldingGoalIndex;
}

auto WordUnguidedGameplayController::NameTheSound(int box) -> Step {
  return InTurn(
      {Line(SoundKey(box)), Line(KeyAt(Keys().FeedbackVoKeys.IsTheIndexSoundInFeedbackKeys, box)), TheWord()});
}

IPromise<> WordUnguidedGameplayController::PlayScaffoldingForSound(int box) {
  auto wanted = World().GetVoxlingBySound(SoundOfBox(box));
  World().Voxlings().SetAllDraggablesEnabled(false);
  World().Goals().StopAllVfx();
  // The first step waits for the last greeting, so that the narrator doesn't talk over the
  // creature. It reads the member through a lambda, when the step runs. Dragging was switched off
  // above and comes back near the end, for the wanted creature alone.
  return Script({
      {this, [this] { return _scaffoldingVoxlingPhonemePlayed; }},
      {this, [this, wanted] { World().HoverHelpingHandOnVoxling(wanted, /*loop=*/true); }},
      NameTheSound(box),
      Says(wanted, VoxlingExpression::PhonemeJump),
      Meanwhile(Effect({box}, GoalBoxVfxType::Pulse)),
      {this, &Self::ShowTheWay, wanted, box},
      {this, &Self::Await, GameplayPhase::WA3},
      {this, &Self::LetDragOnly, wanted},
      {this, [this] { World().SetIsCardClickable(true); }},
  });
}

void WordUnguidedGameplayController::Guide(const Creature& voxling) {
  // Sets the phase again, since the handlers may have moved it to DragVoxling before they call
  // this.
  _phase = GameplayPhase::WA3;
  ShowTheWay(voxling, _scaffoldingGoalIndex);
}

// Idleness

auto WordUnguidedGameplayController::IdlePrompt() -> Steps {
  auto& lines = Keys().InstructionVoKeys;
  // Phases without a case give no steps, so nothing is prompted in them.
  switch (_phase) {
    case GameplayPhase::DragBone:
      return {Line(lines.FeedBonePrompt)};
    case GameplayPhase::DragVoxling:
      return {Meanwhile(Beckon(/*onlyUnplaced=*/false)), Line(Keys().FeedbackVoKeys.DragSoundsInOrder), TheWord()};
    case GameplayPhase::Submit:
      return {Meanwhile(Beckon(/*onlyUnplaced=*/false)),
              {this, [this] { World().Dog().PlayButtonAttractVfx(/*toPlay=*/true, /*stayLooping=*/true); }},
              Line(lines.IfThinkTheseSounds),
              Line(lines.MakeTheWord),
              TheWord(),
              Line(lines.TapCheckmark)};
    case GameplayPhase::WA3:
      return {Line(lines.DragToBox)};
    default:
      return {};
  }
}

void WordUnguidedGameplayController::ClearInactivityVO() {
  auto& lines = Keys().InstructionVoKeys;
  CancelIdlePrompt();
  // Names the lines that IdlePrompt can say, so a line added there belongs here too.
  _narrator->Hush({lines.FeedBonePrompt, Keys().FeedbackVoKeys.DragSoundsInOrder, lines.IfThinkTheseSounds,
                   lines.MakeTheWord, lines.TapCheckmark, lines.DragToBox, WordKey()});
  // Ends the looping effect that the Submit prompt starts.
  World().Dog().PlayButtonAttractVfx(/*toPlay=*/false, /*stayLooping=*/false);
}

void WordUnguidedGameplayController::ClearWAVO() {
  // The member is emptied before the cancel, so a second call finds nothing to stop.
  if (auto help = std::exchange(_waSequence, nullptr)) help->RequestCancel();
  _narrator->Hush({Keys().InstructionVoKeys.DragSoundsInOrder, WordKey()});
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::WordUnguided
