#include "games/dog/gameplay/GameplayController.h"

#include "games/common/idle/IdlePrompts.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay {

GameplayController<>::GameplayController() : LevelController({.RestoresLight = false, .PausesWithApp = false}) {}

void GameplayController<>::Describe(Description<GameplayController>& d) {
  d.Bases<LevelController>().Mark(Injects<&Self::_narrator, &Self::_reporter, &Self::_lookAtService,
                                          &Self::_walkerUpdateService, &Self::_gameFailure>());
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
  _supplies.Data = _gameWorldData;
  _supplies.ContentSet = _contentSet;
  _supplies.ColorsBlacklist = Settings->ColorsBlacklist;
  _supplies.SFXKeys = Settings->SFXKeys;
  return Script({{this, [this] { return LoadMaterial("BoneMaterial", _supplies.BoneMaterial); }},
                 {this, [this] { return LoadMaterial("CardMaterial", _supplies.CardMaterial); }},
                 {this, [this] { return LoadMaterial("ScoreCardMaterial", _supplies.ScoreCardMaterial); }},
                 {this, [this] { return World().Setup(Owner(), Entity()->Scene(), std::move(_supplies)); }},
                 {this, &Self::ListenToWorld, true}});
}

IPromise<> GameplayController<>::LoadMaterial(const std::string& name, Shared<Material>& material) {
  return LoadItem<Material>(name)
      ->Then(this, [member = &material](const Shared<Material>& loaded) { *member = loaded; })
      ->Catch(this, [name](const Error&) { Log::Error("Could not load {0}", name); });
}

void GameplayController<>::ListenToWorld(bool toListen) {
  auto hook = [&](auto& event, auto handler) { toListen ? event.Add({this, handler}) : event.Remove({this, handler}); };
  hook(World().VoxlingDragged, &Self::OnVoxlingDragged);
  hook(World().VoxlingStateChanged, &Self::OnVoxlingStateChanged);
  hook(World().BoneDragged, &Self::OnBoneDragged);
  hook(World().SubmitButtonClicked, &Self::OnSubmitButtonClicked);
  hook(World().CardClicked, &Self::OnCardClicked);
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
  auto reset = LevelController::ResetForLevel();
  SetIdleInteractionsAllowed(false);
  ValidityStrategy = _container->Resolve<IValidityStrategy>();
  ScoreService = _container->Resolve<IScoreService>();
  ScoreService->ResetForLevel();
  return reset;
}

IPromise<> GameplayController<>::BringDogAndBones(Steps meanwhile) {
  HideLoadingScreen();
  _narrator->PlaySound(Settings->SFXKeys.MusicLoop);
  Hand().Hide();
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
  return LevelController::TryStartNextRound();
}

IPromise<> GameplayController<>::ResetForRound() {
  _usedScaffolding = false;
  return LevelController::ResetForRound();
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
  _reporter->EndRound(ScoreService->IsPerfectAnswer(), _usedScaffolding, ScoreService->RoundWrongAttemptsCount() + 1);
}

IPromise<> GameplayController<>::OnBoneFedToDog() {
  World().MakeDogPlayExpression(DogExpression::Chomp);
  World().Bones().SetAllKinematic(true);
  return PlayQuestionSequence();
}

// The answer

void GameplayController<>::OnSubmitButtonClicked(Sender, Click) {
  using enum SniffletoneReporter::SubmitType;
  ++_submits;
  _narrator->PlaySound(Settings->SFXKeys.SubmitButton);
  ScoreService->AddAttempt({World().GetVoxlingPlacedPhonemes()});
  _inactivityService->CancelTimer();
  ClearInactivityVO();

  Hand().Hide();
  World().SetSubmitButtonEnabled(false);
  World().Voxlings().SetAllDraggablesEnabled(false);
  World().Goals().StopAllVfx();
  SetIdleInteractionsAllowed(false);
  bool wasHelped = ScoreService->RoundWrongAttemptsCount() >= WrongAttemptsBeforeHint();
  PlayBaseAnswerSequence()->Then(this, &Self::Judge, wasHelped ? Hint : Normal);
}

void GameplayController<>::Judge(SniffletoneReporter::SubmitType submitType) {
  bool isCorrect = ValidityStrategy->IsAnswerCorrect();
  auto answer = World().GetVoxlingPlacedPhonemes();
  if (isCorrect) {
    Watched(Script(
        {{this, &Self::PlayCaSequence}, {this, &Self::PlayRoundOutroSequence}, {this, &Self::TryStartNextRound}}));
  } else {
    Watched(Script({{this, &Self::PlayWaSequence}}));
  }
  _reporter->Submit(isCorrect, submitType, answer, Slashed(_playerDataService->CurrentAnswer()));
}

IPromise<> GameplayController<>::Watched(IPromise<> script) { return script->Catch(this, &Self::OnScriptFailed); }

void GameplayController<>::OnScriptFailed(const Error& error) {
  if (HasEnded() || error.Is<PromiseCanceledException>()) return;
  _gameFailure->Show("The round can't go on: " + error.Message());
}

// Idleness

void GameplayController<>::SetIdleInteractionsAllowed(bool areAllowed) {
  World().SetIsCardClickable(areAllowed);
  World().Voxlings().SetVoxlingIdleBreaksEnabled(areAllowed);
}

// A prompt that a touch cuts short leaves the timer to whoever handles the touch.
IPromise<> GameplayController<>::PlayIdlePrompt(std::string_view phase, Steps steps) {
  _reporter->InactivityPrompt(std::string(phase), _inactivityService->InactivityTimer());
  SetIdleInteractionsAllowed(false);
  _inactivitySequence = Games::Common::HoldTimerDuring(*_inactivityService, InTurn(std::move(steps)));
  return _inactivitySequence->Finally(this, [this] {
    if (!HasEnded()) EndIdlePrompt();
  });
}

void GameplayController<>::CancelIdlePrompt() {
  if (auto prompt = std::exchange(_inactivitySequence, nullptr)) prompt->RequestCancel();
}

// Pausing and ending

void GameplayController<>::PauseWorld(bool isPaused) {
  _walkerUpdateService->SetIsPaused(isPaused);
  isPaused ? World().Pause() : World().Resume();
}

IPromise<> GameplayController<>::EndGameAfterFiveSeconds() {
  return _waitPromiseService->Run(5s)->Then(this, &Self::GameEnd, GameEndType::Complete);
}

void GameplayController<>::GameEnd(GameEndType endType) {
  if (!ScoreService) ScoreService = _container->Resolve<IScoreService>();  // the menu is there a moment earlier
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
  LevelController::Dispose();
  if (!_isWorldBuilt || !_worldController) return;
  ListenToWorld(false);
  World().RestoreVoxlingCollisions();
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay
