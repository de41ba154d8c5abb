#pragma once
#include <string>
#include <vector>

#include "app/analytics/InstanceIdGenerator.h"
#include "backend/analytics/EventLogRequest.h"

namespace Ombrel::Shell {

// What analytics remembers of the running activity.
struct PersistentActivityData final : Host::Object {
  using LoggedEvent = Core::Analytics::Client::Event::EventLogRequest::Event;

  std::string Id, NodeMapId, ClientApplication, Mode;
  std::vector<LoggedEvent> ScoringEvents;  // its start, scores and completion: the end report
  bool WasCanceled = false;
  Host::Shared<Shell::InstanceIdGenerator> InstanceIdGenerator;  // older activities take it from here
};

}  // namespace Ombrel::Shell
