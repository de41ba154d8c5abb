#pragma once
#include "host/tasks/Task.h"
#include "shell/hub/HubInfo.h"

namespace Ombrel::Shell {

// Asks the platform what the selected child's hub shows.
class IHubAPIProcessor {
 public:
  virtual ~IHubAPIProcessor() = default;
  // Never fails unless it is cancelled: a failure is logged, and gives the hub without activities.
  virtual Host::Task<HubInfo> Get(Host::CancelToken token = {}) = 0;
};

}  // namespace Ombrel::Shell
