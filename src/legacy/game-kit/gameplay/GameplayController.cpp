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
      Injects<&Self::LoadingScreenService, &Self::ActivityErrorScreenService, &Self::Injector,
              &Self::GameSessionService, &Self::ContentFactory, &Self::EntityFactory, &Self::Container,
              &Self::ContentLoadingService, &Self::GameSoundBankLocator, &Self::GameAudioService,
              &Self::WaitPromiseService, &Self::InactivityService, &Self::JsonService, &Self::BackButton,
              &Self::GameRoutineService, &Self::HelpingHand, &Self::LearningAnalyticsService, &Self::_pause,
              &Self::_soundBanks, &Self::_failure>());
}

// Setting up

IPromise<> GameplayController<>::SetupAsync() {
  using Self = GameplayController<>;
  auto& contentSets = Entity()->Scene()->ScenePayload()->ContentSets;
  ContentSet = contentSets.empty() ? nullptr : contentSets.front();

  Promise<>::Factories steps;
  for (Step step : {&Self::ApplyLightSettings, &Self::StartGameSession, &Self::SetupAudioMixers, &Self::SetupSounds,
                    &Self::SetupBackButton, &Self::SetupInactivityService, &Self::SetupGame, &Self::HideLoadingScreen,
                    &Self::StartGame})
    steps.push_back({this, &Self::RunStep, step});
  return PromiseUtilities::Sequence(steps)->Catch(this, &Self::OnFailedToLoadGame);
}

// Thrown, an error would go to whatever finished the step before, and the chain would stay pending.
IPromise<> GameplayController<>::RunStep(Step step) {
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
  return StartAPIGameSession()->Then(this, [this] { LearningAnalyticsService->LogStartActivity(ActivityType::Game); });
}

void GameplayController<>::OnActivityStartException(const Error& exception, const IPromise<>& activityStartedPromise) {
  Log::Error(
      "Start-Activity API call failed. Check that:\n"
      "1) This CID is setup to receive Start-Activity calls (confirm with API team).\n"
      "2) The deserialization structure matches the response payload received.");
  activityStartedPromise->Fail(exception);
}

IPromise<> GameplayController<>::SetupAudioMixers() {
  std::vector<IPromise<>> mixers;
  for (auto channel : EnumUtilities::EnumerateValues<GameAudioOutputChannel>()) {
    auto name = Format("AudioMixer-{0}", NameOf(channel));
    auto bind = [=, this](const Shared<Mixer>& mixer) { GameAudioService->BindAudioMixer(channel, mixer); };
    auto item = Make<Sdk::RuntimeContentItemPayload>(name, name, "AudioMixers");
    mixers.push_back(ContentFactory->Load<Mixer>(item)->Then(this, bind));
  }
  return PromiseUtilities::All(mixers);
}

IPromise<> GameplayController<>::SetupBackButton() {
  using Self = GameplayController<>;
  return BackButton->Initialize(MenuType::Game, Entity()->Scene()->Owner())->Then(this, [this] {
    BackButton->BackButtonSelected.Add({this, &Self::OnMenuOpened});
    BackButton->CancelButtonSelected.Add({this, &Self::OnMenuClosed});
    BackButton->NoButtonSelected.Add({this, &Self::OnMenuClosed});
    BackButton->YesButtonSelected.Add({this, &Self::OnQuitConfirmed});
  });
}

IPromise<> GameplayController<>::HideLoadingScreen() {
  LoadingScreenService->ShowScreen(false);
  return Promise<>::Resolved();
}

void GameplayController<>::OnFailedToLoadGame(const Error& exception) {
  _failure->Show("Game failed to load: " + exception.Message());
}

// Pausing. The menu can still be opened for a moment after the game has ended, by itself or through the error popup.

void GameplayController<>::OnMenuOpened() {
  if (!_hasEnded && !GameSessionService->Outcome()) OnPause();
}

void GameplayController<>::OnMenuClosed() {
  if (!_hasEnded && !GameSessionService->Outcome()) OnResume();
}

void GameplayController<>::OnQuitConfirmed() {
  if (!_hasEnded) OnActivityEnd(GameEndType::Cancel);
}

void GameplayController<>::OnPause() {
  LearningAnalyticsService->LogPause(true);
  _pause->Pause();
  HelpingHand->Pause();
}

void GameplayController<>::OnResume() {
  LearningAnalyticsService->LogPause(false);
  _pause->Resume();
  HelpingHand->Resume();
}

void GameplayController<>::OnApplicationFocus(bool hasFocus) {
  if (LearningAnalyticsService) LearningAnalyticsService->LogFocus(hasFocus);
}

// Ending

IPromise<> GameplayController<>::OnActivityEnd(GameEndType quitType) {
  if (!std::exchange(_hasEnded, true) && !GameSessionService->Outcome()) {
    LearningAnalyticsService->LogEndActivity(quitType, Score);
    EndGameSession(GameEndedEventArgs(quitType));
    InactivityService->CancelTimer();
    Dispose();
  }
  return Promise<>::Resolved();
}

void GameplayController<>::Dispose() {
  HelpingHand->Hide();
  GameAudioService->Dispose();
}

}  // namespace Ombrel::Keldra::Reading::Gameplay
