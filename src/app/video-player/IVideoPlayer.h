#pragma once
#include "host/Host.h"

namespace Ombrel::VideoPlayerService {

// Shows one video at a time. Once it is disposed, all but `Disposed` and `Dispose` fail with an
// ObjectDisposedException.
class IVideoPlayer {
 public:
  using Callback = Host::Callback<Host::Ref<IVideoPlayer>>;

  virtual ~IVideoPlayer() = default;

  virtual bool Interactable() const = 0;  // whether the child may use the buttons that its settings allow
  virtual void SetInteractable(bool interactable) = 0;
  virtual bool Disposed() const = 0;
  virtual void Dispose() = 0;  // destroys its object

  virtual Host::Task<> SetVideoUrl(std::string videoUrl) = 0;  // asks the server first: see VideoPlayerExceptions.h
  virtual void Play() = 0;                                     // one that has finished still counts as playing
  virtual void Pause() = 0;
  virtual void Stop() = 0;  // back to the start
  virtual Host::Task<> FullScreenToggle(bool showFullScreen) = 0;
  virtual void Skip() = 0;  // only tells its owner, and plays on

  // Each callback is held once. A video that breaks off counts as skipped.
  virtual void AddOnPlayCallback(Callback callback) = 0;
  virtual void RemoveOnPlayCallback(Callback callback) = 0;
  virtual void AddOnPausedCallback(Callback callback) = 0;
  virtual void RemoveOnPausedCallback(Callback callback) = 0;
  virtual void AddOnSkippedCallback(Callback callback) = 0;
  virtual void RemoveOnSkippedCallback(Callback callback) = 0;
  virtual void AddOnStoppedCallback(Callback callback) = 0;
  virtual void RemoveOnStoppedCallback(Callback callback) = 0;
  virtual void AddOnCompletedCallback(Callback callback) = 0;
  virtual void RemoveOnCompletedCallback(Callback callback) = 0;
};

}  // namespace Ombrel::VideoPlayerService
