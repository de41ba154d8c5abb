/*
 * Directs a practice level in which the child feeds the dog a bone, then drags the creature with
 * the asked sound into its box. Most sequences are built as scripts of steps and give back a
 * promise for their end. ResetForRound prepares the strategy, target and lines that the intro, the
 * question and the answers then use. The phase held by _turn ties it together: the Await methods
 * set it, touches react to it, and IdlePrompt picks its hints by it. A wrong answer leads back to
 * AwaitDrag, while a right one fills the remaining boxes and earns the card.
 */
#include "games/dog/single-guided/PracticeGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided {

constexpr float FillingJumpHeight = 0.04f;

void PracticeGameplayController::Describe(Description<PracticeGameplayController>& d) {
  d.Bases<GameplayController>().Mark(Injects<&Self::_tutorialStrategyResolver, &Self::_tour>());
}

IPromise<> PracticeGameplayController::PlayLevelIntroSequence() { return BringDogAndBones(/*meanwhile=*/{}); }

// A round

IPromise<> PracticeGameplayController::ResetForRound() {
  // The order matters: SetupGoalIndex checks the target before PrepareTurn chooses lines by it,
  // and the start is reported once all is ready.
  return Script({
      {this, [this] { return GameplayController::ResetForRound(); }},
      {this, &Self::ChooseStrategy},
      {this, &Self::PrepareRound},
      Wait(0.5s),
      {this, &Self::SetupGoalIndex},
      {this, &Self::PrepareTurn},
      {this, [this] { ReportRoundStart(IsTutorialRound() ? GameRoundType::Tutorial : GameRoundType::Gameplay); }},
  });
}

void PracticeGameplayController::ChooseStrategy() {
  _tutorialStrategy = _tutorialStrategyResolver->GetStrategy(_playerDataService->CurrentWordTutorialType());
  // The strategy is looked up anew for each round and may be a different one, so it is given the
  // settings each time.
  _tutorialStrategy->Settings = Settings.As<SingleGuidedGameplaySettings>();
}

void PracticeGameplayController::SetupGoalIndex() {
  // The target must lie within both the boxes and the word's sounds. For a word of two sounds, 0
  // and 1 can pass and 2 throws. The size is narrowed to int so that the comparison stays signed.
  if (Target() < 0 || Target() >= std::min<int>(BoxCount, _playerDataService->CurrentAnswer().size()))
    throw OutOfRangeException(Format("The word \"{0}\" has no sound at the position {1}.", Word(), Target()));
  ValidityStrategy->ForceScaffoldingIndex = Target();
}

void PracticeGameplayController::PrepareTurn() {
  auto& keys = Keys();
  auto& lines = keys.InstructionVoKeys;
  // Remembered for the round, since the intro, the idle prompt and a missed bone all speak this
  // line, and the last may have to stop it by its key.
  _currentRoundFeedDogVoKey = _playerDataService->CurrentRoundIndex() < 1 ? lines.RoundSetup1 : lines.RoundSetup2;
  // The keys are built by the same helpers as the spoken lines, so that both come out equal.
  // Change a helper rather than a single use.
  _turn->Lines = {_currentRoundFeedDogVoKey,
                  lines.FeedBonePrompt1,
                  lines.FeedBonePrompt2,
                  TapToFindKey(),
                  ForTarget(keys.FeedbackVoKeys.DragIndexSoundKeys),
                  ForTarget(keys.TutorialVoKeys.ToTheIndexBoxKeys),
                  Format(keys.VoxlingVoKeys.PhonemeFormat, SoundOfBox(Target())),
                  WordKey(),
                  ForTarget(lines.SubmitButtonInactivityStartIndex),
                  lines.SubmitButtonInactivityEnd,
                  keys.TutorialVoKeys.ThatsRight};
  _touches->TellsBoxesApart = false;
  // A tutorial starts guided, with its creatures fixed until the narrator has led up to the drag.
  // Other rounds start free, and PlayWaSequence may turn guidance on later.
  _touches->IsGuided = _touches->AreVoxlingsFixed = IsTutorialRound();
}

// Feeding the dog

// The round goes on when a bone reaches the mouth. The child is told so in the first round, and in every second one.
IPromise<> PracticeGameplayController::PlayRoundIntroSequence() {
  // The index starts at 0, so the line is heard in rounds 0, 1, 3 and 5, and left out in 2 and 4.
  int round = _playerDataService->CurrentRoundIndex();
  _roundIntroRandomBone = World().Bones().GetTopIdleBone();
  return Script({
      OnlyIf(round == 0 || round % 2 == 1, Line(_currentRoundFeedDogVoKey)),
      DogPlays(DogExpression::ReleaseJaw),
      {this, &Self::PlayIntroHelpingHandSequence},
      {this, [this] { World().Bones().SetAllDraggablesEnabled(true); }},
      {_turn, &Turn::Await, GameplayPhase::DragBone},
  });
}

void PracticeGameplayController::PlayIntroHelpingHandSequence() {
  // Reads the bone from the field because this also runs as a script step, which passes no
  // argument. It gives nothing to wait for, so the script goes on at once.
  World().HelpMoveBoneToMouth(_roundIntroRandomBone, /*alsoMoveBone=*/false);
}

void PracticeGameplayController::OnBonePressed(const Bone& bone) {
  _roundIntroRandomBone = bone;
  PlayIntroHelpingHandSequence();
}

void PracticeGameplayController::OnBoneTapped(const Bone&) { World().Bones().SetAllDraggablesEnabled(true); }

void PracticeGameplayController::OnBoneMissed(const Bone& bone, bool isLost) {
  // What follows a miss waits until the bone is back on the pile, while the turn's timer restarts
  // right away.
  _touches->ThrowBack(bone)->Chain(this, &Self::OnBoneReturnedToPile, isLost);
  _turn->RestartTimer();
}

IPromise<> PracticeGameplayController::OnBoneReturnedToPile(bool isLost) {
  auto& lines = Keys().InstructionVoKeys;
  // A lost bone does not count as a wrong feeding. The count comes before the check, so this very
  // miss can be the one too many.
  if (!isLost) ScoreService->AddWrongBoneFeed();
  if (!ScoreService->AreTooManyWrongBoneFeeds()) {
    // Below the limit the child may try again while the line is still spoken. Past it, the bones
    // are freed only after both longer prompts.
    World().Bones().SetAllDraggablesEnabled(true);
    return Script({
        Line(_currentRoundFeedDogVoKey),
        {this, [this] { _roundIntroRandomBone = World().Bones().GetTopIdleBone(); }},
        {this, &Self::PlayIntroHelpingHandSequence},
    });
  }

  // The round's line may still be sounding from the intro or an earlier miss, and would run into
  // the prompts below.
  _narrator->Stop(_currentRoundFeedDogVoKey);
  return Script({
      Line(lines.FeedBonePrompt1),
      Line(lines.FeedBonePrompt2),
      {this, [this] { World().Bones().SetAllDraggablesEnabled(true); }},
      {this, &Self::PlayIntroHelpingHandSequence},
  });
}

// The question

IPromise<> PracticeGameplayController::PlayQuestionSequence() {
  World().SetCardState(CardState::SpriteVisible);
  // A tutorial brings just the sounds of the answer, other rounds the options set for the word.
  _tutorialStrategy->GenerateVoxlings(IsTutorialRound() ? _playerDataService->CurrentAnswer()
                                                        : _playerDataService->CurrentOptions());
  // Nothing can be dragged during the question. LetDragAll or LetDragOnly opens it near the end of
  // the scripts below.
  World().Voxlings().SetAllDraggablesEnabled(false);
  World().SetDogDividersVisibility(true);
  if (IsTutorialRound()) {
    World().ScoreBoard().SetIsTutorial(true);
    World().ScoreBoard().ResetFirstSlot();
  }
  return Script({
      {this, [this] { return _tutorialStrategy->WalkVoxlingsToRestPositions(); }},
      {this, IsTutorialRound() ? &Self::OnVoxlingsComeToRestTutorial : &Self::OnVoxlingsComeToRestNormal},
  });
}

IPromise<> PracticeGameplayController::OnVoxlingsComeToRestNormal() {
  auto& lines = Keys().InstructionVoKeys;
  // Dragging opens before the last line, so a quick child can act while it is spoken. The touch
  // handlers then hush that line and take over the turn.
  return Script({
      Together({Line(ForTarget(lines.IndexSoundInWordQuestion)), OnTarget(GoalBoxVfxType::Pulse)}),
      TheWord(),
      Meanwhile(Beckon()),
      Meanwhile(OnTarget(GoalBoxVfxType::Burst)),
      LetDragAll(),
      Line(lines.DragToBox),
      {this, &Self::AwaitDrag},
  });
}

IPromise<> PracticeGameplayController::OnVoxlingsComeToRestTutorial() {
  auto& tutorial = Keys().TutorialVoKeys;
  auto& instructions = Keys().InstructionVoKeys;
  auto wanted = TargetVoxling();
  // For target 0 the creatures shuffle forward, for target 1 backward. From target 2 on they
  // beckon instead, and this step goes unused.
  Step shuffle{this, [this] { return World().Voxlings().ShuffleOrder(/*forward=*/Target() == 0); }};
  // For target 0 the two opening lines are left out. Idle interactions stay off until AwaitDrag
  // allows them again. The creatures are released only after the tap tour, just before the way is
  // shown, and then only the wanted one can be dragged.
  return Script({
      OnlyIf(Target() > 0, Together({OnTarget(GoalBoxVfxType::Burst), Line(instructions.RoundInstructions)})),
      OnlyIf(Target() > 0, Line(instructions.ListenCarefully)),
      AllowIdleInteractions(false),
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
      {this, [this] { return _tour->Play(TargetVoxling()); }},
      Line(Format(tutorial.FoundIt, Word())),
      Says(wanted, VoxlingExpression::Attraction),
      Line(ForTarget(tutorial.ToTheIndexBoxKeys)),
      {this, [this] { _touches->AreVoxlingsFixed = false; }},
      {_touches, &Touches::ShowTheWay, wanted},
      LetDragOnly(wanted),
      {this, &Self::AwaitDrag},
  });
}

// The child's turn

void PracticeGameplayController::OnVoxlingPressed(const Creature& voxling) {
  // During the tour, a creature that it does not take merely says its sound. The early return
  // keeps such a tap from moving the tour on. The last pair of brackets starts the step, whose
  // promise is dropped.
  if (_tour->IsOn() && !_tour->TakesTap(voxling)) return void(Says(voxling, VoxlingExpression::PhonemeJump)());
  // The touch cuts off the line after which it would have been the child's turn.
  _narrator->Hush({Keys().InstructionVoKeys.DragToBox});
  // No phase means that the child acted before its turn was opened, so it is opened here. The
  // boxes decide whether the child should now submit or still drag.
  if (_turn->Phase() == GameplayPhase::None)
    ValidityStrategy->AreVoxlingsReadyForSubmission() ? AwaitSubmit() : AwaitDrag();
  // The greeting plays to its end before the tour goes on, so its next step does not talk over the
  // creature.
  _touches->Greet(voxling)->Then(_tour, &TapTour::GoOn);
}

void PracticeGameplayController::OnVoxlingPlaced(const Creature& voxling, int box) {
  // A quick child is ahead of the question, whose last step must not hand it the turn again.
  _narrator->Hush({Keys().InstructionVoKeys.DragToBox});
  World().Goals().PlayVfx({box}, GoalBoxVfxType::Burst);
  // The phase stays None until the prompt is over and AwaitSubmit sets the next one. A press in
  // between finds None and opens the turn early.
  _turn->SetPhase(GameplayPhase::None);
  _turn->SetPrompt(
      _tutorialStrategy->OnSubmitButtonNotClickedInactivity(_touches->IsGuided)->Then(this, &Self::AwaitSubmit));
  // Under guidance the placed creature is locked, so the child cannot drag it back out.
  if (_touches->IsGuided) voxling->SetIsDraggableEnabled(false);
}

void PracticeGameplayController::AwaitDrag() {
  World().SetIdleInteractionsAllowed(true);
  _turn->Await(GameplayPhase::DragVoxling);
}

void PracticeGameplayController::AwaitSubmit() {
  World().SetIsCardClickable(true);
  _turn->Await(GameplayPhase::Submit);
}

auto PracticeGameplayController::IdlePrompt() -> Steps {
  auto& lines = Keys().InstructionVoKeys;
  // The hints follow the phase, and a phase without a case gives an empty list. In a tutorial the
  // wanted creature calls by itself instead of the beckoning, and the submit hint is cut to its
  // last line.
  switch (_turn->Phase()) {
    case GameplayPhase::DragBone:
      return {Line(_currentRoundFeedDogVoKey)};
    case GameplayPhase::TapVoxlings:
      return {Meanwhile(Beckon()), Line(TapToFindKey())};
    case GameplayPhase::DragVoxling:
      return {OnlyIf(!IsTutorialRound(), Meanwhile(Beckon())),
              Line(ForTarget(Keys().FeedbackVoKeys.DragIndexSoundKeys)), TheWord(),
              OnlyIf(IsTutorialRound(), Says(TargetVoxling(), VoxlingExpression::Attraction)),
              Line(ForTarget(Keys().TutorialVoKeys.ToTheIndexBoxKeys))};
    case GameplayPhase::Submit:
      return {OnlyIf(!IsTutorialRound(), InTurn({Line(ForTarget(lines.SubmitButtonInactivityStartIndex)), TheWord()})),
              Line(lines.SubmitButtonInactivityEnd)};
    default:
      return {};
  }
}

void PracticeGameplayController::EndIdlePrompt() {
  GameplayController::EndIdlePrompt();
  // Done after the base class, so that this setting is the one that stays: while a bone is
  // awaited, the card cannot be tapped.
  if (_turn->Phase() == GameplayPhase::DragBone) World().SetIsCardClickable(false);
}

std::string PracticeGameplayController::TapToFindKey() const {
  return Format(Keys().TutorialVoKeys.TapTheVoxlingToFindSoundFormat, SoundOfBox(Target()));
}

std::string PracticeGameplayController::SegmentedWordKey() const {
  // The key counts sounds from 1 and the target from 0, so target 0 asks for 1.
  return Format(Settings->NarratorVoKeys.WordSegmentedFormat, Word(), Target() + 1);
}

// The right answer

IPromise<> PracticeGameplayController::PlayCaSequence() {
  // Counted before HasPlayerPassedLevel is asked, so that this answer can be the one that passes
  // the level.
  ScoreService->AddAnswered();
  bool hasNextRound = _playerDataService->DoesNextRoundExist();
  bool shouldContinue = hasNextRound && !ScoreService->HasPlayerPassedLevel();
  // The flag is captured by value, because the step runs long after this method has returned.
  Step earnCard{this, [this, shouldContinue] { return _tutorialStrategy->PlayPerfectCaSequence(shouldContinue); }};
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
  // Begins with the creatures already seated, and is filled in below so that no box is given out
  // twice.
  auto seats = World().Goals().GetVoxlingPlacedStates();
  Boxes boxes;
  for (auto& voxling : World().Voxlings().GetUnplacedVoxlings()) {
    // For sounds A, B, A with B placed, the first loose A takes box 0 and the second box 2. Each
    // loose creature needs a free box of its sound, or at() throws.
    int box = 0;
    while (seats.at(box) || SoundOfBox(box) != voxling->SoundId) ++box;
    seats[box] = voxling;
    boxes.push_back(box);
  }
  // Boxes found in the order 0, 2 are sorted, so the creatures jump together. Found as 2, 0 they
  // cross, and jump in turn, box 0 first.
  bool waysCross = !std::ranges::is_sorted(boxes);
  std::ranges::sort(boxes);

  Steps jumps;
  // Each step holds its own copy of the box and the seats, since the jumps may run after the
  // locals are gone.
  for (int box : boxes)
    jumps.push_back({this, [=, this] { return _boxes->Put(seats[box], box, FillingJumpHeight).Landing; }});
  return waysCross ? Script(jumps) : Together(jumps)();
}

IPromise<> PracticeGameplayController::PlayRoundOutroSequence() {
  World().SetIdleInteractionsAllowed(false);
  ReportRoundEnd();
  // The end data of the activity is filled in only when the strategy's outro has finished.
  return _tutorialStrategy->PlayRoundOutroSequence()->Chain(
      this, [this] { return ScoreService->PopulateEndActivityRoundData(); });
}

// A wrong one

IPromise<> PracticeGameplayController::PlayWaSequence() {
  ScoreService->AddWrongAttempt();
  auto placed = World().Goals().GetVoxlingPlacedStates().at(Target());
  // The feedback is spoken about the creature in the asked box, so without one there is nothing to
  // play and the promise fails.
  if (!placed) return Promise<>::Failed(Exception("Cannot playWA sequence when no voxling is placed."));

  _reporter->Feedback(IsHelped() ? "DragSoundWithHelpingHand" : "ListenThenDragSound", IsHelped() ? 2 : 1);
  // Once given, guidance lasts for the round, and a tutorial's is kept even when no help is due.
  _touches->IsGuided |= IsHelped();
  return Script({
      Says(placed, VoxlingExpression::PhonemeJump),
      DogPlays(DogExpression::DropEars),
      Gasp(),
      IsHelped() ? ShowTheAnswer(placed) : ExplainMistake(placed),
      {this, &Self::AwaitDrag},
  });
}

auto PracticeGameplayController::ExplainMistake(const Creature& placed) -> Step {
  auto& lines = Keys().FeedbackVoKeys;
  // The box where the wrong creature's sound belongs, not the asked one. If box 0 was asked and
  // the sound belongs in box 2, the line explains box 2.
  int itsBox = ValidityStrategy->GetCorrectIndexForOption(placed->SoundId);
  return InTurn({
      Line(lines.Oops),
      Says(placed, VoxlingExpression::PhonemeJump),
      Line(KeyAt(lines.IsTheIndexSoundInWordFeedbackKeys, itsBox)),
      Sigh(placed),
      SendAllHome(),
      OnTarget(GoalBoxVfxType::Pulse),
      Line(ForTarget(lines.ListenToIndexSoundKeys)),
      Line(EmphasizedWordKey()),
      Meanwhile(Beckon()),
      Line(ForTarget(lines.DragIndexSoundKeys)),
      Line(EmphasizedWordKey()),
      Line(lines.ToTheBox),
      OnTarget(GoalBoxVfxType::Burst),
      LetDragAll(),
  });
}

auto PracticeGameplayController::ShowTheAnswer(const Creature& placed) -> Step {
  auto& lines = Keys().FeedbackVoKeys;
  auto wanted = TargetVoxling();
  // Unlike ExplainMistake, this points out the right creature and frees it alone. The boxes are
  // emptied first, so the asked one can take it.
  return InTurn({
      Line(lines.UhOhThatsNotRight),
      Sigh(placed),
      SendAllHome(),
      OnTarget(GoalBoxVfxType::Pulse),
      Line(lines.Listen),
      Line(SegmentedWordKey()),
      Line(SoundKey(Target())),
      Line(ForTarget(lines.IsTheIndexSoundInWordPromptKeys)),
      Says(wanted, VoxlingExpression::Attraction),
      {_touches, &Touches::ShowTheWay, wanted},
      LetDragOnly(wanted),
      Line(Keys().InstructionVoKeys.DragToBox),
  });
}

auto PracticeGameplayController::Sigh(const Creature& voxling) -> Step {
  // The creature is captured by value, because the step runs after the reference it came from may
  // be gone.
  return Together({Line(Settings->VoxlingVoKeys.EmoteOh),
                   {this, [voxling] { return voxling->PlayExpression(VoxlingExpression::Disappointed); }}});
}

// The level's end

IPromise<> PracticeGameplayController::PlayLevelOutroSequence(bool isSuccess) {
  auto& lines = Keys().LevelOutroVoKeys;
  World().SetIdleInteractionsAllowed(false);
  Step showBoard{this, [this] { World().ShowLevelEndArea(); }};
  // Both endings are built here and one is run. A win fills the celebration before the board is
  // shown, while a loss speaks two lines first.
  auto won = InTurn({
      {this, [this] { return World().PopulateCelebrationSequence(); }},
      showBoard,
      Line(lines.YouDidIt),
      Line(lines.FilledAllCards),
      Line(lines.WonGame),
      Line(lines.WayToGo),
  });
  auto lost = InTurn({
      Line(lines.OutOfBones),
      Line(lines.HowYouDid),
      showBoard,
      Line(Format(lines.EarnedCountCardsFormat, ScoreService->LevelScore())),
      Line(lines.GoodTry),
      Line(lines.KeepPracticing),
  });
  // Closing the game follows either ending, after its last line.
  return Script({isSuccess ? won : lost, {this, &Self::EndGameAfterFiveSeconds}});
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided
