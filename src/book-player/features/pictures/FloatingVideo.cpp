/*
 * Opens a page's video early, shows its first frame as a still and plays it once the page starts.
 * `Initialize` holds the page back until `GrabThumbnail` has set `_thumbnailObtained`, the player
 * has lost its address, or the time limit has passed. Abandoning and disposing both close the
 * player.
 */
#include "book-player/features/pictures/FloatingVideo.h"

#include "host/frame/Standstill.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

void FloatingVideo::Describe(Description<FloatingVideo>& d) {
  d.Bases<PageFeature>()
      .Field("_videoPlayer", &FloatingVideo::_videoPlayer)
      .Field("_videoPath", &FloatingVideo::_videoPath)
      .Field("_rawImage", &FloatingVideo::_rawImage)
      .Field("_loops", &FloatingVideo::_loops)
      .Inject(&FloatingVideo::_bookSettingsContainer);
}

Task<> FloatingVideo::Initialize() {
  Owner().Get<RectTransform>()->SetPivot({0, 1});
  _rawImage->SetEnabled(false);
  // Both handlers are in place before `Open`, so an early first frame cannot be missed.
  _videoPlayer->FirstFrame.Add({this, &FloatingVideo::GrabThumbnail});
  _videoPlayer->Finished.Add({this, &FloatingVideo::OnFinished});
  try {
    _videoPlayer->Open(_bookSettingsContainer->BookSettings().GetVideoURL(_videoPath));
  } catch (...) {
    co_return Log::Error("The page opens without its film: {0}", Error::Current().Text());
  }

  // The limit is a moment in scene time: begun at 12 s, the wait gives up at 17 s. A frame that
  // comes later still reaches `GrabThumbnail`.
  Duration limit = The<Standstill>().SceneTime() + FirstFrameLimit;
  auto hasFailed = [this] { return _videoPlayer->Address().empty(); };
  while (!_thumbnailObtained && !hasFailed() && The<Standstill>().SceneTime() < limit) co_await NextFrame(_lifetime);
}

void FloatingVideo::GrabThumbnail() {
  _rawImage->SetTexture(_videoPlayer->Picture());
  _rawImage->SetEnabled(true);
  _thumbnailObtained = true;
}

Task<> FloatingVideo::StartTask() {
  co_await PageFeature::StartTask();
  _videoPlayer->Play();
}

void FloatingVideo::OnFinished() {
  // Looping means playing again at each end; without it the video is left as it finished.
  if (_loops) _videoPlayer->Play();
}

void FloatingVideo::CleanUpVideo() {
  if (_videoPlayer) _videoPlayer->Close();
}

void FloatingVideo::Abandon() {
  CleanUpVideo();
  PageFeature::Abandon();
}

void FloatingVideo::Dispose() {
  CleanUpVideo();
  PageFeature::Dispose();
}

}  // namespace Ombrel::TemplatesBookPlayer
