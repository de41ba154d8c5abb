#include "book-player/quiz/QuizStage.h"

#include "book-player/util/OwnCanvas.h"
#include "book-player/util/TweenAnimationExtensions.h"
#include "host/ui/LayoutGroup.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;
using enum QuizPresentationType;

constexpr float MinQuestionBubbleSize = 200, MiniModalPixelMultiplier = 0.01f;
constexpr float FeatureShiftAmountWithOutProgressBar = 40, FeatureShiftAmountWithProgressBar = 30;

void QuizStage::Initialize(Shared<ITemplatesAudioService> audioService, Ref<QuizSharedReferences> sharedReferences,
                           QuizFeature::GetShiftablePageFeaturesDelegate getShiftablePageFeatures,
                           QuizFeature::EnablePageFeaturesDelegate enablePageFeatures,
                           QuizFeature::DisablePageFeaturesDelegate disablePageFeatures) {
  _audioService = std::move(audioService);
  _sharedReferences = std::move(sharedReferences);
  _getShiftablePageFeatures = std::move(getShiftablePageFeatures);
  _enablePageFeatures = std::move(enablePageFeatures);
  _disablePageFeatures = std::move(disablePageFeatures);

  _sharedReferences->QuestionText()->SetWraps(true);
  GiveOwnCanvas(_sharedReferences->QuestionText()->Owner());
  GiveOwnTappableCanvas(_sharedReferences->IDKButton()->Owner());
}

Task<> QuizStage::Set(QuizPresentationType presentationType, std::string questionText) {
  if (presentationType != Modal) co_await DismissPanel();
  ToggleButton(_sharedReferences->ZelviButton(), false, presentationType == Modal);
  ShiftFeatures(presentationType == Embedded);
  if (presentationType == FullScreen) {
    ShowQuestion(questionText).Forget();
    co_return co_await CoverPage();
  }
  UncoverPage();
  if (presentationType == Modal && !_isPanelOpen) co_await OpenPanel();
  co_await ShowQuestion(questionText);
}

Task<> QuizStage::SetBare() {
  ShiftFeatures(false);
  co_await DismissPanel();
  co_await HideTopBar();
  ToggleButton(_sharedReferences->ZelviButton(), false, false);
  co_await CoverPage();
}

Task<> QuizStage::GiveBack() {
  ShiftFeatures(false);
  if (_isPanelOpen) co_await ClosePanel(false);
  UncoverPage();
  HideTopBar().Forget();
}

void QuizStage::GiveUp() {
  ShiftFeatures(false);
  Abandon();
  _sharedReferences->PutAway();
}

// The page

Task<> QuizStage::CoverPage() {
  auto blank = _sharedReferences->BlankBackground();
  blank->SetCatchesPointers(true);
  if (blank->Color().A < 1) co_await Watch(Tweens::Fade(blank, 1, DurationHalfSecond));
}

void QuizStage::UncoverPage() {
  _sharedReferences->BlankBackground()->SetCatchesPointers(false);
  Tweens::Fade(_sharedReferences->BlankBackground(), 0, DurationHalfSecond);
}

void QuizStage::ShiftFeatures(bool shiftDown) {
  if (std::exchange(_isShiftedDown, shiftDown) == shiftDown) return;
  Play(shiftDown ? _sharedReferences->OpenSFX() : _sharedReferences->CloseSFX());
  bool hasProgressBar = _sharedReferences->ProgressBarCanvas()->Owner().IsActive();
  float amount = hasProgressBar ? FeatureShiftAmountWithProgressBar : FeatureShiftAmountWithOutProgressBar;
  for (auto& feature : _getShiftablePageFeatures()) {
    auto rectangle = feature ? feature->Owner().Get<RectTransform>() : nullptr;
    if (!rectangle) continue;
    float toY = rectangle->AnchoredPosition().y + (shiftDown ? -amount : amount);
    Tweens::MoveRect(rectangle, Axis::Vertical, toY, DurationHalfSecond).With(Ease::InOutQuad);
  }
}

// The top bar

Task<> QuizStage::ShowQuestion(std::string questionText) {
  auto topBar = _sharedReferences->TopUICanvasGroup();
  auto bubble = _sharedReferences->QuestionButton()->Owner().Get<RectTransform>();
  auto group = bubble->Owner().Get<CanvasGroup>();
  bool isAnotherShowing = topBar->Alpha() != 0;
  Tweens::Fade(topBar, 1, DurationHalfSecond);
  if (isAnotherShowing) {
    Tweens::Fade(group, 0, DurationHalfSecond);
    Tween shrinking = Tweens::Resize(bubble, Axis::Horizontal, MinQuestionBubbleSize, DurationHalfSecond);
    co_await Watch(shrinking.With(Ease::OutBack));
  } else {
    group->SetAlpha(0);
    bubble->SetSize(Axis::Horizontal, MinQuestionBubbleSize);
  }

  auto text = _sharedReferences->QuestionText();
  text->SetText(questionText);
  text->SetAlpha(0);
  Tweens::Fade(group, 1, DurationHalfSecond);
  Tweens::Fade(text, 1, DurationHalfSecond).After(0.2s);
  co_await Watch(FitBubble(bubble, text->Boxes().Bounds().Size.x));
  ToggleGroup(*topBar, true);
}

Task<> QuizStage::HideTopBar() {
  ToggleGroup(*_sharedReferences->TopUICanvasGroup(), false);
  return Watch(Tweens::Fade(_sharedReferences->TopUICanvasGroup(), 0, DurationHalfSecond));
}

Tween FitBubble(Ref<RectTransform> bubble, float textWidth) {
  float width = textWidth + bubble->Owner().Get<LayoutGroup>()->Padding().Total().x;
  return Tweens::Resize(bubble, Axis::Horizontal, width, 0.5s).With(Ease::OutBack);
}

// The panel

// The smaller the multiplier, the larger a sliced picture's corners: the panel is round while it is small.
static Tween TweenPixelMultiplier(Ref<Image> image, float from, float to, Duration time) {
  auto write = [image](float multiplier) { image->SetFields({{"borderScale", 1 / multiplier}}); };
  write(from);
  return Tweens::Between<float>(from, to, time, write).For(image);
}

Task<> QuizStage::OpenPanel() {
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
  Tweens::Fade(_sharedReferences->ProgressBarCanvas(), 1, DurationHalfSecond);
  _isPanelOpen = true;
}

Task<> QuizStage::TakePanelBack() {
  co_await OpenPanel();
  Tweens::Fade(_sharedReferences->TopUICanvasGroup(), 1, DurationHalfSecond);
  ToggleGroup(*_sharedReferences->TopUICanvasGroup(), true);
}

Task<> QuizStage::ClosePanel(bool isPutAside) {
  auto speechBubble = _sharedReferences->ModalSpeechBubble(), panel = _sharedReferences->ModalBackground();
  Tweens::Fade(_sharedReferences->ProgressBarCanvas(), 0, DurationHalfSecond);
  co_await HideTopBar();

  ToggleButton(_sharedReferences->ZelviButton(), false, true);
  speechBubble->SetAlpha(isPutAside ? 1 : 0);
  speechBubble->Owner().SetLocalScale(Vector3(isPutAside ? 1 : 0));
  panel->SetCatchesPointers(false);
  Tweens::Fade(panel, 0, DurationHalfSecond).With(Ease::InQuad);
  TweenPixelMultiplier(panel, 1, MiniModalPixelMultiplier, DurationHalfSecond);
  co_await Watch(Tweens::Scale(panel->Owner(), 0, DurationHalfSecond));
  _isPanelOpen = false;
  if (!isPutAside) co_return;

  ToggleButton(_sharedReferences->ZelviButton(), true, true);
  _enablePageFeatures(Modal);
  Tweens::Fade(_sharedReferences->ModalQuestionBubble(), 1, DurationQuarterSecond);
}

Task<> QuizStage::DismissPanel() {
  if (!_isPanelOpen) co_return;
  co_await ClosePanel(false);
  Tweens::Fade(_sharedReferences->ProgressBarCanvas(), 1, DurationHalfSecond);
}

}  // namespace Ombrel::TemplatesBookPlayer
