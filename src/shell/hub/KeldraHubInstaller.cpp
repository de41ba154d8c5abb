/*
 * Registers the hub's events, the object that holds two of them, and the request processor, which
 * is bound as IHubAPIProcessor.
 */
#include "shell/hub/KeldraHubInstaller.h"

#include "shell/hub/HubAPIProcessor.h"
#include "shell/hub/HubEvents.h"

namespace Ombrel::Shell {

void KeldraHubInstaller::InstallBindings(Host::Container& container) {
  EventsFramework::BindEvents<HubEnterEvent, HubExitEvent, HubBoxTappedEvent, HubActivityRecommendedEvent>(container);
  container.Bind<HubEvents>().AtStart();
  container.Bind<HubAPIProcessor>().As<IHubAPIProcessor>().AtStart();
}

}  // namespace Ombrel::Shell
