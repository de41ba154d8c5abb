#pragma once
#include "app/analytics/IVideoAnalyticsService.h"
#include "app/video-player/VideoPlayerFactory.h"
#include "host/ui/Canvas.h"
#include "templates/widgets/WorkspaceController.h"

namespace Ombrel::Templates {

// What a video widget's entry says. If all three switches are off, nothing can start or end the video.
struct VideoSettings {
  static void Describe(Host::Description<VideoSettings>& d);

  std::string VideoUrl;
  bool HasSkipButton = false, CanTapToPause = false, PlayOnRoundStart = false;
};

// The workspace of a round to watch: a full-screen player in front of a backdrop, and the reports of its video.
class FullScreenVideoPlayerWidgetController final : public WorkspaceController<VideoSettings> {
 public:
  static void Describe(Host::Description<FullScreenVideoPlayerWidgetController>& d);

  bool IsInputValid() override { return true; }
  bool IsCorrect() override { return true; }

  void SetWidgetCamera(Host::Ref<Host::Camera> camera);
  Host::Task<> OnStartRound();  // shows and opens the video, and plays it if its settings say so
  void OnEndRound() { _videoPlayer->FullScreenToggle(false).Forget(); }

  // One of them is called, once.
  void AddCompleteCallback(Host::Callback<> callback) { _onComplete.Add(callback); }
  void AddSkippedCallback(Host::Callback<> callback) { _onSkipped.Add(callback); }
  void AddVideoLoadErrorCallback(Host::Callback<> callback) { _onVideoLoadError.Add(callback); }
  void RemoveCompleteCallback(Host::Callback<> callback) { _onComplete.Remove(callback); }
  void RemoveSkippedCallback(Host::Callback<> callback) { _onSkipped.Remove(callback); }
  void RemoveVideoLoadErrorCallback(Host::Callback<> callback) { _onVideoLoadError.Remove(callback); }

 private:
  using IVideoPlayer = VideoPlayerService::IVideoPlayer;

  Host::Task<> OnInit() override;
  Host::Task<> OnDeinit() override;

  VideoPlayerService::VideoPlayerSettings SetupPlayerSettings() const;
  Host::Task<bool> SetVideoUrl();
  void OnVideoComplete(Host::Ref<IVideoPlayer>);
  void OnVideoSkipped(Host::Ref<IVideoPlayer>);
  void StopListening();
  void CleanUpVideoPlayer();

  Host::Ref<Host::Canvas> _backdropCanvas;
  Host::Shared<IVideoPlayer> _videoPlayer;
  Host::Injected<VideoPlayerService::VideoPlayerFactory> _videoPlayerFactory;
  Host::Injected<Shell::IVideoAnalyticsService> _videoAnalyticsService;
  Host::UniqueEvent<> _onComplete, _onSkipped, _onVideoLoadError;
};

}  // namespace Ombrel::Templates
