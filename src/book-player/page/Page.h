#pragma once
#include "book-player/carousel/Card.h"
#include "book-player/page/PageContent.h"
#include "book-player/page/QuizFeature.h"

namespace Ombrel::TemplatesBookPlayer {

class BookAnalyticsService;

// One page of the book: it sets its features up, reads itself aloud, and says whether it may be left (Page.cpp).
// One tappable feature at a time has the page, and the others wait for its end (PageCoordination.cpp).
class Page final : public Card {
 public:
  enum class PageType {
    Normal,    // on the carousel
    QuickNav,  // opened again from its thumbnail: it can be read, but counts for nothing
    QuizWAF,   // only to be looked at
  };
  // A loaded page of that id below the parent, or none if the book has no such page.
  using GetNewPageDelegate =
      std::function<Host::Task<Host::Shared<Page>>(int pageId, Host::Ref<Host::SceneObject> parent, PageType pageType)>;

  // What a page may ask of its book.
  struct Book {
    Host::Callback<bool> ToggleBackButton;
    Host::Callback<bool, Host::Shared<PageData>> ToggleBookNavigation;
    Host::Callback<bool> ToggleBookUINextButton, ToggleProgressBar;
    GetNewPageDelegate GetNewPage;
    Host::Callback<> FinishBook;
  };

  Page(Host::Shared<PageData> data, Book book, int readIterationCount, PageType pageType);
  ~Page() override;
  void SetBookAnalyticService(Host::Shared<BookAnalyticsService> bookAnalyticsService);

  Host::Ref<PageContent> Content() const;  // none unless it is loaded

  Host::Task<> Initialize() override;
  Host::Task<> Run() override;
  void Pause() override;
  void Resume() override;
  void Cancel() override;
  void Abandon() override;
  void Dispose() override;

  // While the page's timer runs, a forward attempt is answered with its prompt and refused.
  Host::Task<bool> IsNavigationAttemptValid(bool isForward);
  Host::Task<> ForceFinishReading();

 private:
  bool IsNormal() const { return _pageType == PageType::Normal; }
  Host::Ref<QuizFeature> Quiz() const { return Content()->GetFeature<QuizFeature>(); }

  void SetupPageType();
  void SetupTextBoxIds();
  void HandleQuizPlaylists();

  Host::CancelToken BeginReading();
  Host::Task<> RunReadingSequence(Host::CancelToken token, bool isRepeating);
  Host::Task<> ReadTextBoxes(Host::CancelToken token);
  Host::Task<> TryToPlayTeachingMoment(bool isBeforeReading, Host::CancelToken token);
  void StartFloatingVideos();
  Host::Task<> MarkPageCompleteIfNotYetComplete();

  // PageCoordination.cpp
  Host::Task<> OnFeatureStarted(Host::Ref<PageFeature> feature);
  Host::Task<> OnFeatureEnded(Host::Ref<PageFeature> feature);
  void OnFeatureCancelled(Host::Ref<PageFeature> feature);
  Host::Task<> RepeatReading(Host::Ref<PageFeature> button);
  Host::Task<> OnEndEndOfPageFeature(Host::Ref<EndOfPageFeature> feature);
  void ToggleNavigation(bool turnOn);
  void ToggleAnswerOptions(bool toShow);
  void HoldTimer(bool isHeld);

  void EnableInteractableFeatures(Host::Ref<PageFeature> exemption = nullptr);
  // But for the tapped one, and that which ends the page then.
  void DisableInteractableFeatures(bool shouldHideFeatures, Host::Ref<PageFeature> tapped = nullptr);
  void EnableFeaturesForQuiz(QuizPresentationType presentationType);
  void DisableFeaturesForQuiz(bool shouldHideFeatures);
  PageContent::Features GetQuizShiftFeatures() const;

  Book _book;
  int _readIterationCount;
  PageType _pageType;
  Host::Shared<BookAnalyticsService> _bookAnalyticsService;
  Host::CancelSource _visit;  // from `Run` to `Cancel`; what a page asks after that is not done
  Host::CancelSource _reading;
};

}  // namespace Ombrel::TemplatesBookPlayer
