/*
 * Declares two events that are not bound to an activity: a change from one area to another, and
 * the use of an element on the screen.
 */
#pragma once
#include "backend/analytics/IEvent.h"

// Moving about and touching things, anywhere in the app.
namespace Ombrel::Core::Analytics::Events::Keldra::Global {

struct AreaTransitionEvent {
  static constexpr std::string_view EventType = "area.transition";
  static void Describe(Host::Description<AreaTransitionEvent>& d);

  Text DestinationId, DestinationName, Referrer, SourceId, SourceName;
};

struct ELementInteractEvent {
  static constexpr std::string_view EventType = "element.interact";
  static void Describe(Host::Description<ELementInteractEvent>& d);

  // The activity ids are spelled out here, because a bare Id could be mistaken for the element's.
  Text ElementId, InteractType, ActivityId, ActivityInstanceId, RoundInstanceId;
  int RoundIndex = 0;
  Text QuestionInstanceId;
  int QuestionIndex = 0;
  Text DestinationId, DestinationName;
};

}  // namespace Ombrel::Core::Analytics::Events::Keldra::Global
