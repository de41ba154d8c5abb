/*
 * Gives the machine's time and offset until Set fixes a moment, from which unscaled frame time
 * counts on.
 */
#include "host/frame/WallClock.h"

#include <ctime>

namespace Host {

using std::chrono::milliseconds, std::chrono::seconds, std::chrono::system_clock;

WallClock::Moment WallClock::Now() const {
  if (!_setting) return std::chrono::floor<milliseconds>(system_clock::now());
  // Set to 12:00:00 at frame time 5 s, it gives 12:00:01.500 at 6.5 s, whatever the time scale.
  return _setting->Then + std::chrono::round<milliseconds>(The<Frames>().UnscaledTime() - _setting->FrameTime);
}

seconds WallClock::UtcOffset() const {
  if (_setting) return _setting->UtcOffset;
  auto now = system_clock::to_time_t(system_clock::now());
  std::tm local{};
  localtime_r(&now, &local);
  return seconds(local.tm_gmtoff);
}

void WallClock::Set(Moment now, seconds utcOffset) { _setting = Setting{now, The<Frames>().UnscaledTime(), utcOffset}; }

}  // namespace Host
