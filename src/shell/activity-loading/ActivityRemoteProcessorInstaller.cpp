/*
 * Binds the loader service, the request processor and the payload cache into the given container;
 * the first two are marked AtStart, the cache is not.
 */
#include "shell/activity-loading/ActivityRemoteProcessorInstaller.h"

#include "shell/activity-loading/ActivityRemoteLoaderService.h"

namespace Ombrel::ActivityRemoteLoader::Installers {

void ActivityRemoteProcessorInstaller::InstallBindings(Host::Container& container) {
  container.Bind<Loader::ActivityRemoteLoaderService>().AsInterfaces().AtStart();
  container.Bind<Loader::Processors::APIProcessor>().AtStart();
  container.Bind<Loader::StartPayloadCache>();
}

}  // namespace Ombrel::ActivityRemoteLoader::Installers
