#pragma once
#include "host/Host.h"

namespace Ombrel::Templates {

// Runs one activity from its intro to its outro, for the root of its scene.
class IActivityController {
 public:
  virtual ~IActivityController() = default;

  // Ends when the first round is prepared. `onActivityEnd` is called once, unless the activity is cancelled.
  virtual Host::Task<> Initialize(Host::Callback<> onActivityEnd) = 0;
  virtual Host::Task<> LaunchActivity() = 0;  // ends when the intro has begun
  virtual Host::Task<> TriggerDebugRetryRound() = 0;
  virtual Host::Task<> TriggerDebugNextRound() = 0;
  virtual Host::Task<> CancelActivity() = 0;  // the child leaves
};

}  // namespace Ombrel::Templates
