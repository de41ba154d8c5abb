// How a page answers its features' events, and takes its buttons away and gives them back.

#include "book-player/features/buttons/RepeatButtons.h"
#include "book-player/features/buttons/SpokenButtons.h"
#include "book-player/features/navigation/NavigationFeatures.h"
#include "book-player/features/navigation/QuickNavButton.h"
#include "book-player/features/pictures/Images.h"
#include "book-player/features/text/TextBox.h"
#include "book-player/features/think-alouds/ThinkAloud.h"
#include "book-player/features/timer/PageTimer.h"
#include "book-player/features/vocabulary/VocabPopOver.h"
#include "book-player/page/Page.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

// Tells the page's own `QuickNavButton` from that of a quiz, which leaves the timer and the
// navigation alone.
static bool IsPagesQuickNav(const Ref<PageFeature>& feature) {
  auto quickNav = feature.As<QuickNavButton>();
  return quickNav && !quickNav->IsOwnedByQuiz();
}

static void Offer(InteractablePageFeature& feature) {
  feature.Show(true).Forget();
  feature.ToggleInteractivity(true);
}

static void Withdraw(InteractablePageFeature& feature, bool shouldHide) {
  feature.Cancel().Forget();
  feature.ToggleInteractivity(false);
  if (shouldHide) feature.Hide(true).Forget();
}

// Events

Task<> Page::OnFeatureStarted(Ref<PageFeature> feature) {
  // The tapped feature takes the page before its own answer below begins; the others are offered
  // again when it ends.
  if (auto tapped = feature.As<InteractablePageFeature>())
    DisableInteractableFeatures(tapped->ShouldHideOtherFeaturesWhenTapped(), feature);

  if (feature.As<PageRepeatButton>()) {
    // `RepeatReading` ends the button itself, which brings back the answers and the other buttons.
    co_await RepeatReading(feature);
  } else if (feature.As<FeatureRepeatButton>()) {
    ToggleAnswerOptions(false);
  } else if (feature.As<VocabPopOverContent>()) {
    ToggleNavigation(false);
  } else if (feature.As<ThinkAloud>()) {
    // Stops a reading, or its wait for the countdown, that is still going on.
    _reading.Cancel();
    ToggleNavigation(false);
  } else if (feature.As<QuizFeature>()) {
    _reading.Cancel();
    ToggleNavigation(false);
    _book.ToggleProgressBar(false);
  } else if (feature.As<PageTimer>()) {
    // A tap forward must be possible during the countdown, as it brings the prompt.
    _book.ToggleBookUINextButton(true);
  } else if (IsPagesQuickNav(feature)) {
    ToggleNavigation(false);
    HoldTimer(true);
  } else if (feature.As<FinishBookButton>()) {
    _book.FinishBook();
  }
}

Task<> Page::OnFeatureEnded(Ref<PageFeature> feature) {
  bool wasTapped = bool(feature.As<InteractablePageFeature>());
  if (feature.As<RepeatButton>()) {
    ToggleAnswerOptions(true);
  } else if (feature.As<VocabPopOverContent>()) {
    ToggleNavigation(true);
  } else if (auto thinkAloud = feature.As<ThinkAloud>()) {
    co_await OnEndEndOfPageFeature(thinkAloud);
  } else if (auto quiz = feature.As<QuizFeature>()) {
    _book.ToggleProgressBar(true);
    co_await OnEndEndOfPageFeature(quiz);
  } else if (feature.As<PageTimer>()) {
    _book.ToggleBookUINextButton(true);
  } else if (IsPagesQuickNav(feature)) {
    ToggleNavigation(true);
    HoldTimer(false);
  }
  // After the awaits, since only then is a completed page marked as such and its finish button
  // offered.
  if (wasTapped) EnableInteractableFeatures();
}

void Page::OnFeatureCancelled(Ref<PageFeature> feature) {
  if (feature.As<PageRepeatButton>())
    for (auto& box : Content()->GetFeatures<TextBox>()) box->Cancel().Forget();
  // The answers that a repeat took away come back here, as they do when it ends.
  if (feature.As<RepeatButton>()) ToggleAnswerOptions(true);
}

Task<> Page::RepeatReading(Ref<PageFeature> button) {
  CancelToken token = BeginReading();
  ToggleAnswerOptions(false);
  co_await RunReadingSequence(token, true);
  // The sequence also returns normally when cancelled, and then the button is not ended from here.
  if (!token.IsCancelled()) co_await button->EndTask();
}

Task<> Page::OnEndEndOfPageFeature(Ref<EndOfPageFeature> feature) {
  feature->MarkComplete();
  ToggleNavigation(true);
  // The task is returned, so the caller also waits for the unlocking.
  return MarkPageCompleteIfNotYetComplete();
}

// Not once the page is being left: a pop-over that this cancels ends in the middle of the turn.
void Page::ToggleNavigation(bool turnOn) {
  if (IsNormal() && !_visit.IsCancelled()) _book.ToggleBookNavigation(turnOn, Data());
}

void Page::ToggleAnswerOptions(bool toShow) {
  if (auto quiz = Quiz()) quiz->ToggleAnswerOptions(toShow);
}

void Page::HoldTimer(bool isHeld) {
  auto timer = Content()->GetFeature<PageTimer>();
  // `IsRunning` stays true in a pause; without that the resume would not pass this test.
  if (timer && timer->IsRunning()) isHeld ? timer->Pause() : timer->Resume();
}

// Buttons

void Page::EnableInteractableFeatures(Ref<PageFeature> exemption) {
  // Features can still end after a turn, and that must not wake the buttons of a page being left.
  if (_visit.IsCancelled()) return;
  auto quiz = Quiz();
  // While a quiz is being taken its question decides, and the exemption plays no part.
  if (quiz && quiz->IsTakingQuiz()) return EnableFeaturesForQuiz(quiz->CurrentQuestionPresentationType());

  for (auto& feature : Content()->GetFeatures<InteractablePageFeature>()) {
    bool isDone = feature == quiz && quiz->IsCompleted();
    bool isTooEarly = feature.As<FinishBookButton>() && !Data()->HasFinishedAll;
    // With the quiz exempted during the countdown and `HasFinishedAll` still false, a page with a
    // quiz, a repeat button and a finish button offers only the repeat button.
    if (feature != exemption && !isDone && !isTooEarly) Offer(*feature);
  }
}

void Page::DisableInteractableFeatures(bool shouldHideFeatures, Ref<PageFeature> tapped) {
  for (auto& feature : Content()->GetFeatures<InteractablePageFeature>()) {
    // With a repeat button tapped, that button and the quiz stay; with nothing tapped, every one
    // is withdrawn.
    bool isExempt = tapped && (feature == tapped || feature.As<EndOfPageFeature>());
    if (!isExempt) Withdraw(*feature, shouldHideFeatures);
  }
  // Applies even if the quiz itself was exempt above.
  if (auto quiz = Quiz()) quiz->InterruptVO();
}

// For the quiz

void Page::EnableFeaturesForQuiz(QuizPresentationType presentationType) {
  // Full screen offers nothing, modal the labels and the repeat buttons, any other type the repeat
  // buttons alone.
  if (_visit.IsCancelled() || presentationType == QuizPresentationType::FullScreen) return;
  if (presentationType == QuizPresentationType::Modal)
    for (auto& label : Content()->GetFeatures<LabelButton>()) Offer(*label);
  for (auto& repeat : Content()->GetFeatures<RepeatButton>()) Offer(*repeat);
}

void Page::DisableFeaturesForQuiz(bool shouldHideFeatures) {
  _reading.Cancel();
  if (!Content()) return;
  for (auto& feature : Content()->GetFeatures<InteractablePageFeature>())
    if (!feature.As<QuizFeature>()) Withdraw(*feature, shouldHideFeatures);
}

// The quiz gets this as a callback, and so asks for the features that are left at that moment.
PageContent::Features Page::GetQuizShiftFeatures() const {
  return Content()
      ->GetAllFeaturesExcept<QuizFeature, RepeatButton, BackgroundImage, PageUnlockSystem, LabelButton,
                             CursorHoverZone>();
}

}  // namespace Ombrel::TemplatesBookPlayer
