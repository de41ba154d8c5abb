// How a question comes and goes. It changes only what its own presentation needs, and only the last one of a quiz
// gives the page back.

#include "book-player/quiz/QuizQuestion.h"
#include "book-player/util/TweenAnimationExtensions.h"
#include "host/ui/LayoutGroup.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;
using enum QuizPresentationType;

constexpr Duration SlideInOutTransTime = 0.75s;
constexpr float MiniModalPixelMultiplier = 0.01f;
constexpr float FeatureShiftAmountWithOutProgressBar = 40, FeatureShiftAmountWithProgressBar = 30;

// The smaller the multiplier, the larger a sliced picture's corners: the panel is round while it is small.
static Tween TweenPixelMultiplier(Ref<Image> image, float from, float to, Duration time) {
  auto write = [image](float multiplier) { image->SetFields({{"borderScale", 1 / multiplier}}); };
  write(from);
  return Tweens::Between<float>(from, to, time, write).For(image);
}

Task<> QuizQuestion::Enter() {
  if (!IsModal()) co_await DismissModalIfOpen();
  Reveal();
  ToggleButton(_sharedReferences->ZelviButton(), false, IsModal());
  ShiftFeaturesIfNecessary(PresentationType() == Embedded);

  switch (PresentationType()) {
    case Embedded:
      UncoverPage();
      co_await SetTopUI(true, true);
      co_return;
    case Modal:
      UncoverPage();
      co_await ToggleModal(true, false);
      break;
    case FullScreen:
      SetTopUI(true, true).Forget();
      co_await CoverPage();
      break;
  }
  co_await Slide(0, Ease::OutBack);
}

Task<> QuizQuestion::EndQuestion() {
  Tweens::Fade(_sharedReferences->ProgressBarCanvas(), 1, DurationQuarterSecond);  // a look back may have hidden it
  co_await _updateProgressBar();
  if (PresentationType() != Embedded) co_await Slide(-_rectTransform->Width(), Ease::InBack);
  if (_isLastQuestion) {
    if (_isLastPage) co_await PraiseReader();
    if (PresentationType() == Embedded) ShiftFeaturesIfNecessary(false);
    if (IsModal()) co_await ToggleModal(false, false);
    UncoverPage();
    SetTopUI(false, true).Forget();
  }
  Owner().SetActive(false);
  ToggleButton(_sharedReferences->ContinueButton(), false, false);
}

void QuizQuestion::Reveal() {
  _canvasGroup->SetAlpha(1);
  ToggleGroup(*_canvasGroup, true);
}

Task<> QuizQuestion::Slide(float toX, Ease ease) {
  return Watch(Tweens::MoveRect(_rectTransform, {toX, 0}, SlideInOutTransTime).With(ease));
}

// The page

Task<> QuizQuestion::CoverPage() {
  auto blank = _sharedReferences->BlankBackground();
  blank->SetCatchesPointers(true);
  if (blank->Color().A < 1) co_await Watch(Tweens::Fade(blank, 1, DurationHalfSecond));
}

void QuizQuestion::UncoverPage() {
  _sharedReferences->BlankBackground()->SetCatchesPointers(false);
  Tweens::Fade(_sharedReferences->BlankBackground(), 0, DurationHalfSecond);
}

void QuizQuestion::ShiftFeaturesIfNecessary(bool shiftDown) {
  if (_sharedReferences->IsShiftedDown != shiftDown) ShiftFeatures(shiftDown).Forget();
}

Task<> QuizQuestion::ShiftFeatures(bool shiftDown) {
  Play(shiftDown ? _sharedReferences->OpenSFX() : _sharedReferences->CloseSFX());
  float amount = _isOnlyQuestion ? FeatureShiftAmountWithOutProgressBar : FeatureShiftAmountWithProgressBar;
  for (auto& feature : _getShiftablePageFeatures()) {
    auto rectangle = feature ? feature->Owner().Get<Host::RectTransform>() : nullptr;
    if (!rectangle) continue;
    float toY = rectangle->AnchoredPosition().y + (shiftDown ? -amount : amount);
    Tweens::MoveRect(rectangle, Axis::Vertical, toY, DurationHalfSecond).With(Ease::InOutQuad);
  }
  co_await Wait(500ms);
  _sharedReferences->IsShiftedDown = shiftDown;
}

// The top bar

Task<> QuizQuestion::SetTopUI(bool turnOn, bool introduceQuestion) {
  auto topBar = _sharedReferences->TopUICanvasGroup();
  bool wasShowing = topBar->Alpha() != 0;
  Tween fade = Tweens::Fade(topBar, turnOn ? 1 : 0, DurationHalfSecond);
  if (turnOn && introduceQuestion) co_await IntroduceQuestionText(wasShowing);
  ToggleGroup(*topBar, turnOn);
  if (!turnOn) co_await Watch(fade);
}

Task<> QuizQuestion::IntroduceQuestionText(bool isAnotherShowing) {
  auto bubble = _sharedReferences->QuestionButton()->Owner().Get<Host::RectTransform>();
  auto group = bubble->Owner().Get<CanvasGroup>();
  if (isAnotherShowing) {
    Tweens::Fade(group, 0, DurationHalfSecond);
    co_await ShrinkBubble(bubble);
  } else {
    group->SetAlpha(0);
    bubble->SetSize(Axis::Horizontal, MinQuestionBubbleSize);
  }

  auto text = _sharedReferences->QuestionText();
  text->SetText(_questionText);
  text->SetAlpha(0);
  Tweens::Fade(group, 1, DurationHalfSecond);
  Tweens::Fade(text, 1, DurationHalfSecond).After(0.2s);
  co_await FitBubble(bubble, text->Boxes().Bounds().Size.x);
}

Task<> QuizQuestion::FitBubble(Ref<Host::RectTransform> bubble, float textWidth) {
  float width = textWidth + bubble->Owner().Get<LayoutGroup>()->Padding().Total().x;
  return Watch(Tweens::Resize(bubble, Axis::Horizontal, width, DurationHalfSecond).With(Ease::OutBack));
}

Task<> QuizQuestion::ShrinkBubble(Ref<Host::RectTransform> bubble) {
  return Watch(Tweens::Resize(bubble, Axis::Horizontal, MinQuestionBubbleSize, DurationHalfSecond).With(Ease::OutBack));
}

// The modal panel

Task<> QuizQuestion::ToggleModal(bool toOpen, bool allowInteractionAfter) {
  if (toOpen != _sharedReferences->IsModalPanelOpen) {
    co_await (toOpen ? OpenModal(allowInteractionAfter) : CloseModal(allowInteractionAfter));
    _sharedReferences->IsModalPanelOpen = toOpen;
  } else if (toOpen && !allowInteractionAfter) {
    co_await SetTopUI(true, true);
  }
}

Task<> QuizQuestion::DismissModalIfOpen() {
  if (!_sharedReferences->IsModalPanelOpen) co_return;
  co_await ToggleModal(false, false);
  Tweens::Fade(_sharedReferences->ProgressBarCanvas(), 1, DurationHalfSecond);
  _startSequence = {};
}

Task<> QuizQuestion::OpenModal(bool allowInteractionAfter) {
  auto speechBubble = _sharedReferences->ModalSpeechBubble(), panel = _sharedReferences->ModalBackground();
  _disablePageFeatures(true);
  Tweens::Fade(_sharedReferences->ModalQuestionBubble(), 0, DurationQuarterSecond);
  TweenAnimationExtensions::PopOpen(speechBubble->Owner(), Vector3(1), 1.1f, DurationHalfSecond);
  co_await Watch(Tweens::Fade(speechBubble, 1, DurationHalfSecond));

  panel->SetCatchesPointers(true);
  panel->SetAlpha(1);
  panel->Owner().SetLocalScale(Vector3(0));
  TweenPixelMultiplier(panel, MiniModalPixelMultiplier, 1, DurationHalfSecond).With(Ease::OutQuad);
  co_await Watch(Tweens::Scale(panel->Owner(), 1, DurationHalfSecond));
  speechBubble->SetAlpha(0);

  Task<> topBar = SetTopUI(true, !allowInteractionAfter);
  Tween fade = Tweens::Fade(_canvasGroup, 1, DurationHalfSecond);
  if (allowInteractionAfter) {
    ToggleButton(_sharedReferences->MinimizeModalButton(), true, true, 0s);
    ToggleButton(_sharedReferences->IDKButton(), true, true);
  } else {
    co_await topBar;
    co_await Watch(fade);
  }
  ToggleGroup(*_canvasGroup, true);
  Tweens::Fade(_sharedReferences->ProgressBarCanvas(), 1, DurationHalfSecond);
}

Task<> QuizQuestion::CloseModal(bool allowInteractionAfter) {
  auto speechBubble = _sharedReferences->ModalSpeechBubble(), panel = _sharedReferences->ModalBackground();
  _startSequence.Cancel();
  ToggleSubmit(false);
  ToggleButton(_sharedReferences->IDKButton(), false, false);
  Tweens::Fade(_sharedReferences->ProgressBarCanvas(), 0, DurationHalfSecond);
  ToggleGroup(*_canvasGroup, false);
  Tweens::Fade(_canvasGroup, 0, DurationHalfSecond);
  co_await SetTopUI(false, false);

  ToggleButton(_sharedReferences->ZelviButton(), false, true);
  speechBubble->SetAlpha(allowInteractionAfter ? 1 : 0);
  speechBubble->Owner().SetLocalScale(Vector3(allowInteractionAfter ? 1 : 0));
  panel->SetCatchesPointers(false);
  Tweens::Fade(panel, 0, DurationHalfSecond).With(Ease::InQuad);
  TweenPixelMultiplier(panel, 1, MiniModalPixelMultiplier, DurationHalfSecond);
  co_await Watch(Tweens::Scale(panel->Owner(), 0, DurationHalfSecond));
  if (!allowInteractionAfter) co_return;

  ToggleButton(_sharedReferences->ZelviButton(), true, true);
  _enablePageFeatures(Modal);
  Tweens::Fade(_sharedReferences->ModalQuestionBubble(), 1, DurationQuarterSecond);
}

}  // namespace Ombrel::TemplatesBookPlayer
