#pragma once
#include "app/events/Events.h"
#include "host/container/Injected.h"

namespace Ombrel::ApplicationEvents {

// The events of the app's own life, in one place. Disposing it disposes them.
class ApplicationEvents final : public Host::Object {
 public:
  ApplicationEvents(Host::Injected<Ombrel::ApplicationEvents::ShutdownEvent> shutdownEvent,
                    Host::Injected<Ombrel::ApplicationEvents::FocusEvent> focusEvent,
                    Host::Injected<Ombrel::ApplicationEvents::LowMemoryWarningEvent> lowMemoryWarningEvent,
                    Host::Injected<Ombrel::ApplicationEvents::PauseEvent> pauseEvent);
  void Dispose() override;

  Host::Injected<Ombrel::ApplicationEvents::ShutdownEvent> ShutdownEvent;
  Host::Injected<Ombrel::ApplicationEvents::FocusEvent> FocusEvent;
  Host::Injected<Ombrel::ApplicationEvents::LowMemoryWarningEvent> LowMemoryWarningEvent;
  Host::Injected<Ombrel::ApplicationEvents::PauseEvent> PauseEvent;
};

}  // namespace Ombrel::ApplicationEvents
