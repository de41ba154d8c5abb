#include "book-player/features/timer/Timer.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

Task<> Timer::StartTimer(CancelToken lifetime) {
  OnTimerStarted.Raise();
  _currentTime = _startTime;
  _isPaused = false;
  TakeElapsed();
  if (_countdown.IsDone()) _countdown = CountDown(lifetime);
  return _countdown;
}

Task<> Timer::CountDown(CancelToken lifetime) {
  while (!_isCancelled) {
    Duration elapsed = TakeElapsed();
    if (!_isPaused) {
      _currentTime -= elapsed;
      OnTimeChanged.Raise(_currentTime);
      if (_currentTime <= 0s) co_return OnTimerFinished.Raise();
    }
    co_await NextFrame(lifetime);
  }
}

Duration Timer::TakeElapsed() {
  Duration now = The<Frames>().UnscaledTime();
  return now - std::exchange(_lastMark, now);
}

void Timer::ResumeTimer() {
  if (std::exchange(_isPaused, false)) TakeElapsed();
}

void Timer::CancelTimer() {
  _isCancelled = true;
  OnTimerCanceled.Raise();
}

}  // namespace Ombrel::TemplatesBookPlayer
