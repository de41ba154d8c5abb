#include "app/events/ApplicationEvents.h"

namespace Ombrel::ApplicationEvents {

using namespace Host;
using EventsFramework::DisposeAndClear;

ApplicationEvents::ApplicationEvents(Injected<Ombrel::ApplicationEvents::ShutdownEvent> shutdownEvent,
                                     Injected<Ombrel::ApplicationEvents::FocusEvent> focusEvent,
                                     Injected<Ombrel::ApplicationEvents::LowMemoryWarningEvent> lowMemoryWarningEvent,
                                     Injected<Ombrel::ApplicationEvents::PauseEvent> pauseEvent)
    : ShutdownEvent(std::move(shutdownEvent)),
      FocusEvent(std::move(focusEvent)),
      LowMemoryWarningEvent(std::move(lowMemoryWarningEvent)),
      PauseEvent(std::move(pauseEvent)) {}

void ApplicationEvents::Dispose() {
  DisposeAndClear(ShutdownEvent);
  DisposeAndClear(FocusEvent);
  DisposeAndClear(LowMemoryWarningEvent);
  DisposeAndClear(PauseEvent);
}

}  // namespace Ombrel::ApplicationEvents
