#pragma once
// All the events that games report, for `using namespace LearningEvents`.
#include "legacy/sdk/analytics/InteractionEvents.h"
#include "legacy/sdk/analytics/SystemEvents.h"
#include "legacy/sdk/analytics/UnitEvents.h"
