/*
 * Turns an activity's recorded events into a star rating by counting the scored ones and comparing
 * the right share with two thresholds.
 */
#include "app/analytics/ScoringUtils.h"

#include "backend/analytics/events/ActivityEvents.h"

namespace Ombrel::ActivityRemoteLoader::Loader::Utils::ScoringUtils {

using Core::Analytics::Events::Keldra::Activity::ActivityScoringEvent;

constexpr double TwoStarPercentage = 50, ThreeStarPercentage = 77;

int CalculateStars(const Shell::PersistentActivityData& activityData) {
  int total = 0, correct = 0;
  for (auto& event : activityData.ScoringEvents) {
    auto scoring = event.Data.As<ActivityScoringEvent>();
    if (!scoring) continue;
    ++total;
    if (scoring->ScoringInfo.Score == 1) ++correct;
  }
  if (total == 0) return 3;

  // Multiplying by 100.0 first keeps the division fractional. A share equal to a threshold earns
  // the higher rating: 1 of 2 gives 50 and two stars, 3 of 4 gives 75 and still two, 4 of 5 gives
  // 80 and three.
  double percentage = correct * 100.0 / total;
  if (percentage < TwoStarPercentage) return 1;
  return percentage < ThreeStarPercentage ? 2 : 3;
}

}  // namespace Ombrel::ActivityRemoteLoader::Loader::Utils::ScoringUtils
