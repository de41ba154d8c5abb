#include "games/dog/gameplay/GameplayController.h"

#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay {

GameplayController<>::GameplayController() : LevelScripts({.RestoresLight = false, .PausesWithApp = false}) {}

void GameplayController<>::Describe(Description<GameplayController>& d) {
  d.Bases<LevelScripts>().Mark(
      Injects<&Self::ValidityStrategy, &Self::ScoreService, &Self::_turn, &Self::_boxes, &Self::_touches,
              &Self::_reporter, &Self::_walkerUpdateService, &Self::_gameFailure>());
}

// Setting up

auto GameplayController<>::SetupSteps() -> Steps {
  return {{this, &Self::ApplyBaseLightSettings},
          {this, &Self::SetupWorldData},
          {this, &Self::SetupDeskCollider},
          {this, &Self::SetupWorldController},
          {this, &Self::SetupSounds},
          {this, &Self::SetupElongatedWordBlendData},
          {this, &Self::SetupPhonemeBlendValues},
          {this, &Self::SetupFinalWordPhonemeValues},
          {this, &Self::SetupCardSprites},
          {this, &Self::SetupInactivityService},
          {this, &Self::SetupBackButton},
          {this, &Self::ResetForLevel},
          {this, &Self::PlayLevelIntroSequence},
          {this, &Self::TryStartNextRound}};
}

void GameplayController<>::SetupDeskCollider() {
  _supplies.DeskCollider = TransformUtilities::GetComponentInChild<Collider>(Owner(), Settings->DeskColliderPath);
}

IPromise<> GameplayController<>::SetupWorld() {
  _narrator->Settings = Settings;
  _supplies.Data = _gameWorldData;
  _supplies.ContentSet = _contentSet;
  _supplies.ColorsBlacklist = Settings->ColorsBlacklist;
  _supplies.SFXKeys = Settings->SFXKeys;
  return Script({{this, [this] { return LoadMaterial("BoneMaterial", _supplies.BoneMaterial); }},
                 {this, [this] { return LoadMaterial("CardMaterial", _supplies.CardMaterial); }},
                 {this, [this] { return LoadMaterial("ScoreCardMaterial", _supplies.ScoreCardMaterial); }},
                 {this, [this] { return World().Setup(Owner(), Entity()->Scene(), std::move(_supplies)); }},
                 {this, &Self::ListenToChild}});
}

IPromise<> GameplayController<>::LoadMaterial(const std::string& name, Shared<Material>& material) {
  return LoadItem<Material>(name)
      ->Then(this, [member = &material](const Shared<Material>& loaded) { *member = loaded; })
      ->Catch(this, [name](const Error&) { Log::Error("Could not load {0}", name); });
}

void GameplayController<>::ListenToChild() {
  _touches->Listen();
  _touches->BonePressed.Add({this, &Self::OnBonePressed});
  _touches->BoneTapped.Add({this, &Self::OnBoneTapped});
  _touches->BoneMissed.Add({this, &Self::OnBoneMissed});
  _touches->BoneFed.Add({this, &Self::OnBoneFed});
  _touches->VoxlingPressed.Add({this, &Self::OnVoxlingPressed});
  _touches->VoxlingPickedUp.Add({this, &Self::OnVoxlingPickedUp});
  _touches->VoxlingPlaced.Add({this, &Self::OnVoxlingPlaced});
  World().CardClicked.Add({this, &Self::OnCardClicked});
  World().SubmitButtonClicked.Add({this, &Self::OnSubmitButtonClicked});
}

IPromise<> GameplayController<>::SetupElongatedWordBlendData() {
  using Table = ElongatedWordBlendDataPayload;
  return LoadJson<Table>(Settings->ElongatedWordBlendDataName)->Chain(this, [this](const Table& table) {
    return _gameDataService->SetElongatedWordBlendValues(table);
  });
}

IPromise<> GameplayController<>::SetupFinalWordPhonemeValues() {
  using Table = FinalWordPhonemeDataPayload;
  return LoadJson<Table>(Settings->FinalWordPhonemeValuesDataName)->Chain(this, [this](const Table& table) {
    return _gameDataService->SetFinalWordPhonemeValues(table);
  });
}

IPromise<> GameplayController<>::SetupCardSprites() {
  auto store = [this](const Shared<SpriteDictionary>& sprites) { return _gameDataService->SetCardSprites(sprites); };
  return LoadItem<SpriteDictionary>(Settings->CardSpritesDictionaryName)->Chain(this, store);
}

// The level and its rounds

IPromise<> GameplayController<>::ResetForLevel() {
  World().SetIdleInteractionsAllowed(false);
  auto reset = LevelScripts::ResetForLevel();
  ScoreService->ResetForLevel();
  return reset;
}

IPromise<> GameplayController<>::BringDogAndBones(Steps meanwhile) {
  HideLoadingScreen();
  _narrator->PlaySound(Settings->SFXKeys.MusicLoop);
  World().HelpingHand().Hide();
  World().ShowMainArea();
  return Script({
      Together({{this, [this] { return World().WalkDogToRestPosition(); }},
                InTurn(std::move(meanwhile)),
                {this, [this] { return World().GenerateBones(_playerDataService->RoundsCountInLevel()); }}}),
      {this, [this] { World().SetSubmitButtonEnabled(false); }},
      {this, [this] { World().Bones().SetAllDraggablesEnabled(false); }},
  });
}

IPromise<> GameplayController<>::TryStartNextRound() {
  if (ScoreService->HasPlayerPassedLevel()) return PlayLevelOutroSequence(/*isSuccess=*/true);
  return LevelScripts::TryStartNextRound();
}

void GameplayController<>::PrepareRound() {
  World().SetDogDividersVisibility(false);
  World().Dog().SetIsSeekBarRevealed(false);
  World().GenerateCard(Word(), _playerDataService->CurrentSprite());
  World().SetCardState(CardState::Hidden);
  World().Dog().SpawnCard();
  World().ShowMainArea();
  ValidityStrategy->SetAnswer(_playerDataService->CurrentAnswer());
  ScoreService->ResetForRound();
}

void GameplayController<>::ReportRoundStart(GameRoundType type) {
  _reporter->StartRound(type, _playerDataService->CurrentRoundIndex(),
                        {{"target_value", Slashed(_playerDataService->CurrentAnswer())},
                         {"possible_choices", Slashed(_playerDataService->CurrentOptions())},
                         {"target_word", Word()}});
}

void GameplayController<>::ReportRoundEnd() {
  _reporter->EndRound(ScoreService->IsPerfectAnswer(), IsHelped(), ScoreService->RoundWrongAttemptsCount() + 1);
}

void GameplayController<>::OnBoneFed(const Bone& bone) {
  Watched(Script({
      {this, [this, bone] { return World().ConsumeBoneInDogMouth(bone); }},
      {this, [bone] { bone->SetState(BoneState::Consumed); }},
      {this, &Self::OnBoneFedToDog},
  }));
}

IPromise<> GameplayController<>::OnBoneFedToDog() {
  World().MakeDogPlayExpression(DogExpression::Chomp);
  World().Bones().SetAllKinematic(true);
  return PlayQuestionSequence();
}

void GameplayController<>::OnCardClicked(Sender sender, Click) {
  auto card = sender.As<ICardController>();
  if (card && World().IsCardClickable())
    _narrator->PlaySound(Format(Settings->NarratorVoKeys.WordFormat, card->Word()));
}

// The answer

void GameplayController<>::OnSubmitButtonClicked(Sender, Click) {
  _narrator->PlaySound(Settings->SFXKeys.SubmitButton);
  ScoreService->AddAttempt({World().GetVoxlingPlacedPhonemes()});
  _turn->SetPhase(GameplayPhase::None);
  _turn->Interrupt();
  _touches->OnSubmitted();

  World().SetSubmitButtonEnabled(false);
  World().Voxlings().SetAllDraggablesEnabled(false);
  World().Goals().StopAllVfx();
  World().SetIdleInteractionsAllowed(false);
  World().MakeDogPlayExpression(DogExpression::RaiseEars);
  Wait(0.5s)()->Then(this, &Self::Judge);
}

void GameplayController<>::Judge() {
  using enum SniffletoneReporter::SubmitType;
  auto type = IsHelped() ? Hint : Normal;
  bool isCorrect = ValidityStrategy->IsAnswerCorrect();
  auto answer = World().GetVoxlingPlacedPhonemes();
  if (isCorrect) {
    Watched(Script(
        {{this, &Self::PlayCaSequence}, {this, &Self::PlayRoundOutroSequence}, {this, &Self::TryStartNextRound}}));
  } else {
    Watched(Script({{this, &Self::PlayWaSequence}}));
  }
  _reporter->Submit(isCorrect, type, answer, Slashed(_playerDataService->CurrentAnswer()));
}

IPromise<> GameplayController<>::CompleteCaSequence(Step earnCard, Step afterLosingIt) {
  bool isPerfect = ScoreService->IsPerfectAnswer();
  if (!isPerfect) World().SetCardState(CardState::Hidden);
  auto loseCard = InTurn({
      {this, [this] { World().DestroyCard(); }},
      {this, [this] { return World().LeaveDogsBack(/*isSuccess=*/false); }},
      afterLosingIt,
  });
  return Script({
      Wait(0.5s),
      isPerfect ? earnCard : loseCard,
      {_boxes, &AnswerBoxes::Clear},
      {this, [this] { World().Voxlings().SetStatesAll(VoxlingState::Finished); }},
  });
}

auto GameplayController<>::SendAllHome() -> Step {
  return {_boxes, &AnswerBoxes::SendHome, Boxes{0, 1, 2}, /*isReported=*/true};
}

IPromise<> GameplayController<>::Watched(IPromise<> script) { return script->Catch(this, &Self::OnScriptFailed); }

void GameplayController<>::OnScriptFailed(const Error& error) {
  if (HasEnded() || error.Is<PromiseCanceledException>()) return;
  _gameFailure->Show("The round can't go on: " + error.Message());
}

// A prompt that a touch cuts short leaves the timer to whoever handles the touch.
IPromise<> GameplayController<>::OnInactiveThresholdReached() {
  return _turn->PlayIdlePrompt(InTurn(IdlePrompt()))->Finally(this, [this] {
    if (!HasEnded()) EndIdlePrompt();
  });
}

// Pausing and ending

void GameplayController<>::PauseWorld(bool isPaused) {
  _walkerUpdateService->SetIsPaused(isPaused);
  isPaused ? World().Pause() : World().Resume();
  isPaused ? _turn->Pause() : _turn->Resume();
}

IPromise<> GameplayController<>::EndGameAfterFiveSeconds() {
  return _waitPromiseService->Run(5s)->Then(this, &Self::GameEnd, GameEndType::Complete);
}

void GameplayController<>::GameEnd(GameEndType endType) {
  auto rounds = Make<AdaptiveScoringDataPayload<SniffletoneEndActivityDataPayload>>(ScoreService->EndActivityData());
  Finish(endType, rounds,
         {.Score = ScoreService->LevelScore(),
          .FinalScore = 1,
          .PayloadLine = endType == GameEndType::Cancel ? "Cancel Activity Request: " : "",
          .ClosingLine = ""});
}

void GameplayController<>::Dispose() {
  if (_narrator) _narrator->LeaveLevel();
  if (_waitPromiseService) _waitPromiseService->Cancel(GameResources::RoutineTag);
  LevelScripts::Dispose();
  if (!_isWorldBuilt || !_worldController) return;
  World().FallSilent();
  World().RestoreVoxlingCollisions();
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay
