/*
 * Leads the game from loading to its end as chains of promises. SetupGame loads the data, builds
 * the cars and prepares the arena; StartGame then runs intro, rounds, outro and exit. Each round
 * is made in PlayRound and recorded in FinishRound, which wipes the flags and calls for the next
 * one until the last is done. _roundIndex ties these steps together: it moves on before the wipe
 * and stays on the last round for the outro. Finished rounds stay in _rounds, so that pausing and
 * disposal still reach them.
 */
#include "games/bumper-cars/gameplay/JostleblocksGameplayController.h"

#include "games/bumper-cars/arena/Seating.h"
#include "games/common/GuardedSequence.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Jostleblocks {

using Games::Common::GuardedSequence;
using Controller = JostleblocksGameplayController;

void JostleblocksGameplayController::Describe(Description<JostleblocksGameplayController>& d) {
  d.Bases<GameplayController>().Mark(
      Injects<&Controller::_audioManager, &Controller::_audioKeys, &Controller::_prerenderer, &Controller::_walkService,
              &Controller::_shadowFactory>());
}

// Setting up

IPromise<> JostleblocksGameplayController::SetupGame() {
  _arena = Owner().GetBelow<JostleblocksArena>();
  // Fixes the order of the rounds before anything else reads them.
  _gameData->Init();
  _container->BindValue(_gameData);
  SetAmbientLighting("594f44", SceneLight::Mode::Flat);
  // Without a round, the lookups by _roundIndex and the places on the robot's sign would have no
  // valid entry.
  if (_gameData->RoundData.empty())
    return Promise<>::Failed(
        Exception("No round data. Make sure the hub recommends Jostle Blocks in order to populate the Leitner boxes."));

  _injector->Inject(_garage);
  // The order matters: cars are made from what was loaded, pre-rendering goes through the finished
  // cars, and the arena is set up last.
  return GuardedSequence({{this, &Controller::LoadAssets},
                          {_garage, &JostleblocksGarage::LoadCars, _contentSet},
                          {_garage, &JostleblocksGarage::LoadMaterials, _contentSet},
                          {this, [this] { _garage->CreateCars(*_gameData, *_arena); }},
                          {this, &Controller::PreRenderAssets},
                          {this, &Controller::SetupArena}});
}

IPromise<> JostleblocksGameplayController::LoadAssets() {
  auto audioData = _contentLoadingService->LoadContentItem<TextAsset>(CoreAsset("Jostleblocks_AudioData"));
  auto shadows = _contentLoadingService->LoadContentItem<ShadowSetupInfo>(CoreAsset("ShadowSetupInfo"));
  auto placements = _contentLoadingService->LoadContentItem<TextAsset>(_contentSet, "PlacementData");
  // The three loads have already started and run side by side. Their values are read only in the
  // later steps, once all of them are there.
  return GuardedSequence({{this, [=] { return PromiseUtilities::All({audioData, shadows, placements}); }},
                          {this, [=, this] { LoadAudioData(audioData->Value()); }},
                          {this, [=, this] { SetupShadowFactory(shadows->Value()); }},
                          {this, [=, this] { LoadPlacementData(placements->Value()); }}});
}

// The loops stand ready, to start with the game.
void JostleblocksGameplayController::LoadAudioData(const Text& json) {
  _audioKeys->Apply(json->Text());
  for (auto& loop : {_audioKeys->CarMotors, _audioKeys->Music}) {
    _gameAudioService->Play(loop);
    _gameAudioService->Pause(loop, true);
  }
  _gameAudioService->SetVolumeForChannel(GameAudioOutputChannel::Background, 0.75f);
}

void JostleblocksGameplayController::SetupShadowFactory(const Shared<ShadowSetupInfo>& info) {
  _shadowFactory->Setup(Entity()->Scene()->Owner(), info);
}

void JostleblocksGameplayController::LoadPlacementData(const Text& json) {
  // The keys are car counts written as text, such as "5", each with the positions for that many
  // cars.
  _carPlacements = Read<decltype(_carPlacements)>(ParseJson(json->Text()));
}

IPromise<> JostleblocksGameplayController::PreRenderAssets() {
  std::vector<IPromise<>> drawings;
  for (auto& car : _garage->AllCars()) drawings.push_back(_prerenderer->PreRender(car));
  drawings.push_back(_prerenderer->PreRender(Entity()->Scene()));
  return PromiseUtilities::All(drawings);
}

void JostleblocksGameplayController::SetupArena() {
  // Crane and robot use their services as soon as they are initialised, so injection has to come
  // first.
  _injector->Inject(_arena->Crane);
  _injector->Inject(_arena->Nibbet);
  _arena->Init(RoundCount());
}

// Playing

IPromise<> JostleblocksGameplayController::StartGame() {
  for (auto& loop : {_audioKeys->Music, _audioKeys->CarMotors}) _gameAudioService->Pause(loop, false);
  // The chain is not returned: StartGame resolves at once while the game plays on. Catch is
  // therefore where a failure in any of the steps ends up.
  GuardedSequence({{this, &Controller::PlayIntro},
                   {this, &Controller::PlayNextRound},
                   {this, &Controller::PlayOutro},
                   {this, &Controller::ExitGame}})
      ->Catch(this, &Controller::OnFailedToLoadGame);
  return Promise<>::Resolved();
}

IPromise<> JostleblocksGameplayController::PlayIntro() {
  _audioManager->PlayWithDelays(_audioKeys->SFX_Intro, "", 0.5s, 0.25s);
  _audioManager->Play(_audioKeys->TimeToLearnSomeNewLetters);
  _garage->SetVehiclesForIntro(*_arena);
  _arena->IntroMesh->SetActive(true);
  _arena->PlaysetMesh->SetActive(false);
  _arena->GameCamera->Owner().Get<Animator>()->SetTrigger("Intro");

  // The wipe starts at 5.22s and resolves 0.45s later, at 5.67s, so it outlasts the 5.47s wait.
  // The meshes are swapped then, behind the closed flags.
  auto wipe = _waitPromiseService->Run(5.22s)->Chain(this, &Controller::RoundTransition, /*shuffleColors=*/false);
  return PromiseUtilities::All({wipe, _waitPromiseService->Run(5.47s)})->Then(this, &Controller::ResetFromIntro);
}

void JostleblocksGameplayController::ResetFromIntro() {
  _arena->IntroMesh->SetActive(false);
  _arena->PlaysetMesh->SetActive(true);
}

IPromise<> JostleblocksGameplayController::PlayNextRound() {
  return GuardedSequence({{this, &Controller::PlayRound}, {this, &Controller::FinishRound}});
}

IPromise<> JostleblocksGameplayController::PlayRound() {
  auto& roundData = _gameData->RoundData[_roundIndex];
  // Only the number of letters is used here; their order differs from call to call. Three targets
  // and two distractors look up the placements for "5".
  int carCount = std::ssize(roundData->AllLetters());
  auto placements = _carPlacements.find(std::to_string(carCount));
  if (placements == _carPlacements.end()) {
    auto message = Format("No placement data for car count: {0}", carCount);
    Log::Error(message);
    return Promise<>::Failed(KeyNotFoundException(message));
  }

  _arena->GameCamera->Owner().Get<Animator>()->SetTrigger("Reset");
  auto round = Make<JostleblocksRound>();
  _injector->Inject(round);
  round->Setup(roundData, _garage->SetVehiclesForRound(*_arena, carCount), placements->second, _arena);
  // Stored before it plays, so that a pause reaches it and FinishRound finds it at the back.
  _rounds.push_back(round);
  return round->Play();
}

IPromise<> JostleblocksGameplayController::FinishRound() {
  _summary.push_back(_rounds.back()->GetSummary());
  if (_score) *_score += _rounds.back()->Score();
  // The index stays on the last round, whose target the outro still needs.
  if (IsLastRound()) return Promise<>::Resolved();
  // Must come before the transition, which stops the round at _roundIndex - 1: after the first
  // round the index is 1 and round 0 is stopped.
  ++_roundIndex;
  // The next round is chained into this promise, so the one that StartGame waits for resolves
  // after the last round.
  return RoundTransition(/*shuffleColors=*/true)->Chain(this, &Controller::PlayNextRound);
}

IPromise<> JostleblocksGameplayController::RoundTransition(bool shuffleColors) {
  _audioManager->Play(_audioKeys->SFX_FlagWipe);
  _arena->FlagWipeLeft->SetTrigger("WipeFromLeft");
  _arena->FlagWipeRight->SetTrigger("WipeFromRight");
  // By this time the flags cover the view, so changes made here and by whoever waits for the
  // promise are not seen.
  return _waitPromiseService->Run(0.45s)->Then(this, &Controller::ChangeRoundBehindFlags, shuffleColors);
}

void JostleblocksGameplayController::ChangeRoundBehindFlags(bool shuffleColors) {
  // During the intro's wipe the index is still 0 and there is no earlier round to stop.
  if (_roundIndex > 0) {
    if (!IsLastRound()) _arena->Nibbet->TriggerReset();
    _rounds[_roundIndex - 1]->StopUpdating();
  }
  if (shuffleColors) _garage->ShuffleTileColors();
}

// A child who has poked the robot since the last car would hear the instructions in the middle of it.
IPromise<> JostleblocksGameplayController::PlayOutro() {
  _inactivityService->CancelTimer();
  _audioManager->PlayWithDelays(_audioKeys->SFX_Outro, "", 0.65s, 0.25s);
  // The stage changes at 0.45s and the voice starts at 0.5s. The outro lasts at least 7s, or
  // longer if the voice does.
  return PromiseUtilities::All({RoundTransition(/*shuffleColors=*/false)->Then(this, &Controller::SetStageForOutro),
                                _waitPromiseService->Run(0.5s)->Chain(this, &Controller::TriggerOutroVO),
                                _waitPromiseService->Run(7s)})
      ->Then(this, &Controller::ResetFromIntro);
}

void JostleblocksGameplayController::SetStageForOutro() {
  // Takes the crane off the fixed update before it is moved, or Sway would go on setting its blend
  // and hooks during the outro animation.
  _arena->Crane->Dispose();
  _arena->OutroMesh->SetActive(true);
  SeatOn(_arena->Crane->Owner(), _arena->OutroPos);
  SeatOn(_arena->Nibbet->Owner(), _arena->OutroPos);

  auto& camera = _arena->GameCamera->Owner();
  // The camera's own animator is switched off so that it cannot override the place given here.
  // From now on the camera moves with CameraOutro, its new parent.
  camera.Get<Animator>()->SetEnabled(false);
  SeatOn(camera, _arena->CameraOutro->Owner());
  // Comes after SeatOn, which resets position and angles to zero.
  camera.SetLocalPosition({0, 0, 0.25f});
  camera.SetLocalAngles({0, 180, 0});

  _garage->SetVehiclesForOutro(*_arena, _gameData->RoundData[_roundIndex]->Target());
  _arena->Crane->SetAnimationTrigger("Outro");
  _arena->Nibbet->TriggerOutro();
  _arena->CameraOutro->SetTrigger("Outro");
}

// Pausing and ending

void JostleblocksGameplayController::OnPause() {
  // OnResume undoes these steps in the same order as the base class allows for: base first, then
  // the world, then the particles.
  SetWorldPaused(true);
  GameplayController::OnPause();
  _pausedParticleSystems.Pause(Owner());
}

void JostleblocksGameplayController::OnResume() {
  GameplayController::OnResume();
  SetWorldPaused(false);
  _pausedParticleSystems.Resume();
}

// All rounds: behind the flags it is still the last one that drives the cars.
void JostleblocksGameplayController::SetWorldPaused(bool paused) {
  _walkService->SetIsPaused(paused);
  for (auto& round : _rounds) round->SetPause(paused);
  // The arena is found in SetupGame, so a pause before that has no crane to stop.
  if (_arena) _arena->Crane->SetPause(paused);
}

void JostleblocksGameplayController::EndGameSession(const GameEndedEventArgs& quitArgs) {
  // Hands over one summary per finished round, so a game that is left early reports just the
  // rounds completed so far.
  _gameSessionService->EndGame(quitArgs, Make<AdaptiveScoringDataPayload<JostleblocksRoundSummary>>(_summary), _score);
}

void JostleblocksGameplayController::Dispose() {
  GameplayController::Dispose();
  _prerenderer->Dispose();
  // The arena may not have been found yet if the game is closed early.
  if (_arena) _arena->Dispose();
  for (auto& round : _rounds) round->Dispose();
}

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
