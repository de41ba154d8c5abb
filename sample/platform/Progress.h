#pragma once

#include <chrono>
#include <cstdint>
#include <string>
#include <vector>

#include "sample/platform/Json.h"

namespace Sample {

// An activity played to its end.
struct Play {
  std::string ActivityId;
  int Stars = 0;
  std::int64_t UnixTime = 0;
};
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(Play, ActivityId, Stars, UnixTime)

// What one child has done so far.
struct Progress {
  std::vector<Play> Plays;  // oldest first
  size_t PlaysSeen = 0;     // how many there were when the child last saw the hub

  // The daily meter, 0 to 100, now and as the child last saw it. `midnight` is when the child's day began.
  int CurrentMeter(std::chrono::sys_seconds midnight) const { return MeterAfter(Plays.size(), midnight); }
  int PreviousMeter(std::chrono::sys_seconds midnight) const { return MeterAfter(PlaysSeen, midnight); }

  // Where a newcomer stands in the hub's first-time tour.
  std::string TourStatus() const;

  // The higher, the more recently played; 0 for never.
  size_t Recency(const std::string& activityId) const;

 private:
  int MeterAfter(size_t plays, std::chrono::sys_seconds midnight) const;
};
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(Progress, Plays, PlaysSeen)

// 1 to 3, by the share of right answers among the events of an end report.
int StarsFor(const Json& scoringSummary);

}  // namespace Sample
