#pragma once
#include "app/analytics/PersistentActivityData.h"

namespace Ombrel::ActivityRemoteLoader::Loader::Utils::ScoringUtils {

// 1 to 3, by the share of right answers. An activity that asked nothing earns all three.
int CalculateStars(const Shell::PersistentActivityData& activityData);

}  // namespace Ombrel::ActivityRemoteLoader::Loader::Utils::ScoringUtils
