#pragma once
#include "host/Host.h"

namespace Ombrel::TemplatesBookPlayer {

// Counts real seconds down, whatever the time scale. Once it is cancelled it never counts again.
class Timer final : public Host::Object {
 public:
  void SetTimer(Host::Duration seconds) { _startTime = seconds; }  // for the next start

  // There is one countdown: a start while it runs sets it back to its full length, and all who wait end with it.
  // After `CancelTimer` it ends normally in the next frame; the token ends it at once, as cancelled.
  Host::Task<> StartTimer(Host::CancelToken lifetime);
  void PauseTimer() { _isPaused = true; }
  void ResumeTimer() { _isPaused = false; }
  void CancelTimer();

  Host::Event<> OnTimerStarted, OnTimerFinished, OnTimerCanceled;
  Host::Event<Host::Duration> OnTimeChanged;  // what is left, in each frame that counts

 private:
  Host::Task<> CountDown(Host::CancelToken lifetime);

  Host::Duration _startTime{}, _currentTime{};
  bool _isPaused = false, _isCancelled = false;
  Host::Task<> _countdown;
};

}  // namespace Ombrel::TemplatesBookPlayer
