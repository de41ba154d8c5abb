#pragma once
#include <optional>

#include "app/video-player/BaseCameraHelper.h"
#include "app/video-player/VideoPlayerBase.h"

namespace Ombrel::VideoPlayerService {

// Covers the scene with a camera of its own. It can be shown and hidden, also by growing out of a line and back.
class FullScreenVideoPlayer final : public VideoPlayerBase {
 public:
  static void Describe(Host::Description<FullScreenVideoPlayer>& d);

  void Setup(const VideoPlayerSettings& settings) override;
  Host::Task<> FullScreenToggle(bool showFullScreen) override;

 private:
  void OnLateUpdate() override;
  void OnDestroyed() override;

  Host::Ref<Host::Camera> _camera;
  Host::Ref<Host::SceneObject> _content;  // all that its canvas shows
  std::optional<BaseCameraHelper> _baseCameraHelper;
};

}  // namespace Ombrel::VideoPlayerService
