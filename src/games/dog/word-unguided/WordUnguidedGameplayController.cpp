#include "games/dog/word-unguided/WordUnguidedGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::WordUnguided {

IPromise<> WordUnguidedGameplayController::PlayLevelIntroSequence() {
  auto& lines = Keys().InstructionVoKeys;
  return BringDogAndBones(/*meanwhile=*/{Line(lines.ThisTimePutAll), Line(lines.ReadyQuestion)});
}

IPromise<> WordUnguidedGameplayController::ResetForRound() {
  _isForcedScaffolding = false;
  ValidityStrategy->ForceScaffoldingIndex = -1;
  return Script({
      {this, [this] { return GameplayController::ResetForRound(); }},
      {this, &Self::PrepareRound},
      {this, &Self::ReportRoundStart, GameRoundType::Gameplay},
  });
}

IPromise<> WordUnguidedGameplayController::PlayRoundIntroSequence() {
  return Script({
      DogPlays(DogExpression::ReleaseJaw),
      {this, &Self::Await, GameplayPhase::DragBone},
      {this, [this] { World().Bones().SetAllDraggablesEnabled(true); }},
  });
}

IPromise<> WordUnguidedGameplayController::PlayQuestionSequence() {
  World().SetCardState(CardState::SpriteVisible);
  World().GenerateVoxlings(_playerDataService->CurrentOptions(), /*closeToEachOther=*/false);
  World().Voxlings().SetAllDraggablesEnabled(false);
  return World().WalkVoxlingsToRestPositions(/*shouldLineUp=*/false)->Chain(this, &Self::OnVoxlingsComeToRestNormal);
}

// A child who begins meanwhile stops the line that is playing, and with it the rest.
IPromise<> WordUnguidedGameplayController::OnVoxlingsComeToRestNormal() {
  return Script({
      LetDrag(true),
      {this, &Self::SetIdleInteractionsAllowed, true},
      Meanwhile(OnAllBoxes(GoalBoxVfxType::Pulse)),
      Line(Keys().InstructionVoKeys.DragSoundsInOrder),
      TheWord(),
      Beckon(),
      OnAllBoxes(GoalBoxVfxType::Burst),
      {this, &Self::Await, GameplayPhase::DragVoxling},
  });
}

IPromise<> WordUnguidedGameplayController::PlayCaSequence() {
  World().SetDogDividersVisibility(false);
  ScoreService->AddAnswered();
  Step earnCard{this, [this] { return EarnCard(World(), *_narrator); }};
  return Script({
      EachSaysItsSound(/*usePlaced=*/true),
      Wait(0.75s),
      BlendTheWord(),
      {this, &Self::CompleteCaSequence, earnCard, /*afterLosingIt=*/InTurn({})},
  });
}

IPromise<> WordUnguidedGameplayController::PlayRoundOutroSequence() {
  ReportRoundEnd();
  return ScoreService->PopulateEndActivityRoundData()->Then(this, &Self::SetIdleInteractionsAllowed, true);
}

IPromise<> WordUnguidedGameplayController::PlayLevelOutroSequence(bool isSuccess) {
  SetIdleInteractionsAllowed(false);
  if (isSuccess) World().PopulateCelebrationSequence();
  World().ShowLevelEndArea();
  EndGameAfterFiveSeconds();
  return Promise<>::Resolved();
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::WordUnguided
