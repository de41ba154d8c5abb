// The video before a book's first page, and all that follows its last.

#include "book-player/activity/BookAnalyticsService.h"
#include "book-player/activity/BookPlayerGameplayController.h"
#include "book-player/activity/QuizComprehensionObjectTemplate.h"
#include "book-player/carousel/CarouselNavigationController.h"
#include "book-player/util/VideoUrl.h"
#include "book-player/widgets/BookUIController.h"
#include "book-player/widgets/ProgressMeterController.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

Task<> BookPlayerGameplayController::PlayIntroVideo() {
  // A book without this key gets no player and no report at all.
  if (_bookData.IntroVideoKey.empty()) co_return;
  try {
    std::string url = ReportVideo(_bookData.IntroVideoKey);
    co_await SetupVideoPlayer(true);
    co_await PlayVideo(url);
  } catch (const OperationCancelledException&) {
    // Cancellation goes on to the caller. Any other failure is only logged, so a video that cannot
    // be played does not hold up what comes next.
    throw;
  } catch (...) {
    Log::Error("Failed to load Intro Video: {0}", Error::Current().Text());
  }
  // Reached after a logged failure too, when there may be no player to close.
  co_await CloseVideoPlayer();
}

Task<> BookPlayerGameplayController::EndActivity() {
  // A second call returns at once, without waiting for the first, so the ending runs a single
  // time.
  if (std::exchange(_isEnding, true)) co_return;
  _navController->DisableNavigation(false);
  _uiController->Disable();
  _progressMeter->Disable();
  _audioService->TransitionToSnapshot(Snapshots::ActivityNoBG, BackgroundMusicFadeTime);

  // If this is cancelled it throws, and neither the report nor the callback below happens.
  co_await PlayOutroVideos();
  _bookAnalyticsService->EndActivity();
  _onActivityEnd();
}

Task<> BookPlayerGameplayController::PlayOutroVideos() {
  if (_bookData.OutroVideoKey.empty()) co_return;
  try {
    co_await SetupVideoPlayer(false);
    co_await PlayVideo(ReportVideo(_bookData.OutroVideoKey));
    co_await PlayYesNoOutroVideoIfAvailable();
  } catch (const OperationCancelledException&) {
    throw;
  } catch (...) {
    Log::Error("Failed to load Outro Video {0}", Error::Current().Text());
  }
  co_await CloseVideoPlayer();
}

Task<> BookPlayerGameplayController::PlayYesNoOutroVideoIfAvailable() {
  // Both videos are needed before the question is asked, or one of the answers would have nothing
  // to play.
  if (_bookData.OutroYesVideoKey.empty() || _bookData.OutroNoVideoKey.empty()) co_return;
  bool isYes = co_await _quizComprehensionVideo->GetComprehensionQuestionResponse(_lifetime);
  co_await PlayVideo(ReportVideo(isYes ? _bookData.OutroYesVideoKey : _bookData.OutroNoVideoKey));
}

// The player

Task<> BookPlayerGameplayController::SetupVideoPlayer(bool isIntro) {
  using Self = BookPlayerGameplayController;
  DisposeVideoPlayer();
  // The player is put under the question's own parent, because the question switches off the
  // raycasters below that parent while it waits for an answer.
  _videoPlayer = co_await _videoPlayerFactory->CreateFullScreenVideoPlayer(
      {.CanPauseByTapping = true, .PlayOnVideoSet = true, .ShouldAnimateOnToggle = true, .FullScreenOnCreation = true},
      _quizComprehensionVideo->Owner().Parent());
  // The activity may have ended while the player was being made. It is then disposed here, before
  // any callback is attached to it.
  if (_lifetime.IsCancelled()) {
    DisposeVideoPlayer();
    throw OperationCancelledException();
  }
  _videoPlayer->AddOnCompletedCallback({this, &Self::OnCompletedVideo});
  if (isIntro)
    _videoPlayer->AddOnSkippedCallback({this, &Self::OnSkipIntroVideo});
  else
    _videoPlayer->AddOnSkippedCallback({this, &Self::OnSkipOutroVideo});
}

// Looks up the address and also reports a start, so call it once for each playing.
std::string BookPlayerGameplayController::ReportVideo(const std::string& key) {
  std::string url = _bookSettingsContainer->BookSettings().GetVideoURL(key);
  _bookAnalyticsService->VideoStart(key, key, url, 0);
  return url;
}

Task<> BookPlayerGameplayController::PlayVideo(std::string url) {
  // Raised before the address is handed over, so that a completion or skip that comes at once is
  // not overwritten and the wait below can end.
  _isPlayingVideo = true;
  _videoPlayer->SetInteractable(true);
  SetVideoUrlOrSkip(_videoPlayer, url, _lifetime).Forget();
  co_await Until([this] { return !_isPlayingVideo; }, _lifetime, FrameWait::Moment::EndOfFrame);
  _videoPlayer->SetInteractable(false);
}

Task<> BookPlayerGameplayController::CloseVideoPlayer() {
  // Outcome() hands back an error instead of throwing it, so a failed animation does not stop the
  // book. Only cancellation does, in the next line.
  if (_videoPlayer && !_videoPlayer->Disposed()) co_await _videoPlayer->FullScreenToggle(false).Outcome();
  _lifetime.Token().ThrowIfCancelled();
}

void BookPlayerGameplayController::DisposeVideoPlayer() {
  // The field is emptied first, so a repeated call finds nothing to dispose.
  if (auto player = std::exchange(_videoPlayer, nullptr)) player->Dispose();
}

void BookPlayerGameplayController::SkipVideo() {
  // Between two videos, as while the question is up, the flag is down and this does nothing.
  if (_videoPlayer && _isPlayingVideo) _videoPlayer->Skip();
}

void BookPlayerGameplayController::OnCompletedVideo(VideoPlayer) {
  _bookAnalyticsService->VideoComplete();
  _isPlayingVideo = false;
}

Task<> BookPlayerGameplayController::OnSkipIntroVideo(VideoPlayer player) {
  HoldSkippedVideo(player);
  co_await CloseVideoPlayer();
  // The player passed in is used, since the field may have changed during the await.
  player->Stop();
  // Lowered last, so PlayVideo goes on only after the player has closed.
  _isPlayingVideo = false;
}

// It stays on the screen, for the question that may follow.
void BookPlayerGameplayController::OnSkipOutroVideo(VideoPlayer player) {
  HoldSkippedVideo(player);
  _isPlayingVideo = false;
}

void BookPlayerGameplayController::HoldSkippedVideo(VideoPlayer player) {
  // A skipped video is reported as cancelled here, and never passes through OnCompletedVideo.
  _bookAnalyticsService->VideoCancel(0);
  player->SetInteractable(false);
  player->Pause();
}

}  // namespace Ombrel::TemplatesBookPlayer
