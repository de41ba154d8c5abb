#pragma once
#include "app/analytics/IVideoAnalyticsService.h"
#include "app/video-player/VideoPlayerFactory.h"

namespace Ombrel::Toadsnack {

// Plays the tutorial on a full-screen player that the child may pause or skip, and reports its watching.
class ToadsnackVideoController final : public Host::Component {
 public:
  static void Describe(Host::Description<ToadsnackVideoController>& d);

  Host::Task<> Initialize();                  // makes the player, hidden
  Host::Task<> SetVideoUrl(std::string url);  // one that fails is logged, and returned from
  Host::Task<> PlayVideo(std::string url);    // sets it first, unless that has succeeded
  void HideVideoPlayer();

  Host::Event<> OnReturnFromVideo;  // it was watched, skipped, or can't be had

 private:
  using Player = Host::Ref<VideoPlayerService::IVideoPlayer>;

  void VideoComplete(Player);
  void VideoSkipped(Player);
  void ReturnFromVideo();

  Host::Ref<Host::SceneObject> _videoParent;
  Host::Injected<VideoPlayerService::VideoPlayerFactory> _videoPlayerFactory;
  Host::Injected<Shell::IVideoAnalyticsService> _videoAnalyticsService;

  Host::Shared<VideoPlayerService::IVideoPlayer> _videoPlayer;
  std::optional<std::string> _videoUrl;
  bool _isWatched = false;  // a skipped video plays on until it is hidden, and may end meanwhile
};

}  // namespace Ombrel::Toadsnack
