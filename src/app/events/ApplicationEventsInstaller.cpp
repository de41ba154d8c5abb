#include "app/events/ApplicationEventsInstaller.h"

#include "app/events/ApplicationEvents.h"

namespace Ombrel::ApplicationEvents::Installers {

void ApplicationEventsInstaller::InstallBindings(Host::Container& container) {
  EventsFramework::BindEvents<PauseEvent, FocusEvent, ShutdownEvent, LowMemoryWarningEvent, ActivityStartEvent,
                              ActivityCancelEvent, ActivityEndEvent>(container);
  container.Bind<ApplicationEvents>().AtStart();
}

}  // namespace Ombrel::ApplicationEvents::Installers
