/*
 * Moves the clock on and splits the scaled time into fixed steps, carrying the rest over.
 */
#include "host/frame/Frames.h"

#include <algorithm>

namespace Host {

void Frames::Begin(Duration passed) {
  ++_number;
  _unscaledDelta = std::clamp(passed, Duration::zero(), LongestFrame);
  _unscaledTime += _unscaledDelta;
  _delta = _unscaledDelta * TimeScale;
  _time += _delta;
}

bool Frames::TakeFixedStep() {
  // Frames at 16.7, 33.3 and 50 ms take no step, one and one.
  if (_fixedTime + FixedStep > _time + Slack) return false;
  _fixedTime += FixedStep;
  return true;
}

}  // namespace Host
