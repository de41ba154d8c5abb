/*
 * Takes a game from loading to its end. SetupAsync runs the steps one after another, each through
 * RunStep, and sends a failure in any of them to the error popup. In between, the menu's callbacks
 * pause and resume the game. OnActivityEnd closes it once: it logs the score, ends the session and
 * releases the sound.
 */
#include "legacy/game-kit/gameplay/GameplayController.h"

#include "legacy/util/EnumUtilities.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Gameplay {

void IGameplaySettings::Describe(Description<IGameplaySettings>& d) {
  d.Bases<IEntityComponentSettings>().Field("SoundBankKeys", &IGameplaySettings::SoundBankKeys);
}

void GameplayController<>::Describe(Description<GameplayController>& d) {
  using Self = GameplayController<>;
  d.Bases<EntityComponent>().Mark(
      Injects<&Self::_loadingScreenService, &Self::_activityErrorScreenService, &Self::_injector,
              &Self::_gameSessionService, &Self::_contentFactory, &Self::_entityFactory, &Self::_container,
              &Self::_contentLoadingService, &Self::_gameSoundBankLocator, &Self::_gameAudioService,
              &Self::_waitPromiseService, &Self::_inactivityService, &Self::_jsonService, &Self::_gameRoutineService,
              &Self::_helpingHand, &Self::_learningAnalyticsService, &Self::_menu, &Self::_pause, &Self::_soundBanks,
              &Self::_failure>());
}

// Setting up

IPromise<> GameplayController<>::SetupAsync() {
  using Self = GameplayController<>;
  // Only the first content set is used; without one, _contentSet is null.
  auto& contentSets = Entity()->Scene()->ScenePayload()->ContentSets;
  _contentSet = contentSets.empty() ? nullptr : contentSets.front();

  Promise<>::Factories steps;
  // The order matters: the loading screen hides only after SetupGame has finished, and StartGame
  // comes last, so the child doesn't see a half-built game.
  for (Step step : {&Self::ApplyLightSettings, &Self::StartGameSession, &Self::SetupAudioMixers, &Self::SetupSounds,
                    &Self::SetupBackButton, &Self::SetupInactivityService, &Self::SetupGame, &Self::HideLoadingScreen,
                    &Self::StartGame})
    steps.push_back({this, &Self::RunStep, step});
  return PromiseUtilities::Sequence(steps)->Catch(this, &Self::OnFailedToLoadGame);
}

// Thrown, an error would go to whatever finished the step before, and the chain would stay pending.
IPromise<> GameplayController<>::RunStep(Step step) {
  // This catches what a step throws while it is being called. A promise that fails later carries
  // its own error to the same Catch.
  try {
    return (this->*step)();
  } catch (...) {
    return Promise<>::Failed(Error::Current());
  }
}

// The light belongs to the scene, and needs no putting back.
IPromise<> GameplayController<>::ApplyLightSettings() {
  _light.Darken(/*intensity=*/0);
  return Promise<>::Resolved();
}

IPromise<> GameplayController<>::StartGameSession() {
  // The start is logged only when the session call has succeeded.
  return StartAPIGameSession()->Then(this, [this] { _learningAnalyticsService->LogStartActivity(ActivityType::Game); });
}

void GameplayController<>::OnActivityStartException(const Error& exception, const IPromise<>& activityStartedPromise) {
  Log::Error(
      "Start-Activity API call failed. Check that:\n"
      "1) This CID is setup to receive Start-Activity calls (confirm with API team).\n"
      "2) The deserialization structure matches the response payload received.");
  // Failing the promise hands the error to whoever waits for it; the log entry alone would leave
  // them waiting.
  activityStartedPromise->Fail(exception);
}

IPromise<> GameplayController<>::SetupAudioMixers() {
  std::vector<IPromise<>> mixers;
  // The mixers load side by side, one for each channel. The asset name is built from the channel's
  // name, so a new or renamed channel needs a matching mixer in the content.
  for (auto channel : EnumUtilities::EnumerateValues<GameAudioOutputChannel>()) {
    auto name = Format("AudioMixer-{0}", NameOf(channel));
    // Copies the channel, since the load can finish after the loop has moved on.
    auto bind = [=, this](const Shared<Mixer>& mixer) { _gameAudioService->BindAudioMixer(channel, mixer); };
    auto item = Make<Sdk::RuntimeContentItemPayload>(name, name, "AudioMixers");
    mixers.push_back(_contentFactory->Load<Mixer>(item)->Then(this, bind));
  }
  return PromiseUtilities::All(mixers);
}

IPromise<> GameplayController<>::SetupBackButton() {
  using Self = GameplayController<>;
  return _menu->Setup(Entity()->Scene()->Owner(), {this, &Self::OnPause}, {this, &Self::OnResume},
                      {this, &Self::OnQuitConfirmed});
}

IPromise<> GameplayController<>::HideLoadingScreen() {
  _loadingScreenService->ShowScreen(false);
  return Promise<>::Resolved();
}

void GameplayController<>::OnFailedToLoadGame(const Error& exception) {
  _failure->Show("Game failed to load: " + exception.Message());
}

// Pausing

void GameplayController<>::OnPause() {
  // The helping hand is paused separately, because GamePause holds only the scene, routines,
  // sounds and idle timer. OnResume has to undo each of these calls.
  _learningAnalyticsService->LogPause(true);
  _pause->Pause();
  _helpingHand->Pause();
}

void GameplayController<>::OnResume() {
  _learningAnalyticsService->LogPause(false);
  _pause->Resume();
  _helpingHand->Resume();
}

void GameplayController<>::OnApplicationFocus(bool hasFocus) {
  // The check covers a change of focus that comes before the services are injected.
  if (_learningAnalyticsService) _learningAnalyticsService->LogFocus(hasFocus);
}

// Ending

IPromise<> GameplayController<>::OnActivityEnd(GameEndType quitType) {
  // The flag is set even when the session already has an outcome, so a second call does nothing in
  // either case. An ending that came from elsewhere, such as the error popup, is not logged or
  // ended again here.
  if (!std::exchange(_hasEnded, true) && !_gameSessionService->Outcome()) {
    _learningAnalyticsService->LogEndActivity(quitType, _score);
    EndGameSession(GameEndedEventArgs(quitType));
    _inactivityService->CancelTimer();
    Dispose();
  }
  // Resolved in both cases, so a caller can wait for it without knowing whether the game had
  // already ended.
  return Promise<>::Resolved();
}

// OnActivityEnd calls this after the session has ended and the idle timer is cancelled.
void GameplayController<>::Dispose() {
  _helpingHand->Hide();
  _gameAudioService->Dispose();
}

}  // namespace Ombrel::Keldra::Reading::Gameplay
