/*
 * Gives the app-wide events their reported keys. Neither event marks a field as omitted when null
 * or as required, so the descriptions make no difference between filled and unfilled fields.
 */
#include "backend/analytics/events/GlobalEvents.h"

namespace Ombrel::Core::Analytics::Events::Keldra::Global {

void AreaTransitionEvent::Describe(Host::Description<AreaTransitionEvent>& d) {
  d.Field("destination_id", &AreaTransitionEvent::DestinationId)
      .Field("destination_name", &AreaTransitionEvent::DestinationName)
      .Field("referrer", &AreaTransitionEvent::Referrer)
      .Field("source_id", &AreaTransitionEvent::SourceId)
      .Field("source_name", &AreaTransitionEvent::SourceName);
}

// Covers touches inside and outside an activity with one set of keys. Outside a round the indexes
// are still described, with their default 0, so the instance ids show whether a round or question
// was involved.
void ELementInteractEvent::Describe(Host::Description<ELementInteractEvent>& d) {
  d.Field("element_id", &ELementInteractEvent::ElementId)
      .Field("interact_type", &ELementInteractEvent::InteractType)
      .Field("activity_id", &ELementInteractEvent::ActivityId)
      .Field("activity_instance_id", &ELementInteractEvent::ActivityInstanceId)
      .Field("round_instance_id", &ELementInteractEvent::RoundInstanceId)
      .Field("round_index", &ELementInteractEvent::RoundIndex)
      .Field("question_instance_id", &ELementInteractEvent::QuestionInstanceId)
      .Field("question_index", &ELementInteractEvent::QuestionIndex)
      .Field("destination_id", &ELementInteractEvent::DestinationId)
      .Field("destination_name", &ELementInteractEvent::DestinationName);
}

}  // namespace Ombrel::Core::Analytics::Events::Keldra::Global
