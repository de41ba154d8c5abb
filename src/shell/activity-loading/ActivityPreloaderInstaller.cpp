#include "shell/activity-loading/ActivityPreloaderInstaller.h"

#include "shell/activity-loading/ActivityPreloaderService.h"

namespace Ombrel::ActivityPreloader::Installers {

void ActivityPreloaderInstaller::InstallBindings(Host::Container& container) {
  container.Bind<Runtime::ActivityPreloaderService>().As<Runtime::IActivityPreloaderService>().AtStart();
}

}  // namespace Ombrel::ActivityPreloader::Installers
