#pragma once
#include "app/video-player/VideoPlayerFactory.h"
#include "book-player/data/BookData.h"
#include "book-player/data/BookSettings.h"
#include "book-player/page/Page.h"
#include "book-player/util/BookAudio.h"

namespace Ombrel::TemplatesBookPlayer {

class BookUIController;
class CarouselNavigationController;
class ProgressMeterController;
class QuizComprehensionObjectTemplate;

// Runs one book: builds its pages and widgets, turns a page when that allows it, and counts the progress. The videos
// before the first page and after the last stand in BookVideos.cpp.
class BookPlayerGameplayController final : public Host::Component {
 public:
  static void Describe(Host::Description<BookPlayerGameplayController>& d);

  // Ends when the first page is loaded and the book has been set going.
  Host::Task<> Init(BookSettings settings, Host::Callback<bool> toggleBackButton, Host::Callback<> onActivityEnd,
                    Host::Callback<> onStuck);
  void Deinit();  // at any moment, also in the middle of `Init`

  // For developers.
  void SkipPage();
  void SkipVideo();

 private:
  using CardPtr = Host::Shared<Card>;
  using VideoPlayer = Host::Ref<VideoPlayerService::IVideoPlayer>;

  Host::Task<> SetupData();
  std::vector<CardPtr> CreatePages();
  Host::Shared<Page> MakePage(const Host::Shared<PageData>& data, Page::PageType pageType);
  Host::Task<Host::Shared<Page>> CreateNewPage(int pageId, Host::Ref<Host::SceneObject> parent,
                                               Page::PageType pageType);
  Host::Task<> SetupWidgets(std::vector<CardPtr> pages);
  Host::Task<> SetupNavigationController();
  Host::Task<> SetupUIController();
  Host::Task<> SetupProgressMeter();
  Host::Task<Host::Ref<Host::SceneObject>> LoadWidget(std::string key, Host::Ref<Host::SceneObject> parent);
  Host::Task<> StartActivity();
  Host::Task<> PlayBackgroundMusic();

  Host::Shared<Page> CurrentPage() const;
  Host::Task<bool> MayLeavePage(bool isForward);
  Host::Task<> OnPageTurnAttempted(bool isForward);
  void OnPageSwipeAttempted(bool isForward) { MayLeavePage(isForward).Forget(); }
  void OnPreviousButtonPressed() { OnPageTurnAttempted(false).Forget(); }
  void OnNextButtonPressed() { OnPageTurnAttempted(true).Forget(); }
  void OnStartTurnPage(CardPtr from, CardPtr to, bool isForward);
  void OnEndTurnPage(CardPtr from, CardPtr to, bool isForward);
  void OnCompletePage(CardPtr card);
  void ToggleBookNavigation(bool turnOn, Host::Shared<PageData> data);
  void ToggleNextButton(bool enabled);
  void ToggleProgressBar(bool turnOn);

  // BookVideos.cpp
  Host::Task<> PlayIntroVideo();
  Host::Task<> EndActivity();  // once
  Host::Task<> PlayOutroVideos();
  Host::Task<> PlayYesNoOutroVideoIfAvailable();
  Host::Task<> SetupVideoPlayer(bool isIntro);
  std::string ReportVideo(const std::string& key);  // gives its address
  Host::Task<> PlayVideo(std::string url);
  Host::Task<> CloseVideoPlayer();
  void DisposeVideoPlayer();
  void OnCompletedVideo(VideoPlayer player);
  Host::Task<> OnSkipIntroVideo(VideoPlayer player);
  void OnSkipOutroVideo(VideoPlayer player);
  void HoldSkippedVideo(VideoPlayer player);

  Host::Injected<ITemplatesAudioService> _templatesAudioService;
  Host::Injected<AppAudioService> _audioService;
  Host::Injected<Host::Container> _diContainer;
  Host::Injected<BookSettingsContainer> _bookSettingsContainer;
  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  Host::Injected<BookAnalyticsService> _bookAnalyticsService;
  Host::Injected<VideoPlayerService::VideoPlayerFactory> _videoPlayerFactory;

  Host::Ref<Host::SceneObject> _screenSpaceCanvasContainer, _overlayCanvasContainer;
  Host::Ref<QuizComprehensionObjectTemplate> _quizComprehensionVideo;  // the video players become its siblings

  Host::Callback<bool> _toggleBackButton;
  Host::Callback<> _onActivityEnd, _onStuck;
  Host::Ref<BookUIController> _uiController;
  Host::Ref<ProgressMeterController> _progressMeter;
  Host::Ref<CarouselNavigationController> _navController;
  Host::Shared<VideoPlayerService::IVideoPlayer> _videoPlayer;
  BookData _bookData;
  int _readIterationCount = 0;
  bool _isPlayingVideo = false, _isEnding = false;
};

}  // namespace Ombrel::TemplatesBookPlayer
