/*
 * Describes the request classes to the host: the bases they stand for, and the names under which
 * their private members are known as fields. It also has the two constructors that do more than
 * store their arguments in members of their own class.
 */
#include "legacy/web/activities/payloads/ActivityRequests.h"

using namespace Host;

namespace Ombrel::ActivityServices::V1::Payloads {

void ActivityStartRequest::Describe(Description<ActivityStartRequest>& d) {
  d.Bases<Interfaces::IActivityStartRequest>().Field("ActivityId", &ActivityStartRequest::_activityId);
}

void CheckpointStartRequest::Describe(Description<CheckpointStartRequest>& d) {
  d.Bases<Interfaces::ICheckpointStartRequest>()
      .Field("ActivityId", &CheckpointStartRequest::_activityId)
      .Field("CheckpointIndex", &CheckpointStartRequest::_checkpointIndex);
}

void CheckpointEndRequest::Describe(Description<CheckpointEndRequest>& d) {
  d.Bases<Interfaces::ICheckpointEndRequest>().Field("ActivityInstanceId", &CheckpointEndRequest::_activityInstanceId);
}

void ActivityEndRequest::Describe(Description<ActivityEndRequest>& d) {
  // EndRequestValues describes no fields itself, so a derived class chooses here which of the
  // inherited values it names; this one names all three.
  d.Bases<EndRequestValues, Interfaces::IActivityEndRequest>()
      .Field("ActivityInstanceId", &ActivityEndRequest::_activityInstanceId)
      .Field("ActivitySpecificData", &ActivityEndRequest::_activitySpecificData)
      .Field("ActivityInstanceLog", &ActivityEndRequest::_activityInstanceLog);
}

ActivityEndRequest::ActivityEndRequest(std::string activityInstanceId,
                                       std::optional<std::string> activitySpecificData) {
  // Assigned in the body because the members belong to the base class, which an initializer list
  // here cannot reach.
  _activityInstanceId = std::move(activityInstanceId);
  _activitySpecificData = std::move(activitySpecificData);
}

void ActivityInteractionEvent::Describe(Description<ActivityInteractionEvent>& d) {
  d.Field("Type", &ActivityInteractionEvent::_type)
      .Field("Payload", &ActivityInteractionEvent::_payload)
      .Field("Timestamp", &ActivityInteractionEvent::_timestamp);
}

// The payload is dereferenced for its class name, so it must not be null.
ActivityInteractionEvent::ActivityInteractionEvent(Shared<Object> payload, std::int64_t timestamp)
    : _type(TypeRegistry::Of(*payload).Name), _payload(payload), _timestamp(timestamp) {}

}  // namespace Ombrel::ActivityServices::V1::Payloads
