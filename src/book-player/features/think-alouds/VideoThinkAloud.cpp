/*
 * Opens a panel over the dimmed page, creates a video player in it and closes again when the video
 * is completed, skipped or fails to open. StartTask only gets the video going; the end comes later
 * through the player's callbacks, which both lead to Close. The _isOpen flag is shared by these
 * ways out and lets just one of them through. Close reports the outcome, disposes of the player
 * and ends the feature, while Abandon disposes of the player without a report.
 */
#include "book-player/features/think-alouds/VideoThinkAloud.h"

#include "book-player/activity/BookAnalyticsService.h"
#include "book-player/util/OwnCanvas.h"
#include "book-player/util/VideoUrl.h"
#include "host/scene/Scenes.h"
#include "host/tweens/LookTweens.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

constexpr Duration VideoScaleTime = 0.7s;
constexpr float DimmingAlpha = 0.6f;

void VideoThinkAloud::Describe(Description<VideoThinkAloud>& d) {
  using Self = VideoThinkAloud;
  d.Bases<ThinkAloud>()
      .Field("_backgroundPanel", &Self::_backgroundPanel)
      .Field("_videoPath", &Self::_videoPath)
      .Inject(&Self::_bookSettingsContainer, &Self::_bookAnalyticsService, &Self::_videoPlayerFactory);
}

Task<> VideoThinkAloud::Initialize() {
  co_await ThinkAloud::Initialize();
  _backgroundPanel->SetAlpha(0);
  // The panel is transparent but still there, so it must let taps through to the page until Dim
  // turns its catching on.
  _backgroundPanel->SetCatchesPointers(false);
  GiveOwnTappableCanvas(_button->Owner());
  GiveOwnTappableCanvas(_backgroundPanel->Owner());
}

Task<> VideoThinkAloud::StartTask() {
  _isOpen = true;
  Error error = co_await OpenVideo(_hasCompletedPage).Outcome();
  // An error after the lifetime has ended is dropped without a log entry. Other errors close the
  // panel the way a skip does.
  if (!error || _lifetime.IsCancelled()) co_return;
  Log::Error("Failed to load Video Think Aloud Video {0}", error.Text());
  Close(false).Forget();
}

Task<> VideoThinkAloud::OpenVideo(bool canSkip) {
  ToggleInteractivity(false);
  co_await ThinkAloud::StartTask();
  BlendMusic(Snapshots::ActivityNoBG);
  Dim(true);
  co_await ScalePanel(1, VideoScaleTime);

  std::string url = _bookSettingsContainer->BookSettings().GetVideoURL(_videoPath);
  Log::Info("loading in video <color=lime>{0}</color>", url);
  auto frame = The<Scenes>().Find("SpriteMask");
  if (!frame) throw NullReferenceException("The page has no object \"SpriteMask\" to show the video in");
  _embeddedVideoPlayer = co_await WaitFor(
      _videoPlayerFactory->CreateEmbeddedVideoPlayer(
          {.CanPauseByTapping = true, .HasSkipButton = canSkip, .PlayOnVideoSet = true, .ShouldAnimateOnToggle = true},
          frame),
      _lifetime);
  // Both callbacks are added before the video is set, because the player is told to play as soon
  // as that happens.
  _embeddedVideoPlayer->AddOnCompletedCallback({this, &VideoThinkAloud::OnVideoCompleted});
  _embeddedVideoPlayer->AddOnSkippedCallback({this, &VideoThinkAloud::OnClickSkipButton});
  _bookAnalyticsService->VideoStart(_videoPath, _videoPath, url, 0);
  SetVideoUrlOrSkip(_embeddedVideoPlayer, url, _lifetime).Forget();
}

// A skipped video plays on while the panel closes, and may run out meanwhile.
Task<> VideoThinkAloud::Close(bool wasWatched) {
  // The flag is read and cleared in one step before the first wait. If a skip is followed by the
  // video's end during the 0.7 seconds of closing, the second call returns here, so one outcome is
  // reported and EndTask runs once.
  if (!std::exchange(_isOpen, false)) co_return;
  Dim(false);
  co_await ScalePanel(0, VideoScaleTime);
  BlendMusic(Snapshots::Activity);
  if (wasWatched)
    _bookAnalyticsService->VideoComplete();
  else
    _bookAnalyticsService->VideoCancel(0);
  DisposePlayer();
  co_await EndTask();
}

void VideoThinkAloud::Dim(bool isDimmed) {
  Tweens::Fade(_backgroundPanel, isDimmed ? DimmingAlpha : 0, VideoScaleTime);
  _backgroundPanel->SetCatchesPointers(isDimmed);
}

void VideoThinkAloud::Pause() {
  if (_embeddedVideoPlayer) _embeddedVideoPlayer->Pause();
}

void VideoThinkAloud::Resume() {
  // During closing the player still exists but _isOpen is already false, so a resume doesn't set
  // the video going again.
  if (_embeddedVideoPlayer && _isOpen) _embeddedVideoPlayer->Play();
}

void VideoThinkAloud::Abandon() {
  ThinkAloud::Abandon();
  DisposePlayer();
}

void VideoThinkAloud::DisposePlayer() {
  // The field is emptied before Dispose is called, so a second call, such as Abandon after Close,
  // finds no player and does nothing.
  if (auto player = std::exchange(_embeddedVideoPlayer, nullptr)) player->Dispose();
}

}  // namespace Ombrel::TemplatesBookPlayer
