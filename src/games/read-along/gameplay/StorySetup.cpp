/*
 * Builds the story's scene, ties its controls to the handlers, and takes it all down again.
 * `SetupSteps` gives the order of the setup, in which `SetupStory` does the wiring once the world
 * and the pictures are there. `Handlers` serves both `SetupStory` and `Dispose`, so a new event
 * needs only one entry to be added and removed. The cached `_sliderController` also tells
 * `Dispose` whether the setup got as far as the wiring.
 */
#include "games/read-along/gameplay/PracticeGameplayController.h"

#include "games/read-along/projector/TextController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

PracticeGameplayController::PracticeGameplayController()
    : LevelController({.Banks = Common::LevelOptions::BankSource::Bundles,
                       .AmbientColor = "E2E2E2",
                       .AppEvents = Common::AppEvents::TimedToLearningAnalytics}) {}

PracticeGameplayController::Steps PracticeGameplayController::SetupSteps() {
  // Later steps use what earlier ones leave behind: the hand, the pictures and the story all reach
  // into `_worldController`, so they come after it. The loading screen goes last, when the first
  // round has been started behind it.
  return {{this, &Story::SetupWorldData},
          {this, &Story::SetupWorldController},
          {this, &Story::SetupSounds},
          {this, &Story::SavePreviousLightingSettings},
          {this, &Story::ApplyBaseLightSettings},
          {this, &Story::SetNewAmbientLightColor},
          {this, &Story::SetupBackButton},
          {this, &Story::SetupHelpingHand},
          {this, &Story::SetupInactivityService},
          {this, &Story::ResetForLevel},
          {this, &Story::SetupCardSprites},
          {this, &Story::SetupStory},
          {this, &Story::PlayLevelIntroSequence},
          {this, &Story::TryStartNextRound},
          {this, &Story::HideLoadingScreen}};
}

IPromise<> PracticeGameplayController::SetupWorld() {
  return _worldController->Setup(Owner(), _gameWorldData, Entity()->Scene(), Settings);
}

void PracticeGameplayController::SetupHelpingHand() {
  _helpingHandService->SetScaleOffset(Vector3(0.6f));
  // The world holds the hand as well, because `PauseWorld` looks for it there.
  _worldController->HelpingHand = _helpingHandService;
}

IPromise<> PracticeGameplayController::SetupCardSprites() {
  // The chained promise covers handing the pictures to the projector, not just loading them.
  return LoadItem<SpriteDictionary>(Settings->CardSpritesDictionaryName)
      ->Chain(this, [this](const Shared<SpriteDictionary>& pictures) {
        return _worldController->ProjectorController->SetSprites(pictures);
      });
}

void PracticeGameplayController::SetupStory() {
  // Page 0 is the title and takes the first sentence, so an empty list would leave nothing to show
  // or read. Thrown before anything is cached or wired.
  if (Settings->Sentences.empty()) throw InvalidOperationException("The story has no sentences.");
  // Both have to be set before `Handlers` runs, as it takes the addresses of the slider's events.
  _projector = _worldController->ProjectorController;
  _sliderController = _worldController->SliderController;
  for (auto& [event, handler] : Handlers()) event->Add(handler);

  _projector->SetServices(_sounds, *_injector);
  // True gives the button its shut look, since the story begins with nothing to go on to.
  _projector->ToggleFFButton(true);
  for (auto& word : _projector->TextControllers()) _injector->Inject(word);
  _sliderController->SetServices(_learningAnalyticsService, this);
  _projector->OutroAnimatorsObjectTemplateArray = _worldController->OutroAnimators;

  // One setting decides for all three, so that the projector and the slider cannot disagree with
  // the story about the mode. Only echo mode asks the child to try again.
  _echoMode = Settings->ModeSettings.IsEcho();
  _projector->EchoMode = _sliderController->TryAgainEnabled = _echoMode;
  _projector->SetUpStoryMaterials();
  _storyAudioStrings = Settings->StoryVoKeys.BySlide();
  RestartTimer();
}

std::vector<std::pair<Event<>*, Callback<>>> PracticeGameplayController::Handlers() {
  auto& world = *_worldController;
  auto& slider = *_sliderController;
  return {{&world.PlayButton->OnPlayButtonPressed, {this, &Story::OnEarButtonPressed}},
          {&world.NextButton->OnNextButtonPressed, {this, &Story::OnNextButtonPressed}},
          {&slider.SliderAtEnd, {this, &Story::OnSliderAtEnd}},
          {&slider.TryAgainSequence, {this, &Story::OnTryAgain}},
          {&slider.PlayChoralSentence, {this, &Story::OnChoralSentencePlayed}},
          {&slider.SliderMoving, {this, &Story::RestartTimer}},
          {&slider.SliderMoving, {this, &Story::DisableHelpingHand}},
          {&slider.SliderMoving, {this, &Story::StopInactivityAudio}},
          {&slider.SliderStart, {this, &Story::SliderStartEvent}},
          {&slider.SliderStop, {this, &Story::SliderEndEvent}},
          {&world.YesButton->OnYesButtonPressed, {this, &Story::OnYesButtonPressed}},
          {&world.NoButton->OnNoButtonPressed, {this, &Story::OnNoButtonPressed}},
          {&world.PictureButton->OnPictureButtonPressed, {this, &Story::OnPictureButtonPressed}}};
}

IPromise<> PracticeGameplayController::PlayRoundIntroSequence() {
  // No reminder should fall into the title's intro. The promise returned below is already
  // resolved, so the caller does not wait for the intro to end.
  _inactivityService->PauseTimer(true);
  Run(PlayTitlePageIntro());
  return Promise<>::Resolved();
}

void PracticeGameplayController::PauseWorld(bool isPaused) {
  // Without a hand there is nothing to pause.
  if (auto& hand = _worldController->HelpingHand) isPaused ? hand->Pause() : hand->Resume();
}

void PracticeGameplayController::GameEnd(GameEndType endType) {
  // The score passes whatever the end type, as a story cannot be failed.
  Finish(endType, Make<GameData::ReadingWithPimmEndActivityDataPayload>(endType, /*isPassingScore=*/true),
         {.NamesActivity = true});
}

void PracticeGameplayController::Dispose() {
  // If the setup stopped early, say on a story without sentences, the slider is still null and
  // nothing was wired; the test then ends before it touches the world. `HasControls` is asked
  // because `Handlers` reaches through the buttons.
  if (_sliderController && _worldController->HasControls()) {
    for (auto& [event, handler] : Handlers()) event->Remove(handler);
    _projector->AllowTaps = false;
  }
  if (_gameAudioService) _gameAudioService->StopAll();
  // Comes after the handlers are gone, so that no press can start another routine behind it. The
  // base class goes last, while the services used above are still needed.
  _gameRoutineService->KillAll();
  LevelController::Dispose();
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
