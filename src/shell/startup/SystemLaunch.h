#pragma once
#include "backend/analytics/events/SystemEvents.h"

namespace Ombrel::Shell {

// The first event of a run: which app has started on which device. It says nothing of the place.
Core::Analytics::Events::Generic::System::SystemLaunchEvent DescribeSystemLaunch();

}  // namespace Ombrel::Shell
