#include "app/video-player/VideoPlayerBase.h"

#include "app/video-player/UrlHelpers.h"
#include "app/video-player/VideoPlayerExceptions.h"
#include "host/core/Files.h"
#include "host/timelines/TimelinePlayer.h"

namespace Ombrel::VideoPlayerService {
using namespace Host;

constexpr auto TimedOutErrorMessage = "timed out";

void VideoPlayerBase::Describe(Description<VideoPlayerBase>& d) {
  using Self = VideoPlayerBase;
  d.Bases<IVideoPlayer>()
      .Field("_videoPlayer", &Self::_videoPlayer)
      .Field("BufferSpinnerBase", &Self::BufferSpinnerBase)
      .Field("_pauseButton", &Self::_pauseButton)
      .Field("_pauseOverlay", &Self::_pauseOverlay)
      .Field("_bufferOverlay", &Self::_bufferOverlay)
      .Field("_skipButton", &Self::_skipButton);
}

// The source and the buttons lie on and below its object, so their events go with it.
void VideoPlayerBase::Setup(const VideoPlayerSettings& settings) {
  using Self = VideoPlayerBase;
  if (!_videoPlayer) throw VideoPlayerMissingVideoPlayerComponentException();
  _videoPlayerSettings = settings;
  SetWaiting(false);
  _videoPlayer->Finished.Add({this, &Self::OnFinished});
  _videoPlayer->Failed.Add({this, &Self::OnFailed});
  _videoPlayer->Stalled.Add({this, &Self::OnStalled});
  _videoPlayer->GoingOn.Add({this, &Self::OnGoingOn});
  _videoPlayer->Ready.Add({this, &Self::OnGoingOn});

  _skipButton->Owner().SetActive(settings.HasSkipButton);
  _pauseOverlay->Owner().SetActive(settings.CanPauseByTapping);
  SetInteractivity();
  _pauseButton->Clicked.Add({this, &Self::OnPauseButtonPressed});
  _pauseOverlay->Clicked.Add({this, &Self::PlayVideoPlayer});
  _skipButton->Clicked.Add({this, &Self::OnSkipButtonPressed});
}

void VideoPlayerBase::Dispose() {
  if (_disposed) return;
  if (!IsDestroyed()) Owner().Destroy();
  _disposed = true;
}

void VideoPlayerBase::CheckIfDisposed() const {
  if (_disposed) throw ObjectDisposedException(Type().Name);
}

void VideoPlayerBase::Add(Callbacks& callbacks, const Callback& callback) {
  CheckIfDisposed();
  if (callback) callbacks.Add(callback);
}

void VideoPlayerBase::Remove(Callbacks& callbacks, const Callback& callback) {
  CheckIfDisposed();
  callbacks.Remove(callback);
}

// The controls

bool VideoPlayerBase::Interactable() const {
  CheckIfDisposed();
  return _interactable;
}

void VideoPlayerBase::SetInteractable(bool interactable) {
  CheckIfDisposed();
  _interactable = interactable;
  SetInteractivity();
}

void VideoPlayerBase::SetInteractivity() {
  _pauseButton->SetInteractable(_interactable && _videoPlayerSettings.CanPauseByTapping);
  _pauseOverlay->SetInteractable(_interactable && _videoPlayerSettings.CanPauseByTapping);
  _skipButton->SetInteractable(_interactable && _videoPlayerSettings.HasSkipButton);
}

Task<> VideoPlayerBase::FullScreenToggle(bool) {
  CheckIfDisposed();
  co_return;
}

// Opening

Task<> VideoPlayerBase::SetVideoUrl(std::string videoUrl) {
  CheckIfDisposed();
  if (_videoPlayerSettings.PlayOnVideoSet) _pauseOverlay->Owner().SetActive(false);  // nobody needs to tap it
  auto verification = VerifyAndFormatUrl(videoUrl);
  co_await verification.Outcome();
  CheckIfDisposed();
  std::string formattedUrl = verification.Result();

  _isPlaying = false;
  _videoPlayer->Open(formattedUrl);
  SetWaiting(true);
  if (_videoPlayerSettings.PlayOnVideoSet) Play();
}

Task<std::string> VideoPlayerBase::VerifyAndFormatUrl(std::string videoUrl) {
  std::string playerName = Owner().Name();
  if (videoUrl.empty()) throw VideoPlayerServiceNullOrEmptyUrlException(playerName);
  if (videoUrl.starts_with('/') && Files::Exists(videoUrl)) co_return videoUrl;  // one that came with the app
  videoUrl = UrlHelpers::EnsureUriFormatting(videoUrl);
  try {
    bool exists = co_await UrlHelpers::UrlExists(videoUrl, _lifetime);
    if (!exists) throw VideoPlayerInvalidUrlException(videoUrl, playerName);
  } catch (const OperationCancelledException&) {
    throw;
  } catch (const std::exception& error) {
    if (std::string_view(error.what()).find(TimedOutErrorMessage) != std::string_view::npos)
      throw VideoPlayerUrlTimeoutException(videoUrl, playerName);
    throw VideoPlayerUrlGenericErrorException(videoUrl, playerName, Error::Current());
  }
  co_return videoUrl;
}

// Playing

void VideoPlayerBase::Play() {
  CheckIfDisposed();
  if (!_isPlaying) PlayVideoPlayer();
}

// It counts as playing only after its callbacks, which may ask for it again.
void VideoPlayerBase::PlayVideoPlayer() {
  if (_isStarting) return;
  _pauseOverlay->Owner().SetActive(false);
  ShowSpinner();
  _videoPlayer->Play();
  _isStarting = true;
  _onPlay.RaiseGuarded(this);
  _isStarting = false;
  _isPlaying = true;
}

void VideoPlayerBase::Pause() {
  CheckIfDisposed();
  if (_isPlaying) PauseVideoPlayer();
}

void VideoPlayerBase::PauseVideoPlayer() {
  _pauseOverlay->Owner().SetActive(true);
  ShowSpinner();
  _isPlaying = false;
  _videoPlayer->Pause();
  _onPause.Raise(this);
}

// A child who pauses the film is told how to go on. When the app pauses it, nobody needs to know.
void VideoPlayerBase::OnPauseButtonPressed() {
  PauseVideoPlayer();
  if (auto reminder = _pauseOverlay->Owner().Get<TimelinePlayer>()) reminder->Play();
}

void VideoPlayerBase::SetWaiting(bool isWaiting) {
  _isWaiting = isWaiting;
  ShowSpinner();
}

// Not over the play button of a paused film, which waits for the child first.
void VideoPlayerBase::ShowSpinner() { _bufferOverlay->SetActive(_isWaiting && !_pauseOverlay->Owner().IsActive()); }

void VideoPlayerBase::Stop() {
  CheckIfDisposed();
  _isPlaying = false;
  _videoPlayer->Stop();
  _onStopped.Raise(this);
}

void VideoPlayerBase::Skip() {
  CheckIfDisposed();
  _onSkipped.Raise(this);
}

void VideoPlayerBase::OnSkipButtonPressed() {
  if (!_disposed) _onSkipped.Raise(this);
}

// The source may raise these once more in the frame in which the player was disposed.

void VideoPlayerBase::OnFinished() {
  if (!_disposed) _onCompleted.Raise(this);
}

void VideoPlayerBase::OnFailed(VideoFailure errorCode) {
  if (_disposed) return;
  SetWaiting(false);
  Log::Error("OnMediaPlayerEvent Error: {0}, skipping video", NameOf(errorCode));
  _onSkipped.Raise(this);
}

}  // namespace Ombrel::VideoPlayerService
