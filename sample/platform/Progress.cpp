/*
 * Derives stars, meter, tour stage and recency from a child's list of plays; the previous meter
 * and the tour also depend on how many plays the hub has shown.
 */
#include "sample/platform/Progress.h"

#include <algorithm>

namespace Sample {
namespace {

constexpr int MeterPerPlay = 25;
constexpr size_t PlaysInTour = 3;

}  // namespace

std::string Progress::TourStatus() const {
  if (Plays.empty()) return "intro";
  if (Plays.size() < PlaysInTour) return "in_progress";
  return PlaysSeen < PlaysInTour ? "outro" : "completed";
}

size_t Progress::Recency(const std::string& activityId) const {
  // Counts from the newest: after A, B, A the result is 3 for A, 2 for B and 0 for others.
  return Plays.rend() - std::ranges::find(Plays.rbegin(), Plays.rend(), activityId, &Play::ActivityId);
}

int Progress::MeterAfter(size_t plays, std::chrono::sys_seconds midnight) const {
  int meter = 0;
  for (size_t i = 0; i < plays; ++i) {
    if (Plays.at(i).UnixTime >= midnight.time_since_epoch().count()) meter += MeterPerPlay;
  }
  return std::min(meter, 100);
}

int StarsFor(const Json& scoringSummary) {
  int answers = 0;
  int right = 0;
  for (const Json& event : scoringSummary) {
    if (event.at("type") != "activity.scoring") continue;
    ++answers;
    if (event.at("data").at("scoring_info").at("score") == 1) ++right;
  }
  // Whole-number shares: 154 of 200 meets 77 exactly, and no answers count as 3 stars.
  if (right * 100 >= answers * 77) return 3;
  return right * 100 >= answers * 50 ? 2 : 1;
}

}  // namespace Sample
