#include "app/activity-events/ActivityEvents.h"

namespace Ombrel::ActivityFramework {

using namespace Host;

ActivityEvents::ActivityEvents(Injected<ApplicationEvents::PauseEvent> pauseEvent,
                               Injected<ApplicationEvents::ActivityStartEvent> activityStartEvent,
                               Injected<ApplicationEvents::ActivityCancelEvent> activityCancelEvent,
                               Injected<ApplicationEvents::ActivityEndEvent> activityEndEvent)
    : PauseEvent(std::move(pauseEvent)),
      ActivityStartEvent(std::move(activityStartEvent)),
      ActivityCancelEvent(std::move(activityCancelEvent)),
      ActivityEndEvent(std::move(activityEndEvent)) {}

void ActivityEvents::Dispose() {
  PauseEvent = nullptr;
  ActivityStartEvent = nullptr;
  ActivityCancelEvent = nullptr;
  ActivityEndEvent = nullptr;
}

}  // namespace Ombrel::ActivityFramework
