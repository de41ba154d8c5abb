#include "games/read-along/gameplay/PracticeGameplayController.h"

#include "games/read-along/projector/TextController.h"
#include "host/frame/Chance.h"
#include "host/pointers/Pointers.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

void PracticeGameplayController::Describe(Description<PracticeGameplayController>& d) {
  d.Bases<GameplayController>()
      .Mark(Injects<&Story::_sounds>())
      .Method("SaveInputState", &Story::SaveInputState)
      .Method("DisableAllInputs", &Story::DisableAllInputs)
      .Method("ReenableInputs", &Story::ReenableInputs)
      .Method("OnReadingOutLoudPressed", &Story::OnReadingOutLoudPressed);
}

// Setting up

void PracticeGameplayController::SetupStory() {
  if (Settings->Sentences.empty()) throw InvalidOperationException("The story has no sentences.");
  _projector = WorldController->ProjectorController;
  _sliderController = WorldController->SliderController;
  for (auto& [event, handler] : Handlers()) event->Add(handler);

  _projector->SetServices(_sounds, *Injector);
  _projector->ToggleFFButton(true);
  for (auto& word : _projector->TextControllers()) Injector->Inject(word);
  _sliderController->SetServices(LearningAnalyticsService, this);
  _projector->OutroAnimatorsObjectTemplateArray = WorldController->OutroAnimators;

  _echoMode = Settings->ModeSettings.IsEcho();
  _projector->EchoMode = _sliderController->TryAgainEnabled = _echoMode;
  _projector->SetUpStoryMaterials();
  _storyAudioStrings = Settings->StoryVoKeys.BySlide();
  RestartTimer();
}

std::vector<std::pair<Event<>*, Callback<>>> PracticeGameplayController::Handlers() {
  auto& world = *WorldController;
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
  InactivityService->PauseTimer(true);
  Run(PlayTitlePageIntro());
  return Promise<>::Resolved();
}

void PracticeGameplayController::Dispose() {
  if (_sliderController && WorldController->HasControls()) {
    for (auto& [event, handler] : Handlers()) event->Remove(handler);
    _projector->AllowTaps = false;
  }
  GameplayController::Dispose();
}

// The gates

void PracticeGameplayController::SetEarButton(bool isOpen) {
  _earButtonEnabled = isOpen;
  _projector->TogglePlayButton(!isOpen);
}

void PracticeGameplayController::SetNextButton(bool isOpen) {
  _ffButtonEnabled = isOpen;
  _projector->ToggleFFButton(!isOpen);
}

void PracticeGameplayController::SaveInputState() {
  _earButtonInputState = _earButtonEnabled;
  _ffButtonInputState = _ffButtonEnabled;
  _sliderControllerInputState = _sliderController->AllowInputs;
}

void PracticeGameplayController::DisableAllInputs() {
  SetEarButton(false);
  SetNextButton(false);
  _sliderController->AllowInputs = false;
}

void PracticeGameplayController::ReenableInputs() {
  SetEarButton(_earButtonInputState);
  SetNextButton(_ffButtonInputState);
  _sliderController->AllowInputs = _sliderControllerInputState;
}

// Reports

void PracticeGameplayController::OnReadingOutLoudPressed() { LogTap("reading_icon", false); }

void PracticeGameplayController::LogTap(const std::string& objectName, bool isInteractable) {
  LearningAnalyticsService->LogTap(The<Pointers>().Position(), isInteractable, objectName);
}

void PracticeGameplayController::StartRoundLog() {
  auto start = Make<LearningEvents::RoundStartEvent>("gameplay_round", The<Chance>().Guid(), _roundCount);
  start->AddField("sentence", Sentence());
  LearningAnalyticsService->AddAnalyticsEvent(start);
  _roundStartTime = Now();
  _hasSentStartRoundLog = true;
}

// It counts whole seconds, and shares only the index with its start.
void PracticeGameplayController::EndRoundLog() {
  if (!std::exchange(_hasSentStartRoundLog, false)) return;
  auto duration = MillisecondsSince(_roundStartTime) / 1000 * 1000;
  LearningAnalyticsService->AddAnalyticsEvent(Make<LearningEvents::RoundEndEvent>(
      duration, /*score=*/std::nullopt, "gameplay_round", The<Chance>().Guid(), _roundCount++));
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
