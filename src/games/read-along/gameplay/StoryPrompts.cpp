/*
 * Reminds a child who has gone idle. Reaching the threshold pauses the timer and starts
 * `PlayInactivity`, which has `ChoosePrompt` pick a line from what is open, speaks it, shows the
 * hand and lets the timer run again.
 */
#include "games/read-along/gameplay/PracticeGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

IPromise<> PracticeGameplayController::OnInactiveThresholdReached() {
  _inactivityService->PauseTimer(true);
  Run(PlayInactivity());
  return Promise<>::Resolved();
}

// A prompt that is cut off goes no further. Whatever cut it off restarts the timer.
Routine PracticeGameplayController::PlayInactivity() {
  auto prompt = ChoosePrompt();
  // Read before the line plays, so that nothing that happens meanwhile changes the figure in the
  // report.
  auto idleTime = _inactivityService->InactivityTimer();
  if (prompt) {
    co_yield Say(prompt->Line);
    // Only the slider's prompt has no target. A hand already on show is left alone rather than
    // started afresh.
    if (prompt->Target)
      PointAt(prompt->Target);
    else if (!_helpingHandService->IsVisible())
      ShowSliderHint();
    _learningAnalyticsService->LogInactivityPrompt(Format("IP_{0}", prompt->Line), idleTime);
  }
  // Needed without a prompt, too, or the timer would stay paused.
  _inactivityService->PauseTimer(false);
}

std::optional<PracticeGameplayController::Prompt> PracticeGameplayController::ChoosePrompt() const {
  // The first match wins, so the order matters. With the slider and the ear both open, a child who
  // has not yet tapped the ear is sent there, and only afterwards to the slider.
  if (_endDialogueVisible) return Prompt{Lines().TapYesToReadTheStoryAgain, _worldController->YesButton->Owner()};
  if (_ffButtonEnabled && _sentenceCounter != EndPage())
    return Prompt{Lines().TapTheArrowButtonToGoToTheNextPage, _projector->FFButton};
  if (_ffButtonEnabled) return Prompt{Lines().TapTheArrowButton, _projector->FFButton};
  if (_sliderController->AllowInputs && _tappedEarButtonOnce) return Prompt{SliderInstruction()};
  if (_earButtonEnabled) return Prompt{Lines().TapTheEarButtonToHearMeRead, _projector->EarButton};
  return std::nullopt;
}

void PracticeGameplayController::StopInactivityAudio() {
  auto& lines = Lines();
  for (auto line :
       {&lines.TapTheEarButtonToHearMeRead, &lines.DragTheSliderAndReadOutLoudWithMe,
        &lines.DragTheSliderAndReadOutLoud, &lines.TapTheArrowButtonToGoToTheNextPage, &lines.TapTheArrowButton})
    _gameAudioService->Stop(*line, /*warnIfNotPlaying=*/false);
}

// The hand

void PracticeGameplayController::PointAt(const Place& target) {
  _helpingHandService->Show(target->Position(), /*continuePulsing=*/true);
}

void PracticeGameplayController::ShowSliderHint() {
  _helpingHandService->TweenFromTo(_projector->Slider->Position(), _projector->SliderEndPosition->Position(), 2s,
                                   /*isLooping=*/true, /*continuePulsing=*/true);
}

void PracticeGameplayController::DisableHelpingHand() { _helpingHandService->Hide(); }

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
