/*
 * Grows a reading meter step by step and fades it in and out. Init must run first: it records the
 * meter's place and the mask's width, from which the later steps are worked out. UpdateProgress
 * then runs one sequence of appearing, growing, waiting and fading, while a press cancels _hiding
 * so that a Hide still waiting does not fade the meter.
 */
#include "book-player/widgets/ProgressMeterController.h"

#include "book-player/util/OwnCanvas.h"
#include "host/tweens/LookTweens.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

constexpr Duration FadeTime = 0.5s, SlideTime = 1s, GrowTime = 1s, ShowTime = 3s;
constexpr Vector2 SlideFrom{0, 150};

void ProgressMeterController::Describe(Description<ProgressMeterController>& d) {
  using Self = ProgressMeterController;
  d.Requires<CanvasGroup>()
      .Field("_progressMeter", &Self::_progressMeter)
      .Field("_mask", &Self::_mask)
      .Field("_fill", &Self::_fill)
      .Field("_raycast", &Self::_raycast);
}

void ProgressMeterController::Init() {
  _canvasGroup = Owner().Get<CanvasGroup>();
  _canvasGroup->SetAlpha(0);
  _restingPlace = _progressMeter->AnchoredPosition();
  _endPixelCount = _mask->Width();
  _fill->SetSize(Axis::Horizontal, 0);
  _hiding = CancelSource::LinkedTo({_lifetime});
  GiveOwnCanvas(_fill->Owner());
}

Task<> ProgressMeterController::UpdateProgress() {
  Enable();
  ++_completedSteps;
  // The last step's sequence may still be running, and would work on the same meter as the new
  // one.
  _sequence.Kill();
  // With 4 steps and a mask 200 wide, the second step gives 200 * 2 / 4 = 100.
  float width = _endPixelCount * static_cast<float>(_completedSteps) / static_cast<float>(_maxSteps);
  _sequence = TweenSequence()
                  .Then(Appear())
                  .Then(Tweens::Resize(_fill, Axis::Horizontal, width, GrowTime).With(Ease::OutQuart))
                  .Wait(ShowTime)
                  .Then(Tweens::Fade(_canvasGroup, 0, FadeTime))
                  .For(this);
  return _sequence.Done(_lifetime);
}

// It slides in the first time, and fades in after that.
Tween ProgressMeterController::Appear() {
  // The exchange yields the old value, so only the first call goes on to the slide.
  if (std::exchange(_hasAppeared, true)) {
    _progressMeter->SetAnchoredPosition(_restingPlace);  // the slide may have been cut short
    return Tweens::Fade(_canvasGroup, 1, FadeTime);
  }
  _canvasGroup->SetAlpha(1);
  _progressMeter->SetAnchoredPosition(_restingPlace + SlideFrom);
  return Tweens::MoveRect(_progressMeter, _restingPlace, SlideTime).With(Ease::InOutBack);
}

void ProgressMeterController::SetTappable(bool isTappable) {
  _raycast->SetCatchesPointers(isTappable);
  _canvasGroup->SetInteractable(isTappable);
}

void ProgressMeterController::ShowProgressBar() {
  _hiding.Cancel();
  Tweens::Fade(_canvasGroup, 1, FadeTime);
}

void ProgressMeterController::OnPointerUp(Pointer&) {
  // A press cancelled the old source, and a Hide that waits on it would end without fading, so
  // each release needs a new one.
  _hiding = CancelSource::LinkedTo({_lifetime});
  Hide(ShowTime, FadeTime).Forget();
}

Task<> ProgressMeterController::Hide(Duration delay, Duration fadeTime) {
  co_await Delay(delay, _hiding);
  if (!_hiding.IsCancelled()) Tweens::Fade(_canvasGroup, 0, fadeTime);
}

}  // namespace Ombrel::TemplatesBookPlayer
