#include "games/dog/single-guided/PracticeGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided {

void PracticeGameplayController::Describe(Description<PracticeGameplayController>& d) {
  d.Bases<GameplayController>().Mark(Injects<&Self::_tutorialStrategyResolver>());
}

// Up to the question

IPromise<> PracticeGameplayController::PlayLevelIntroSequence() { return BringDogAndBones(/*meanwhile=*/{}); }

IPromise<> PracticeGameplayController::ResetForRound() {
  return Script({
      {this, [this] { return GameplayController::ResetForRound(); }},
      {this, &Self::ChooseStrategy},
      {this, &Self::PrepareRound},
      {this,
       [this] {
         auto& lines = Keys().InstructionVoKeys;
         _currentRoundFeedDogVoKey =
             _playerDataService->CurrentRoundIndex() < 1 ? lines.RoundSetup1 : lines.RoundSetup2;
       }},
      Wait(0.5s),
      {this, &Self::SetupGoalIndex},
      {this, [this] { ReportRoundStart(IsTutorialRound() ? GameRoundType::Tutorial : GameRoundType::Gameplay); }},
  });
}

void PracticeGameplayController::ChooseStrategy() {
  _tutorialStrategy = _tutorialStrategyResolver->GetStrategy(_playerDataService->CurrentWordTutorialType());
  _tutorialStrategy->Settings = Settings.As<SingleGuidedGameplaySettings>();
  _tutorialStrategy->WorldController = &World();
  _tutorialStrategy->PlayerDataService = &*_playerDataService;
  _tutorialStrategy->Narrator = &*_narrator;
  _tutorialStrategy->SetIsHelpingOnWA(false);
}

void PracticeGameplayController::SetupGoalIndex() {
  int position = _playerDataService->Position();
  if (position < 0 || position >= std::min<int>(BoxCount, _playerDataService->CurrentAnswer().size()))
    throw OutOfRangeException(Format("The word \"{0}\" has no sound at the position {1}.", Word(), position));
  _currentTargetGoalIndex = ValidityStrategy->ForceScaffoldingIndex = position;
}

// The round goes on when a bone reaches the mouth. The child is told so in the first round, and in every second one.
IPromise<> PracticeGameplayController::PlayRoundIntroSequence() {
  int round = _playerDataService->CurrentRoundIndex();
  _roundIntroRandomBone = World().Bones().GetTopIdleBone();
  _roundIntroSequenceCompleted = Script({
      OnlyIf(round == 0 || round % 2 == 1, Line(_currentRoundFeedDogVoKey)),
      DogPlays(DogExpression::ReleaseJaw),
      {this, &Self::PlayIntroHelpingHandSequence},
      {this, [this] { World().Bones().SetAllDraggablesEnabled(true); }},
      {this, &Self::Await, GameplayPhase::DragBone},
  });
  return _roundIntroSequenceCompleted;
}

IPromise<> PracticeGameplayController::PlayQuestionSequence() {
  World().SetCardState(CardState::SpriteVisible);
  _tutorialStrategy->GenerateVoxlings(IsTutorialRound() ? _playerDataService->CurrentAnswer()
                                                        : _playerDataService->CurrentOptions());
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
  return Script({
      Together({Line(ForTarget(lines.IndexSoundInWordQuestion)), OnTarget(GoalBoxVfxType::Pulse)}),
      TheWord(),
      Meanwhile(Beckon()),
      Meanwhile(OnTarget(GoalBoxVfxType::Burst)),
      LetDrag(true),
      Line(lines.DragToBox),
      {this, &Self::AwaitDrag},
  });
}

// Waiting for the child

void PracticeGameplayController::AwaitDrag() {
  SetIdleInteractionsAllowed(true);
  Await(GameplayPhase::DragVoxling);
}

void PracticeGameplayController::AwaitSubmit() {
  World().SetIsCardClickable(true);
  Await(GameplayPhase::Submit);
}

auto PracticeGameplayController::IdlePrompt() -> Steps {
  auto& lines = Keys().InstructionVoKeys;
  switch (_phase) {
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
  if (_phase == GameplayPhase::DragBone) World().SetIsCardClickable(false);
}

void PracticeGameplayController::ClearInactivityVO() {
  CancelIdlePrompt();
  if (auto prompt = std::exchange(_submitPrompt, nullptr)) prompt->RequestCancel();
  World().CancelHelpingHandMovement();
  World().Dog().PlayButtonAttractVfx(/*toPlay=*/false, /*stayLooping=*/false);

  auto& keys = Keys();
  auto& sound = SoundOfBox(Target());
  _narrator->Hush({_currentRoundFeedDogVoKey, TapToFindKey(), ForTarget(keys.FeedbackVoKeys.DragIndexSoundKeys),
                   ForTarget(keys.TutorialVoKeys.ToTheIndexBoxKeys), sound, WordKey(),
                   ForTarget(keys.InstructionVoKeys.SubmitButtonInactivityStartIndex),
                   keys.InstructionVoKeys.SubmitButtonInactivityEnd, keys.TutorialVoKeys.ThatsRight});
  if (_phase != GameplayPhase::DragBone) _narrator->Hush({Format(keys.VoxlingVoKeys.PhonemeFormat, sound)});
}

std::string PracticeGameplayController::TapToFindKey() const {
  return Format(Keys().TutorialVoKeys.TapTheVoxlingToFindSoundFormat, SoundOfBox(Target()));
}

std::string PracticeGameplayController::SegmentedWordKey() const {
  return Format(Settings->NarratorVoKeys.WordSegmentedFormat, Word(), Target() + 1);
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided
