/*
 * Runs the rounds of the word level from the feeding of the dog to the card or the help after a
 * mistake. Most stages are scripts of steps, and their order decides when the child may act. The
 * turn holds the phase and the lines tied to it, the touches do the dragging and know whether the
 * child is guided, and the boxes send creatures home. A mistake empties boxes and picks one of
 * three kinds of help; the third guides the child until PrepareTurn resets it for the next round.
 */
#include "games/dog/word-unguided/WordUnguidedGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::WordUnguided {

IPromise<> WordUnguidedGameplayController::PlayLevelIntroSequence() {
  auto& lines = Keys().InstructionVoKeys;
  // The two lines are passed along to be said while the dog and the bones arrive, not after.
  return BringDogAndBones(/*meanwhile=*/{Line(lines.ThisTimePutAll), Line(lines.ReadyQuestion)});
}

// Feeding the dog

IPromise<> WordUnguidedGameplayController::ResetForRound() {
  // The base's reset is wrapped in a lambda to make a qualified call; a pointer to a virtual
  // method would lead back into this override. The round is prepared before the turn, whose lines
  // include the word, and its start is reported last.
  return Script({
      {this, [this] { return GameplayController::ResetForRound(); }},
      {this, &Self::PrepareRound},
      {this, &Self::PrepareTurn},
      {this, &Self::ReportRoundStart, GameRoundType::Gameplay},
  });
}

void WordUnguidedGameplayController::PrepareTurn() {
  auto& lines = Keys().InstructionVoKeys;
  // These are the lines IdlePrompt can say, so a new prompt has to be added here too. The list is
  // built anew each round because it includes the key of the word.
  _turn->Lines = {lines.FeedBonePrompt,
                  Keys().FeedbackVoKeys.DragSoundsInOrder,
                  lines.IfThinkTheseSounds,
                  lines.MakeTheWord,
                  lines.TapCheckmark,
                  lines.DragToBox,
                  WordKey()};
  _touches->IsGuided = false;
  // No box has index -1, while 0 would force the first one.
  ValidityStrategy->ForceScaffoldingIndex = -1;
}

IPromise<> WordUnguidedGameplayController::PlayRoundIntroSequence() {
  // The bones are unlocked last, after the turn has been told to wait for one.
  return Script({
      DogPlays(DogExpression::ReleaseJaw),
      {_turn, &Turn::Await, GameplayPhase::DragBone},
      {this, [this] { World().Bones().SetAllDraggablesEnabled(true); }},
  });
}

void WordUnguidedGameplayController::OnBoneMissed(const Bone& bone, bool) {
  // Both steps wait until the bone has been thrown back, so it can't be grabbed in flight and the
  // idle time counts from its landing.
  _touches->ThrowBack(bone)->Then(this, [this] {
    _turn->RestartTimer();
    World().Bones().SetAllDraggablesEnabled(true);
  });
}

// The question

IPromise<> WordUnguidedGameplayController::PlayQuestionSequence() {
  World().SetCardState(CardState::SpriteVisible);
  World().GenerateVoxlings(_playerDataService->CurrentOptions(), /*closeToEachOther=*/false);
  // Locked while they walk; the script that follows their arrival starts by letting the child drag
  // them.
  World().Voxlings().SetAllDraggablesEnabled(false);
  return World().WalkVoxlingsToRestPositions(/*shouldLineUp=*/false)->Chain(this, &Self::OnVoxlingsComeToRestNormal);
}

// A child who begins meanwhile stops the line that is playing, and with it the rest.
IPromise<> WordUnguidedGameplayController::OnVoxlingsComeToRestNormal() {
  // Dragging opens before the line is spoken, so a quick child need not wait. The turn is handed
  // over last, which means that a script stopped early leaves the phase as it was;
  // OnVoxlingPressed makes up for that.
  return Script({
      LetDragAll(),
      AllowIdleInteractions(true),
      Meanwhile(OnAllBoxes(GoalBoxVfxType::Pulse)),
      Line(Keys().InstructionVoKeys.DragSoundsInOrder),
      TheWord(),
      Beckon(),
      OnAllBoxes(GoalBoxVfxType::Burst),
      {_turn, &Turn::Await, GameplayPhase::DragVoxling},
  });
}

// The child's turn

void WordUnguidedGameplayController::OnVoxlingPressed(const Creature& voxling) {
  // The touch may stop the question before that has handed the turn over.
  if (_turn->Phase() == GameplayPhase::None) _turn->SetPhase(GameplayPhase::DragVoxling);
  // Comes after the check for None, so that in a guided turn WA3 wins over DragVoxling.
  if (_touches->IsGuided) _turn->SetPhase(GameplayPhase::WA3);
  // PlayScaffoldingForSound waits for this promise, so the next explanation starts a second after
  // the greeting at the earliest.
  _scaffoldingVoxlingPhonemePlayed = _touches->Greet(voxling)->Chain(Wait(1s));
}

// What is still said of the last mistake ends.
void WordUnguidedGameplayController::OnVoxlingPickedUp(const Creature&) {
  // The exchange empties the member first, so a later pick-up has nothing left to cancel.
  if (auto help = std::exchange(_waSequence, nullptr)) help->RequestCancel();
  // The first help script ends by asking the question again, so its line and the word are silenced
  // as well.
  _narrator->Hush({Keys().InstructionVoKeys.DragSoundsInOrder, WordKey()});
}

void WordUnguidedGameplayController::OnVoxlingPlaced(const Creature&, int box) {
  World().Goals().StopVfx(GoalBoxVfxType::Burst);
  World().Goals().PlayVfx({box}, GoalBoxVfxType::Burst);
  // Three ways on from here: a full answer waits for submitting, a guided turn moves to the next
  // empty box, and a free turn waits for another creature.
  if (ValidityStrategy->AreVoxlingsReadyForSubmission()) {
    // In a guided turn the finished answer is locked, so it can't be taken apart before it is
    // submitted.
    if (_touches->IsGuided) World().Voxlings().SetAllDraggablesEnabled(false);
    _turn->Await(GameplayPhase::Submit);
  } else if (_touches->IsGuided) {
    // With boxes 0 and 1 filled, this goes on with box 2.
    Watched(PlayScaffoldingForSound(ForceFirstEmptyBox()));
  } else {
    _turn->Await(GameplayPhase::DragVoxling);
  }
}

auto WordUnguidedGameplayController::IdlePrompt() -> Steps {
  auto& lines = Keys().InstructionVoKeys;
  // The phase alone picks the prompt. In phases without a case, such as None, the empty list
  // leaves the child undisturbed.
  switch (_turn->Phase()) {
    case GameplayPhase::DragBone:
      return {Line(lines.FeedBonePrompt)};
    case GameplayPhase::DragVoxling:
      return {Meanwhile(Beckon(/*onlyUnplaced=*/false)), Line(Keys().FeedbackVoKeys.DragSoundsInOrder), TheWord()};
    case GameplayPhase::Submit:
      // The creatures beckon while the lines run, and the button's effect keeps looping after its
      // step is done.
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

// The right answer

IPromise<> WordUnguidedGameplayController::PlayCaSequence() {
  // The second help script shows the dividers, so a right answer after it has to hide them.
  World().SetDogDividersVisibility(false);
  ScoreService->AddAnswered();
  // Made as a step and not called here, so CompleteCaSequence decides when the card is earned. The
  // empty InTurn beside it means that nothing extra is played in the other case.
  Step earnCard{this, [this] { return World().EarnCard(); }};
  return Script({
      EachSaysItsSound(/*usePlaced=*/true),
      Wait(0.75s),
      BlendTheWord(),
      {this, &Self::CompleteCaSequence, earnCard, /*afterLosingIt=*/InTurn({})},
  });
}

IPromise<> WordUnguidedGameplayController::PlayRoundOutroSequence() {
  ReportRoundEnd();
  // Idle interactions come back only after the round's data has been gathered.
  return ScoreService->PopulateEndActivityRoundData()->Then(&World(), &IGameWorldController::SetIdleInteractionsAllowed,
                                                            true);
}

// Wrong ones

// A first sound that is right stays in its box.
IPromise<> WordUnguidedGameplayController::PlayWaSequence() {
  auto& lines = Keys().FeedbackVoKeys;
  ScoreService->AddWrongAttempt();
  int count = ScoreService->RoundWrongAttemptsCount();
  // Mistakes 1, 2 and 3 get the help of their number; from the fourth on it is PlayWa1Sequence
  // again.
  auto help = count == 2 ? &Self::PlayWa2Sequence : count == 3 ? &Self::PlayWa3Sequence : &Self::PlayWa1Sequence;

  // Looked up before the script runs, since its later steps empty the boxes. The null test covers
  // a first box with nothing in it.
  auto first = World().Goals().GetVoxlingPlacedStates().front();
  bool isFirstRight = first && first->SoundId == SoundOfBox(0);
  // Lists the second and third box only, so it is right just for the case in which the first
  // creature may stay.
  Step emptyTheOthers{_boxes, &AnswerBoxes::SendHome, Boxes{1, 2}, /*isReported=*/false};
  // Stored so that picking up a creature can cancel it. The help is the last step and so finds the
  // wrong creatures already sent home.
  _waSequence = Script({
      EachSaysItsSound(/*usePlaced=*/true),
      DogPlays(DogExpression::DropEars),
      Line(isFirstRight ? lines.NotQuiteButFirstRight : lines.DoesntSoundRight),
      Gasp(),
      isFirstRight ? emptyTheOthers : SendAllHome(),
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
  // The word is said twice, plainly and then with emphasis, before the turn is handed over.
  // Dragging opens near the end, so unlike the first question this one is heard out.
  return Script({
      Line(Keys().FeedbackVoKeys.ListenToSoundsOf),
      TheWord(),
      Line(EmphasizedWordKey()),
      Line(Keys().FeedbackVoKeys.DragSoundsInOrder),
      {_turn, &Turn::Await, GameplayPhase::DragVoxling},
      Meanwhile(OnAllBoxes(GoalBoxVfxType::Pulse)),
      Meanwhile(OnAllBoxes(GoalBoxVfxType::Burst)),
      LetDragAll(),
      AllowIdleInteractions(true),
  });
}

IPromise<> WordUnguidedGameplayController::PlayWa3Sequence() {
  _reporter->Feedback("DragSoundsWithHelpingHand", 3);
  // Stays set until the next PrepareTurn, so later placements in this round lead on from box to
  // box.
  _touches->IsGuided = true;
  int box = ForceFirstEmptyBox();
  // If the first sound was kept, box is 1, and sound 0 is named and praised before box 1 is
  // taught. If all went home, box is 0 and the praise is skipped.
  return Script({
      OnlyIf(box > 0, InTurn({NameTheSound(0), Line(Keys().FeedbackVoKeys.GreatJob)})),
      {this, &Self::PlayScaffoldingForSound, box},
  });
}

// Leading from box to box

int WordUnguidedGameplayController::ForceFirstEmptyBox() {
  auto placed = World().Goals().GetVoxlingPlacedStates();
  auto empty = std::ranges::find_if(placed, [](auto& voxling) { return !voxling; });
  // The distance from the start is the index: {A, B, null} gives 2. With no empty box it falls
  // back to 0.
  int box = empty == placed.end() ? 0 : static_cast<int>(empty - placed.begin());
  // Stores the index for the validity strategy and returns it in one go, so the forced box and the
  // taught box can't differ.
  return ValidityStrategy->ForceScaffoldingIndex = box;
}

auto WordUnguidedGameplayController::NameTheSound(int box) -> Step {
  // For box 1 this says the sound of box 1, the phrase kept for index 1, and then the word.
  return InTurn(
      {Line(SoundKey(box)), Line(KeyAt(Keys().FeedbackVoKeys.IsTheIndexSoundInFeedbackKeys, box)), TheWord()});
}

IPromise<> WordUnguidedGameplayController::PlayScaffoldingForSound(int box) {
  auto wanted = World().GetVoxlingBySound(SoundOfBox(box));
  World().Voxlings().SetAllDraggablesEnabled(false);
  World().Goals().StopAllVfx();
  // The hand hovers over the creature while its sound is named, then the creature says it and the
  // way to the box is shown. Only then is the turn handed over and that one creature unlocked;
  // unlocking sooner would let the child drag into the explanation.
  return Script({
      {this, [this] { return _scaffoldingVoxlingPhonemePlayed; }},
      {this, [this, wanted] { World().HoverHelpingHandOnVoxling(wanted, /*loop=*/true); }},
      NameTheSound(box),
      Says(wanted, VoxlingExpression::PhonemeJump),
      Meanwhile(Effect({box}, GoalBoxVfxType::Pulse)),
      {_touches, &Touches::ShowTheWay, wanted},
      {_turn, &Turn::Await, GameplayPhase::WA3},
      LetDragOnly(wanted),
      {this, [this] { World().SetIsCardClickable(true); }},
  });
}

// The level's end

IPromise<> WordUnguidedGameplayController::PlayLevelOutroSequence(bool isSuccess) {
  World().SetIdleInteractionsAllowed(false);
  // The celebration is filled only after a success, but the end area is shown either way.
  if (isSuccess) World().PopulateCelebrationSequence();
  World().ShowLevelEndArea();
  EndGameAfterFiveSeconds();
  // Resolved at once, so a caller that waits for the outro does not wait for the timed end of the
  // game.
  return Promise<>::Resolved();
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::WordUnguided
