#include "games/read-along/gameplay/PracticeGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

IPromise<> PracticeGameplayController::OnInactiveThresholdReached() {
  InactivityService->PauseTimer(true);
  Run(PlayInactivity());
  return Promise<>::Resolved();
}

// A prompt that is cut off goes no further. Whatever cut it off restarts the timer.
Routine PracticeGameplayController::PlayInactivity() {
  auto prompt = ChoosePrompt();
  auto idleTime = InactivityService->InactivityTimer();
  if (prompt) {
    co_yield Say(prompt->Line);
    if (prompt->Target)
      PointAt(prompt->Target);
    else if (!HelpingHandService->IsVisible())
      ShowSliderHint();
    LearningAnalyticsService->LogInactivityPrompt(Format("IP_{0}", prompt->Line), idleTime);
  }
  InactivityService->PauseTimer(false);
}

std::optional<PracticeGameplayController::Prompt> PracticeGameplayController::ChoosePrompt() const {
  if (_endDialogueVisible) return Prompt{Lines().TapYesToReadTheStoryAgain, WorldController->YesButton->Owner()};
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
    GameAudioService->Stop(*line, /*warnIfNotPlaying=*/false);
}

// The hand

void PracticeGameplayController::PointAt(const Place& target) {
  HelpingHandService->Show(target->Position(), /*continuePulsing=*/true);
}

void PracticeGameplayController::ShowSliderHint() {
  HelpingHandService->TweenFromTo(_projector->Slider->Position(), _projector->SliderEndPosition->Position(), 2s,
                                  /*isLooping=*/true, /*continuePulsing=*/true);
}

void PracticeGameplayController::DisableHelpingHand() { HelpingHandService->Hide(); }

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
