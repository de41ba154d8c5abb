#include "app/video-player/FullScreenVideoPlayer.h"

#include "host/tweens/Tweens.h"
#include "host/ui/Canvas.h"

namespace Ombrel::VideoPlayerService {
using namespace Host;

constexpr Duration AnimationTime = 0.5s;
const Vector3 OffScale{1, 0, 1}, OnScale{1};

void FullScreenVideoPlayer::Describe(Description<FullScreenVideoPlayer>& d) {
  d.Bases<VideoPlayerBase>()
      .Field("_camera", &FullScreenVideoPlayer::_camera)
      .Field("_content", &FullScreenVideoPlayer::_content);
}

void FullScreenVideoPlayer::Setup(const VideoPlayerSettings& settings) {
  VideoPlayerBase::Setup(settings);
  Owner().SetActive(settings.FullScreenOnCreation);
  if (!_baseCameraHelper) _baseCameraHelper.emplace().AddCameraToCameraStack(_camera);
  Owner().SetLocalScale(!settings.FullScreenOnCreation && settings.ShouldAnimateOnToggle ? OffScale : OnScale);
}

Task<> FullScreenVideoPlayer::FullScreenToggle(bool showFullScreen) {
  CheckIfDisposed();
  if (_videoPlayerSettings.ShouldAnimateOnToggle) {
    Owner().SetActive(true);
    co_await Tweens::Scale(Owner(), showFullScreen ? OnScale : OffScale, AnimationTime);
    CheckIfDisposed();
    Lifetime().ThrowIfCancelled();
  }
  Owner().SetActive(showFullScreen);
}

// The canvas always fills the camera's view, whatever the scale of the objects above it. So the content gets the scale.
void FullScreenVideoPlayer::OnLateUpdate() {
  auto canvas = _content->GetAbove<Canvas>();
  if (&canvas->Root() == canvas.Get()) _content->SetLocalScale(Owner().LocalScale());
}

void FullScreenVideoPlayer::OnDestroyed() {
  if (_baseCameraHelper) _baseCameraHelper->RemoveCameraFromCameraStack(_camera);
}

}  // namespace Ombrel::VideoPlayerService
