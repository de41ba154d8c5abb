#pragma once
#include "host/tasks/Task.h"
#include "shell/hub/HubInfo.h"

namespace Ombrel::Shell {

// Asks the platform what the selected child's hub shows.
class IHubAPIProcessor {
 public:
  virtual ~IHubAPIProcessor() = default;
  virtual Host::Task<HubInfo> Get() = 0;  // never fails: a failure is logged, and gives the hub without activities
};

}  // namespace Ombrel::Shell
