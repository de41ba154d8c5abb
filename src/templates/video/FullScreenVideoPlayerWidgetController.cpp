/*
 * Runs a full-screen video player for one widget and turns its endings into events and analytics
 * reports. OnInit creates the player hidden and not interactive; OnStartRound shows it, opens the
 * address and plays if the settings say so. Completion and skipping both pass through
 * StopListening, which removes both handlers so that one ending can't follow the other. The player
 * member becomes null at clean-up, so code that resumes after a wait has to test it.
 */
#include "templates/video/FullScreenVideoPlayerWidgetController.h"

#include "app/analytics/AnalyticsConstants.h"
#include "host/core/Files.h"

namespace Ombrel::Templates {
using namespace Host;

void VideoSettings::Describe(Description<VideoSettings>& d) {
  // In a widget's entry the address stands under Video.
  d.Field("VideoUrl", &VideoSettings::VideoUrl)
      .Named("Video")
      .Field("HasSkipButton", &VideoSettings::HasSkipButton)
      .Field("CanTapToPause", &VideoSettings::CanTapToPause)
      .Field("PlayOnRoundStart", &VideoSettings::PlayOnRoundStart);
}

void FullScreenVideoPlayerWidgetController::Describe(Description<FullScreenVideoPlayerWidgetController>& d) {
  using Self = FullScreenVideoPlayerWidgetController;
  d.Bases<WorkspaceController<VideoSettings>>()
      .Field("_backdropCanvas", &Self::_backdropCanvas)
      .Inject(&Self::_videoPlayerFactory, &Self::_videoAnalyticsService);
}

Task<> FullScreenVideoPlayerWidgetController::OnInit() {
  _videoPlayer = co_await _videoPlayerFactory->CreateFullScreenVideoPlayer(SetupPlayerSettings(), Owner());
  // Stays off until SetVideoUrl has opened the address, so that a video that isn't there yet can't
  // be tapped or skipped.
  _videoPlayer->SetInteractable(false);
  _videoPlayer->FullScreenToggle(false).Forget();
  _videoPlayer->AddOnCompletedCallback({this, &FullScreenVideoPlayerWidgetController::OnVideoComplete});
  _videoPlayer->AddOnSkippedCallback({this, &FullScreenVideoPlayerWidgetController::OnVideoSkipped});
}

VideoPlayerService::VideoPlayerSettings FullScreenVideoPlayerWidgetController::SetupPlayerSettings() const {
  return {.CanPauseByTapping = _data.CanTapToPause, .HasSkipButton = _data.HasSkipButton};
}

// Without a camera the backdrop would lie over the transition.
void FullScreenVideoPlayerWidgetController::SetWidgetCamera(Ref<Camera> camera) {
  _backdropCanvas->SetWorldCamera(camera);
  _backdropCanvas->Owner().SetActive(true);
}

Task<> FullScreenVideoPlayerWidgetController::OnStartRound() {
  _videoPlayer->FullScreenToggle(true).Forget();
  bool isOpen = co_await SetVideoUrl();
  if (!isOpen || !_data.PlayOnRoundStart) co_return;

  // Drops the query and takes the file name without its extension: films/intro.mp4?a=1 gives
  // intro. Without a question mark, find returns npos and substr keeps the whole address.
  std::string videoId = Files::Path(_data.VideoUrl.substr(0, _data.VideoUrl.find('?'))).stem();
  // Reported before playback begins, so that the completion report comes after it.
  _videoAnalyticsService->DispatchVideoStartAnalyticsEvent(videoId, videoId, _data.VideoUrl, /*videoDuration=*/0);
  _videoPlayer->Play();
}

Task<bool> FullScreenVideoPlayerWidgetController::SetVideoUrl() {
  Error error = co_await _videoPlayer->SetVideoUrl(_data.VideoUrl).Outcome();
  if (!_videoPlayer || error.Is<OperationCancelledException>()) co_return false;  // the child has left meanwhile

  _videoPlayer->SetInteractable(!error);
  if (!error) co_return true;
  Log::Exception(error);
  _onVideoLoadError.Raise();
  co_return false;
}

void FullScreenVideoPlayerWidgetController::OnVideoComplete(Ref<IVideoPlayer>) {
  // Comes first, so that a skip can't be reported as well.
  StopListening();
  _videoAnalyticsService->DispatchVideoCompleteEvent();
  _onComplete.Raise();
}

void FullScreenVideoPlayerWidgetController::OnVideoSkipped(Ref<IVideoPlayer>) {
  StopListening();
  _videoAnalyticsService->DispatchVideoCancelEvent(/*videoPosition=*/0,
                                                   Shell::VideoAnalyticsConstants::CancelReasonPlayerSkip);
  _onSkipped.Raise();
}

// A skipped video plays on behind the transition, and may reach its end there.
void FullScreenVideoPlayerWidgetController::StopListening() {
  _videoPlayer->SetInteractable(false);
  _videoPlayer->RemoveOnCompletedCallback({this, &FullScreenVideoPlayerWidgetController::OnVideoComplete});
  _videoPlayer->RemoveOnSkippedCallback({this, &FullScreenVideoPlayerWidgetController::OnVideoSkipped});
}

Task<> FullScreenVideoPlayerWidgetController::OnDeinit() {
  // There is no player if OnInit didn't get as far as creating one.
  if (_videoPlayer) CleanUpVideoPlayer();
  co_return;
}

void FullScreenVideoPlayerWidgetController::CleanUpVideoPlayer() {
  StopListening();
  _videoPlayer->Pause();
  // The member is cleared before the player is disposed of, so a SetVideoUrl that is still waiting
  // finds null when it resumes and stops quietly.
  std::exchange(_videoPlayer, nullptr)->Dispose();
}

}  // namespace Ombrel::Templates
