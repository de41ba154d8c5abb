/*
 * Takes a page from its setup through its reading to its completion and leaving. `Initialize` must
 * come first, since it subscribes to the features and removes those that the page type or earlier
 * progress rules out; `Run` then reads the page and hands it over to its buttons. Two cancel
 * sources steer this: `_visit` covers the whole stay, and `_reading`, linked to it, one pass of
 * reading, so a turn stops both while a quiz can stop the reading alone. The page's data keeps the
 * progress, and with it what a later visit skips.
 */
#include "book-player/page/Page.h"

#include "book-player/activity/BookAnalyticsService.h"
#include "book-player/features/buttons/RepeatButtons.h"
#include "book-player/features/buttons/SpokenButtons.h"
#include "book-player/features/navigation/NavigationFeatures.h"
#include "book-player/features/navigation/QuickNavButton.h"
#include "book-player/features/pictures/FloatingVideo.h"
#include "book-player/features/pictures/Images.h"
#include "book-player/features/teaching/TeachingMoment.h"
#include "book-player/features/text/AutoHighlightTextBox.h"
#include "book-player/features/timer/PageTimer.h"
#include "book-player/features/vocabulary/VocabPopOver.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

constexpr Duration PauseBetweenTextBoxes = 1000ms, PauseAfterLastTextBox = 450ms;

Page::Page(Shared<PageData> data, Book book, int readIterationCount, PageType pageType)
    : Card(std::move(data)), _book(std::move(book)), _readIterationCount(readIterationCount), _pageType(pageType) {}

Page::~Page() = default;

// Needed before `Run` and `Dispose`, which use the service without a test.
void Page::SetBookAnalyticService(Shared<BookAnalyticsService> bookAnalyticsService) {
  _bookAnalyticsService = std::move(bookAnalyticsService);
}

Ref<PageContent> Page::Content() const { return Card::Content() ? Card::Content()->Get<PageContent>() : nullptr; }

// Setting up

Task<> Page::Initialize() {
  auto content = Content();
  if (!content)
    throw InvalidOperationException(Format("The page \"{0}\" has no PageContent", Data()->AddressableKey()));
  // Unlisted features come in first, so that the loop subscribes to them too.
  content->AddUnlistedFeatures();
  for (auto& feature : content->GetFeatures()) {
    feature->OnStarted.Add({this, &Page::OnFeatureStarted});
    feature->OnEnded.Add({this, &Page::OnFeatureEnded});
    feature->OnCanceled.Add({this, &Page::OnFeatureCancelled});
  }
  // Removal comes before numbering and before `content->Initialize`, so removed boxes take no id
  // and removed features are not initialized.
  SetupPageType();
  SetupTextBoxIds();
  HandleQuizPlaylists();
  if (auto quiz = Quiz())
    quiz->Setup(Data()->Id(), Data()->IsLastPage(), [self = Ref(this)] { return self->GetQuizShiftFeatures(); },
                {this, &Page::EnableFeaturesForQuiz}, {this, &Page::DisableFeaturesForQuiz});
  for (auto& button : content->GetFeatures<QuickNavButton>()) button->SetBackButtonCallback(_book.ToggleBackButton);

  co_await content->Initialize();
  auto last = content->GetFeature<EndOfPageFeature>();
  if (last && Data()->HasFinishedAll) last->MarkComplete();
}

void Page::SetupPageType() {
  auto content = Content();
  if (Data()->HasFinishedAll) content->RemoveFeatures<QuizFeature>();
  if (IsNormal())
    for (auto& button : content->GetFeatures<QuickNavButton>()) button->GetNewPage = _book.GetNewPage;
  else
    content->RemoveFeatures<QuickNavButton, EndOfPageFeature, PageTimer, TeachingMoment, ZelviListeningIcon,
                            VocabPopOverButton, VocabPopOverContent, FinishBookButton>();
  if (_pageType == PageType::QuizWAF) content->RemoveFeatures<StretchWordButton, RepeatButton>();
  // The features are not initialized yet, so their `Cancel` and `ToggleInteractivity` must work
  // without it.
  DisableInteractableFeatures(false);
}

// Boxes are numbered in their order, unless the author has numbered any.
void Page::SetupTextBoxIds() {
  auto boxes = Content()->GetFeatures<TextBox>();
  // Zero counts as not numbered: ids 0, 0, 0 become 0, 1, 2, but 0, 5, 0 stay as they are.
  if (std::any_of(boxes.begin(), boxes.end(), [](auto& box) { return box->TextBoxId() != 0; })) return;
  for (int id = 0; auto& box : boxes) box->SetId(id++);
}

void Page::HandleQuizPlaylists() {
  // The first quiz stays; of three, the third goes and then the second.
  for (auto quizzes = Content()->GetFeatures<QuizFeature>(); quizzes.size() > 1; quizzes.pop_back())
    Content()->RemoveFeature(quizzes.back());
}

// Reading

// A feature that fails is logged, and the page goes on without it.
static Task<> Perform(Ref<PageFeature> feature, Task<> (PageFeature::*step)() = &PageFeature::StartTask) {
  // Read before the await, as the feature may be gone when it fails.
  std::string name = feature->Text();
  try {
    // A cancelled step returns normally from here, so callers must check their own token
    // afterwards.
    co_await (*feature.*step)();
  } catch (const OperationCancelledException&) {
  } catch (...) {
    Log::Error("The page goes on without {0}: {1}", name, Error::Current().Text());
  }
}

Task<> Page::Run() {
  _visit = CancelSource::LinkedTo({Content()->Lifetime()});
  _bookAnalyticsService->PageTurnStart(Data()->Id());
  if (_pageType == PageType::QuizWAF) co_return;

  // A repeat puts its own reading into the place of this one, and a turn cancels this one first.
  auto isOver = [this, visit = CancelToken(_visit)] { return visit.IsCancelled() || _reading.IsCancelled(); };
  CancelToken token = BeginReading();
  if (IsNormal()) Data()->HasSeen = true;
  if (!Data()->HasFinishedReading) {
    co_await RunReadingSequence(token, false);
    // `RunReadingSequence` returns normally when cancelled, so this test must follow it. It asks
    // about whichever reading is current now, but about the visit of this call, even if `Run` has
    // begun a newer one.
    if (isOver()) co_return;
    // A page with an `EndOfPageFeature` is completed when that feature ends, not here.
    if (!Content()->GetFeature<EndOfPageFeature>()) co_await MarkPageCompleteIfNotYetComplete();
    if (isOver()) co_return;
  }
  StartFloatingVideos();
  EnableInteractableFeatures();
}

CancelToken Page::BeginReading() {
  _reading = CancelSource::LinkedTo({_visit});
  return _reading;
}

Task<> Page::RunReadingSequence(CancelToken token, bool isRepeating) {
  try {
    auto content = Content();
    if (!isRepeating) co_await TryToPlayTeachingMoment(true, token);

    auto timer = content->GetFeature<PageTimer>();
    // The countdown runs beside the reading: with a reading of 8s and a timer of 10s, 2s are left
    // to wait.
    Task<> countdown = timer ? Perform(timer) : Task<>();
    co_await ReadTextBoxes(token);
    StartFloatingVideos();
    // What ends the page stays withheld until the countdown is over and `Run` enables the buttons
    // again.
    if (timer) EnableInteractableFeatures(content->GetFeature<EndOfPageFeature>());
    co_await WaitFor(countdown, token);
    token.ThrowIfCancelled();

    if (!isRepeating) {
      for (auto& video : content->GetFeatures<FloatingVideo>()) video->Pause();
      co_await TryToPlayTeachingMoment(false, token);
      for (auto& video : content->GetFeatures<FloatingVideo>()) video->Resume();
    }
    // A cancelled pass does not get here, so it does not count as read.
    if (IsNormal()) Data()->HasFinishedReading = true;
  } catch (const OperationCancelledException&) {
  }
}

// Words stay lit until the last box has been read. No box begins while the timer's prompt is speaking.
Task<> Page::ReadTextBoxes(CancelToken token) {
  auto boxes = Content()->GetFeatures<AutoHighlightTextBox>();
  auto timer = Content()->GetFeature<PageTimer>();
  for (std::size_t i = 0; i < boxes.size(); ++i) {
    while (timer && timer->IsPrompting()) co_await NextFrame(token);
    if (boxes[i]) co_await Perform(boxes[i]);
    // Three boxes are followed by 1000, 1000 and 450 ms. A cancelled token throws here, and the
    // boxes are then not ended below.
    co_await Delay(i + 1 < boxes.size() ? PauseBetweenTextBoxes : PauseAfterLastTextBox, token);
  }
  std::vector<Task<>> ends;
  for (auto& box : boxes)
    if (box) ends.push_back(Perform(box, &PageFeature::EndTask));
  co_await WhenAll(ends);
  token.ThrowIfCancelled();
}

Task<> Page::TryToPlayTeachingMoment(bool isBeforeReading, CancelToken token) {
  auto moments = Content()->GetFeatures<TeachingMoment>();
  for (auto& moment : moments) {
    if (moment->PlayBeforeReading() != isBeforeReading) continue;
    if (moment->ReadIterationToTrigger() == _readIterationCount) co_await Perform(moment);
    token.ThrowIfCancelled();
  }
}

void Page::StartFloatingVideos() {
  for (auto& video : Content()->GetFeatures<FloatingVideo>()) Perform(video).Forget();
}

Task<> Page::MarkPageCompleteIfNotYetComplete() {
  if (Data()->HasFinishedAll || !IsNormal()) co_return;
  // Set before the await, so that a second call meanwhile does nothing.
  Data()->HasFinishedAll = true;
  if (auto finish = Content()->GetFeature<FinishBookButton>()) {
    finish->Show(true).Forget();
    finish->ToggleInteractivity(true);
  }
  CancelToken visit = _visit;
  if (auto unlock = Content()->GetFeature<PageUnlockSystem>()) co_await Perform(unlock);
  // The page may have been turned during the unlocking, and `Cancel` has emptied `OnComplete` by
  // then.
  if (!visit.IsCancelled()) OnComplete(this);
}

Task<> Page::ForceFinishReading() {
  if (Data()->HasFinishedReading || !IsNormal()) co_return;
  Data()->HasFinishedReading = true;
  // A `Run` still reading sees this and stops short, so completing the page and enabling its
  // buttons is done here. With a quiz, completion waits for its end.
  _reading.Cancel();
  Content()->Cancel();
  if (!Quiz()) co_await MarkPageCompleteIfNotYetComplete();
  EnableInteractableFeatures();
}

// Leaving

Task<bool> Page::IsNavigationAttemptValid(bool isForward) {
  if (!isForward) co_return true;
  auto timer = Content() ? Content()->GetFeature<PageTimer>() : nullptr;
  // Without a running timer, going forward needs a completed page that is not the last.
  if (!timer || !timer->IsRunning()) co_return Data()->HasFinishedAll && !Data()->IsLastPage();

  auto last = Content()->GetFeature<EndOfPageFeature>();
  DisableInteractableFeatures(true);
  _book.ToggleBookUINextButton(false);
  co_await timer->ResetTimer();
  EnableInteractableFeatures(last);
  co_return false;
}

void Page::Pause() {
  if (auto content = Content()) content->Pause();
}

void Page::Resume() {
  if (auto content = Content()) content->Resume();
}

void Page::Cancel() {
  // First, because the features cancelled below raise events whose handlers would otherwise give
  // back buttons and navigation.
  _visit.Cancel();
  OnComplete = nullptr;
  if (!Content()) return;
  DisableInteractableFeatures(false);
  Content()->Cancel();
}

void Page::Abandon() {
  Cancel();
  if (auto content = Content()) content->Abandon();
}

void Page::Dispose() {
  _bookAnalyticsService->PageTurnEnd(Data()->Id());
  _visit.Cancel();
  if (auto content = Content()) content->Dispose();
}

}  // namespace Ombrel::TemplatesBookPlayer
