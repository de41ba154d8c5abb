#include "app/events/ApplicationEventsInstaller.h"

#include "app/events/ApplicationEvents.h"

namespace Ombrel::ApplicationEvents::Installers {

template <class... TEvent>
static void BindEvents(Host::Container& container) {
  (container.Bind<TEvent>().template As<TEvent, EventsFramework::IEvent>().AtStart(), ...);
}

void ApplicationEventsInstaller::InstallBindings(Host::Container& container) {
  BindEvents<PauseEvent, FocusEvent, ShutdownEvent, LowMemoryWarningEvent, ActivityStartEvent, ActivityCancelEvent,
             ActivityEndEvent>(container);
  container.Bind<ApplicationEvents>().AtStart();
}

}  // namespace Ombrel::ApplicationEvents::Installers
