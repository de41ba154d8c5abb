#pragma once
#include "app/video-player/VideoPlayerFactory.h"
#include "book-player/data/BookSettings.h"
#include "book-player/features/think-alouds/ThinkAloud.h"

namespace Ombrel::TemplatesBookPlayer {

class BookAnalyticsService;

// A video over the dimmed page, in the rectangle named "SpriteMask". It can be skipped once it has been seen, and one
// that can't be played counts as skipped. `Cancel` lets it play on.
class VideoThinkAloud final : public ThinkAloud {
 public:
  static void Describe(Host::Description<VideoThinkAloud>& d);

  Host::Task<> Initialize() override;
  Host::Task<> StartTask() override;  // returns once the video is set up
  void Pause() override;
  void Resume() override;
  void Abandon() override;

 private:
  using Player = Host::Ref<VideoPlayerService::IVideoPlayer>;

  Host::Task<> OpenVideo(bool canSkip);
  void OnVideoCompleted(Player) { Close(true).Forget(); }
  void OnClickSkipButton(Player) { Close(false).Forget(); }
  Host::Task<> Close(bool wasWatched);
  void Dim(bool isDimmed);
  void DisposePlayer();

  Host::Injected<BookSettingsContainer> _bookSettingsContainer;
  Host::Injected<BookAnalyticsService> _bookAnalyticsService;
  Host::Injected<VideoPlayerService::VideoPlayerFactory> _videoPlayerFactory;
  Host::Ref<Host::Image> _backgroundPanel;
  std::string _videoPath;  // a key of the settings' videos
  Host::Shared<VideoPlayerService::IVideoPlayer> _embeddedVideoPlayer;
  bool _isOpen = false;
};

}  // namespace Ombrel::TemplatesBookPlayer
