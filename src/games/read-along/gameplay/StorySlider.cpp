#include "games/read-along/data/SliderEvents.h"
#include "games/read-along/gameplay/PracticeGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

void PracticeGameplayController::SliderStartEvent() {
  _sliderStartTime = Now();
  auto start = Make<Analytics::Slider_Start>();
  start->SentenceWords = Words();
  _learningAnalyticsService->AddAnalyticsEvent(start);
  _projector->ToggleReadOutLoudIcon(true);
}

void PracticeGameplayController::SliderEndEvent() {
  auto end = Make<Analytics::Slider_End>();
  end->Duration = MillisecondsSince(_sliderStartTime);
  end->SentenceDuration = _audioDuration;
  _learningAnalyticsService->AddAnalyticsEvent(end);
}

// At either end of the track: after a forward pass the handle may only go back, and there it may set out again.
void PracticeGameplayController::OnSliderAtEnd() {
  PlaySound("Slider_End_Bumper_SFX");
  if (_echoMode) {
    _projector->TurnOffAllHighlights();
    StopVoices();
  }
  RestartTimer();
  DisableHelpingHand();

  auto& slider = *_sliderController;
  if (_isTutorial && _echoMode) {
    slider.AllowInputs = false;
    Run(PlayTitlePageTutorialPromptThree());
    return;
  }
  _projector->Resetting = false;
  bool wasForward = !slider.ReverseSlider;
  slider.ReverseSlider = wasForward;
  if (!wasForward || !_echoMode) return;
  SetNextButton(true);
  _projector->AllowTaps = true;  // also if the line that would have allowed them has just been cut off
}

Routine PracticeGameplayController::RewindSlider() {
  PlaySound("Slider_Rewind_Long_SFX");
  co_yield _sliderController->ResetForNewRound(true);
}

// It is the child's turn to read.
void PracticeGameplayController::HandBackSlider() {
  _sliderController->PlaySliderAttract();
  _sliderController->AllowInputs = true;
  _projector->AllowTaps = true;
  _projector->Resetting = false;
  _projector->ToggleReadOutLoudIcon(true);
  SetEarButton(true);
}

// Too fast, in echo mode

void PracticeGameplayController::OnTryAgain() {
  DisableHelpingHand();
  RestartTimer();
  StopVoices();
  Run(TryAgainSequence());
}

Routine PracticeGameplayController::TryAgainSequence() {
  DisableAllInputs();
  _projector->AllowTaps = false;
  co_yield Say(Lines().WhoaThatWasALittleTooFast);
  co_yield DelayBetweenVO;
  co_yield Say(Lines().TryReadingThatAgain);

  _projector->TurnOffAllHighlights();
  _projector->Resetting = true;
  co_yield RewindSlider();
  SetNextButton(false);
  HandBackSlider();
}

// Reading together, in choral mode

void PracticeGameplayController::OnChoralSentencePlayed() {
  if (_echoMode || _choralAudioPlaying) return;
  _choralAudioPlaying = true;
  _ffButtonInputState = _ffButtonEnabled;
  SetNextButton(false);
  _choralReading = Run(PlayChoralSliderAudio());
}

Routine PracticeGameplayController::PlayChoralSliderAudio() {
  SetEarButton(false);
  StopVoices();
  RestartTimer();
  _projector->TurnOffAllHighlights();
  DisableHelpingHand();
  _projector->ToggleReadOutLoudIcon(true);
  co_yield PlaySplitAudio();
  _choralAudioPlaying = false;

  auto& slider = *_sliderController;
  if (_isTutorial) {
    SetNextButton(_ffButtonInputState);
    slider.AllowInputs = false;
    Run(PlayTitlePageTutorialPromptThree());
  } else {
    SetEarButton(true);
    SetNextButton(true);
  }
  if (_isTutorial || (slider.EndHit() && !slider.SliderDragging())) _projector->ToggleReadOutLoudIcon(false);
  _projector->UnloadPreviousMaterial();
}

// For a press that cuts it off. What follows the press rewinds the slider, which can then start another.
void PracticeGameplayController::AbandonChoralReading() {
  _gameRoutineService->KillRoutine(_choralReading);
  _choralAudioPlaying = false;
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
