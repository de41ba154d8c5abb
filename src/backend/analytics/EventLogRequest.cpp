#include "backend/analytics/EventLogRequest.h"

namespace Ombrel::Core::Analytics::Client::Event {

void EventLogRequest::Event::Describe(Host::Description<Event>& d) {
  d.Field("type", &Event::Type)
      .Field("data", &Event::Data)
      .Field("client_context", &Event::ClientContext)
      .Field("timestamp", &Event::Timestamp);
}

void EventLogRequest::Describe(Host::Description<EventLogRequest>& d) {
  d.Field("source", &EventLogRequest::Source)
      .Field("source_version", &EventLogRequest::SourceVersion)
      .Field("device_id", &EventLogRequest::DeviceId)
      .Field("events", &EventLogRequest::Events);
}

}  // namespace Ombrel::Core::Analytics::Client::Event
