/*
 * Counts down frame by frame in one task that overlapping starts share, steered by flags it reads
 * at each pass.
 */
#include "book-player/features/timer/Timer.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

Task<> Timer::StartTimer(CancelToken lifetime) {
  OnTimerStarted.Raise();
  _currentTime = _startTime;
  _isPaused = false;
  if (_countdown.IsDone()) _countdown = CountDown(lifetime);
  return _countdown;
}

Task<> Timer::CountDown(CancelToken lifetime) {
  // `elapsed` begins at zero and is replaced, not summed: 3s is reported first, 2.5s after a
  // half-second frame, and paused frames cost nothing.
  for (Duration elapsed{}; !_isCancelled; elapsed = The<Frames>().UnscaledDelta()) {
    if (!_isPaused) {
      _currentTime -= elapsed;
      OnTimeChanged.Raise(_currentTime);
      if (_currentTime <= 0s) co_return OnTimerFinished.Raise();
    }
    co_await NextFrame(lifetime);
  }
}

void Timer::CancelTimer() {
  _isCancelled = true;
  OnTimerCanceled.Raise();
}

}  // namespace Ombrel::TemplatesBookPlayer
