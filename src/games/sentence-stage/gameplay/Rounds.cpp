/*
 * Prepares a level and its rounds, from the checks before play to the moment the child is offered
 * the curtains. ResetForLevel finds the stage's locations and checks the rounds against them;
 * PlayRoundIntroSequence sets up the first bench, connects the buttons and starts the opening. The
 * first round continues in OnOpeningPlayed when the opening reports back, PrepareNextRound readies
 * the stage for a following one, and both end by showing the picture and offering the curtains.
 * Dispose undoes the connections.
 */
#include "games/sentence-stage/gameplay/PracticeGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

// The level

IPromise<> PracticeGameplayController::ResetForLevel() {
  auto reset = LevelController::ResetForLevel();
  _stage->SpawnLocations = The<Host::Scenes>().Find<SpawnLocator>();
  // Reads SpawnLocations, so it can't come before the lookup.
  CheckRoundsFitTheStage();
  return reset;
}

void PracticeGameplayController::CheckRoundsFitTheStage() const {
  if (_playerDataService->Rounds().empty()) throw InvalidOperationException("The level has no round to play.");
  // A sentence needs a slot and a platform for each word, so the scarcer of the two sets the
  // limit.
  auto room = std::min(_stage->SpawnLocations->DropTargets.size(), _stage->SpawnLocations->SpawnLocationArray.size());
  for (auto& round : _playerDataService->Rounds()) {
    // Three words need at least three tiles and room for three; with two tiles the level is
    // refused by an exception.
    auto words = Split(round.CorrectAnswer, ' ').size(), tiles = round.TileWords.size() + round.Distractors.size();
    if (IsBlank(round.CorrectAnswer) || words > std::min(tiles, room))
      throw InvalidOperationException(Format("\"{0}\" can't be built with {1} tiles.", round.CorrectAnswer, tiles));
  }
}

void PracticeGameplayController::GetAllDropTargets() {
  _tiles->AllDropTargets = The<Host::Scenes>().FindAll<TileDropTarget>(Inactive::Included);
  for (auto& target : _tiles->AllDropTargets) target->Init(this);
}

// Only the first round has this.
IPromise<> PracticeGameplayController::PlayRoundIntroSequence() {
  GetAllDropTargets();
  _playerDataService->SetRoundsToPass(Settings->BossLevel);
  _meter->ChooseLights(/*hasFive=*/IsTutorialRound() || Settings->BossLevel);
  _tiles->SetupBench();
  _stage->Animator().SetBool("MeterUp", true);

  _worldController->PracticeGameplayController = this;
  SetListening(true);
  Slider().SetupServices(_inactivityService, *_worldController, _gameRoutineService, _learningAnalyticsService);

  _stage->TurnSpeakersToFront();
  SetBuildingAllowed(false);
  _stage->Cue("LightT_Off");
  _stage->Start(_opening->Play(IsTutorialRound(), {this, &PracticeGameplayController::OnOpeningPlayed}));
  // Resolved while the opening still plays; OnOpeningPlayed, not this promise, marks its end.
  return Promise<>::Resolved();
}

void PracticeGameplayController::SetListening(bool isListening) {
  using Self = PracticeGameplayController;
  // Adding and removing share one list, so a handler named below is both connected and
  // disconnected. The casts to void give the two branches a common type.
  auto connect = [&](auto& event, auto method) {
    isListening ? void(event.Add({this, method})) : void(event.Remove({this, method}));
  };
  connect(_worldController->EarButtonClicked, &Self::OnEarButtonClicked);
  connect(_worldController->SubmitButtonClicked, &Self::OnSubmitButtonClicked);
  connect(_worldController->CurtainButtonClicked, &Self::OnCurtainButtonClicked);
  connect(_worldController->FloorButtonClicked, &Self::OnFloorButtonClicked);
  connect(_worldController->TrayButtonClicked, &Self::OnTrayButtonClicked);
  if (_worldController->SliderScript) connect(Slider().PlayChoralSentence, &Self::OnChoralSentencePlayed);
}

void PracticeGameplayController::Dispose() {
  // Stops the running routines first, so that none resumes while the level is taken apart.
  _gameRoutineService->KillAll();
  LevelController::Dispose();
  if (_isWorldBuilt && _worldController) SetListening(false);
}

// Each round

void PracticeGameplayController::OnOpeningPlayed() {
  ShowPicture();
  OfferCurtains();
}

// The last sentence stays behind the curtains until they are tapped.
Routine PracticeGameplayController::PrepareNextRound() {
  _worldController->SwiveledSubmitStand = false;
  _worldController->TrayHasBeenFilled = false;
  _earButtonPressedThisRound = false;
  _stage->CloseCurtains();
  _stage->SpawnLocations->MeterConfetti->SetActive(false);
  _stage->Cue("MeterGlowsOn");
  _stage->Cue("NeedlePos0");
  _stage->CueCamera("MeterZoomOut");
  _stage->PlaySound("DSA_ClapOMeter_Up_SFX");
  // The wait gives the curtains time to close before the bench and the picture change.
  co_yield 1.2s;

  _waCounter = 0;
  _choralSentencePlayed = false;
  _worldController->ForceCorrectAnswer = false;
  _tiles->SetupBench();
  ShowPicture();
  co_yield 1.5s;
  OfferCurtains();
}

void PracticeGameplayController::ShowPicture() {
  Log::Info("{0}", _playerDataService->Sentence());
  // Without a picture for the sentence the previous sprite stays.
  if (auto picture = _sprites->TryGetValue(_playerDataService->SentenceFormat()))
    _stage->SpawnLocations->ImgRenderer->Sprite = *picture;
}

void PracticeGameplayController::OfferCurtains() {
  _worldController->CurtainButtonTransform->SetActive(true);
  _stage->PointHandAt(_worldController->CurtainButtonPosition);
  ExpectNext(InactivityStates::Curtains);
}

void PracticeGameplayController::SetBuildingAllowed(bool isAllowed) {
  _tiles->ToggleTileInput(isAllowed);
  Slider().AllowInputs = isAllowed;
  _worldController->ToggleEarButton(isAllowed, /*glow=*/false);
}

void PracticeGameplayController::LockEverything() {
  // The submit button isn't part of SetBuildingAllowed, so allowing building again later leaves it
  // off.
  SetBuildingAllowed(false);
  _worldController->ToggleSubmitButton(false, /*glow=*/false);
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
