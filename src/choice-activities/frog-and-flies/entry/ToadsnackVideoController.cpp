/*
 * Loads a video into a full-screen player, plays it, and turns its end, whether completed or
 * skipped, into an analytics event and OnReturnFromVideo. Initialize has to finish first, because
 * it makes the player that the other methods use. _videoUrl keeps the address that last loaded,
 * and _isWatched is true from PlayVideo until the first ending.
 */
#include "choice-activities/frog-and-flies/entry/ToadsnackVideoController.h"

#include "app/analytics/AnalyticsConstants.h"
#include "host/core/Files.h"

namespace Ombrel::Toadsnack {
using namespace Host;

void ToadsnackVideoController::Describe(Description<ToadsnackVideoController>& d) {
  using Self = ToadsnackVideoController;
  d.Field("_videoParent", &Self::_videoParent).Inject(&Self::_videoPlayerFactory, &Self::_videoAnalyticsService);
}

Task<> ToadsnackVideoController::Initialize() {
  auto creation = _videoPlayerFactory->CreateFullScreenVideoPlayer({.CanPauseByTapping = true, .HasSkipButton = true},
                                                                   _videoParent);
  _videoPlayer = co_await WaitFor(creation, _lifetime);
  HideVideoPlayer();
  _videoPlayer->AddOnCompletedCallback({this, &ToadsnackVideoController::VideoComplete});
  _videoPlayer->AddOnSkippedCallback({this, &ToadsnackVideoController::VideoSkipped});
}

Task<> ToadsnackVideoController::SetVideoUrl(std::string url) {
  co_await _videoPlayer->FullScreenToggle(true);
  Error error = co_await _videoPlayer->SetVideoUrl(url).Outcome();
  // A cancelled load is passed on to the caller, neither logged nor reported as a return.
  if (error.Is<OperationCancelledException>()) error.Throw();
  Lifetime().ThrowIfCancelled();
  co_await _videoPlayer->FullScreenToggle(false);

  if (error) {
    Log::Exception(error);
    ReturnFromVideo();
  } else {
    _videoUrl = url;
  }
}

Task<> ToadsnackVideoController::PlayVideo(std::string url) {
  if (_videoUrl != url) co_await SetVideoUrl(url);
  // Still unequal means that the load failed; SetVideoUrl has then already raised
  // OnReturnFromVideo.
  if (_videoUrl != url) co_return;

  co_await _videoPlayer->FullScreenToggle(true);
  _videoPlayer->SetInteractable(true);
  // The query is cut off before the stem is taken: "clips/pond.mp4?x=1" gives "pond". Without a
  // '?' the whole address is used.
  std::string name = Files::Path(url.substr(0, url.find('?'))).stem();
  _videoAnalyticsService->DispatchVideoStartAnalyticsEvent(name, name, url, /*videoDuration=*/0);
  _isWatched = true;
  _videoPlayer->Play();
}

void ToadsnackVideoController::VideoComplete(Player) {
  // Reading the flag also clears it, so a completion that follows a skip is not reported again.
  if (!std::exchange(_isWatched, false)) return;
  _videoAnalyticsService->DispatchVideoCompleteEvent();
  ReturnFromVideo();
}

void ToadsnackVideoController::VideoSkipped(Player) {
  // An empty optional equals no address, so the next PlayVideo loads again.
  if (!std::exchange(_isWatched, false)) return _videoUrl.reset();  // it failed before it was played: open it anew
  _videoAnalyticsService->DispatchVideoCancelEvent(/*videoPosition=*/0,
                                                   Shell::VideoAnalyticsConstants::CancelReasonPlayerSkip);
  ReturnFromVideo();
}

void ToadsnackVideoController::ReturnFromVideo() {
  _videoPlayer->SetInteractable(false);
  OnReturnFromVideo.Raise();
}

void ToadsnackVideoController::HideVideoPlayer() {
  _videoPlayer->SetInteractable(false);
  _videoPlayer->FullScreenToggle(false).Forget();
}

}  // namespace Ombrel::Toadsnack
