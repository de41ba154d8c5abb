#pragma once
#include <chrono>
#include <cstdint>
#include <optional>

#include "host/frame/Frames.h"

namespace Host {

// The date and the time of day, for reports and log lines. Nothing that a child waits for follows it.
class WallClock final : public Facility {
 public:
  using Moment = std::chrono::sys_time<std::chrono::milliseconds>;

  Moment Now() const;
  std::int64_t UnixMilliseconds() const { return Now().time_since_epoch().count(); }
  std::chrono::seconds UtcOffset() const;  // of local time, daylight saving included
  Moment LocalNow() const { return Now() + UtcOffset(); }

  // For stepped runs: from now on the clock goes with the frames instead of the machine's.
  void Set(Moment now, std::chrono::seconds utcOffset = {});

 private:
  struct Setting {
    Moment Then;
    Duration FrameTime;
    std::chrono::seconds UtcOffset;
  };
  std::optional<Setting> _setting;
};

}  // namespace Host
