#pragma once
#include "app/events/Events.h"
#include "host/container/Injected.h"

namespace Ombrel::ActivityFramework {

// The events of an activity's life, in one place. They belong to the app's container: all holders share them, and
// disposing a holder doesn't dispose them.
class ActivityEvents final : public Host::Object {
 public:
  ActivityEvents(Host::Injected<Ombrel::ApplicationEvents::PauseEvent> pauseEvent,
                 Host::Injected<Ombrel::ApplicationEvents::ActivityStartEvent> activityStartEvent,
                 Host::Injected<Ombrel::ApplicationEvents::ActivityCancelEvent> activityCancelEvent,
                 Host::Injected<Ombrel::ApplicationEvents::ActivityEndEvent> activityEndEvent);
  void Dispose() override;

  Host::Injected<Ombrel::ApplicationEvents::PauseEvent> PauseEvent;
  Host::Injected<Ombrel::ApplicationEvents::ActivityStartEvent> ActivityStartEvent;
  Host::Injected<Ombrel::ApplicationEvents::ActivityCancelEvent> ActivityCancelEvent;
  Host::Injected<Ombrel::ApplicationEvents::ActivityEndEvent> ActivityEndEvent;
};

}  // namespace Ombrel::ActivityFramework
