#pragma once
#include "app/video-player/IVideoPlayer.h"
#include "app/video-player/VideoPlayerSettings.h"
#include "host/ui/Button.h"
#include "host/video/VideoSource.h"

namespace Ombrel::VideoPlayerService {

// The app's rules around a video source, and the controls that both kinds of player have: a picture that is tapped
// to pause, an overlay that is tapped to go on, a skip button, and a spinner while the network lags.
class VideoPlayerBase : public Host::Component, public virtual IVideoPlayer {
 public:
  static void Describe(Host::Description<VideoPlayerBase>& d);

  virtual void Setup(const VideoPlayerSettings& settings);  // once, by the factory

  bool Interactable() const final;
  void SetInteractable(bool interactable) final;
  bool Disposed() const final { return _disposed; }
  void Dispose() final;

  Host::Task<> SetVideoUrl(std::string videoUrl) final;
  void Play() final;
  void Pause() final;
  void Stop() final;
  Host::Task<> FullScreenToggle(bool showFullScreen) override;
  void Skip() final;

  void AddOnPlayCallback(Callback callback) final { Add(_onPlay, callback); }
  void RemoveOnPlayCallback(Callback callback) final { Remove(_onPlay, callback); }
  void AddOnPausedCallback(Callback callback) final { Add(_onPause, callback); }
  void RemoveOnPausedCallback(Callback callback) final { Remove(_onPause, callback); }
  void AddOnSkippedCallback(Callback callback) final { Add(_onSkipped, callback); }
  void RemoveOnSkippedCallback(Callback callback) final { Remove(_onSkipped, callback); }
  void AddOnStoppedCallback(Callback callback) final { Add(_onStopped, callback); }
  void RemoveOnStoppedCallback(Callback callback) final { Remove(_onStopped, callback); }
  void AddOnCompletedCallback(Callback callback) final { Add(_onCompleted, callback); }
  void RemoveOnCompletedCallback(Callback callback) final { Remove(_onCompleted, callback); }

  Host::Ref<Host::SceneObject> BufferSpinnerBase;

 protected:
  void CheckIfDisposed() const;

  VideoPlayerSettings _videoPlayerSettings;

 private:
  using Callbacks = Host::UniqueEvent<Host::Ref<IVideoPlayer>>;

  void Add(Callbacks& callbacks, const Callback& callback);
  void Remove(Callbacks& callbacks, const Callback& callback);
  Host::Task<std::string> VerifyAndFormatUrl(std::string videoUrl);
  void SetInteractivity();
  void SetWaiting(bool isWaiting);
  void ShowSpinner();

  void PlayVideoPlayer();
  void PauseVideoPlayer();
  void OnPauseButtonPressed();
  void OnSkipButtonPressed();

  void OnFinished();
  void OnFailed(Host::VideoFailure errorCode);
  void OnStalled() { SetWaiting(true); }
  void OnGoingOn() { SetWaiting(false); }

  Host::Ref<Host::VideoSource> _videoPlayer;
  Host::Ref<Host::Button> _pauseButton, _pauseOverlay, _skipButton;
  Host::Ref<Host::SceneObject> _bufferOverlay;
  Callbacks _onPlay, _onPause, _onSkipped, _onStopped, _onCompleted;
  bool _isPlaying = false, _isStarting = false, _isWaiting = false, _interactable = true, _disposed = false;
};

}  // namespace Ombrel::VideoPlayerService
