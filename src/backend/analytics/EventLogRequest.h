#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "backend/AnyValue.h"
#include "host/core/OrderedMap.h"

namespace Ombrel::Core::Analytics::Client::Event {

// What the platform's event log is sent.
struct EventLogRequest {
  struct Event {
    static void Describe(Host::Description<Event>& d);

    std::string Type;
    AnyValue Data;  // the record: `Data.As<ActivityStartEvent>()`
    Host::OrderedMap<std::string, AnyValue> ClientContext;
    std::int64_t Timestamp = 0;  // Unix milliseconds
  };

  static void Describe(Host::Description<EventLogRequest>& d);

  std::string Source, SourceVersion, DeviceId;
  std::vector<Event> Events;
};

}  // namespace Ombrel::Core::Analytics::Client::Event
