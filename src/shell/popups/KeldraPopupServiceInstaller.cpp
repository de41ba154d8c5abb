#include "shell/popups/KeldraPopupServiceInstaller.h"

#include "shell/popups/KeldraPopupService.h"
#include "shell/popups/KeldraSharedPopupsService.h"

namespace Ombrel::Shell {

void KeldraPopupServiceInstaller::InstallBindings(Host::Container& container) {
  container.Bind<KeldraPopupService>().AsSelfAndInterfaces();
  container.Bind<KeldraSharedPopupsService>();
}

}  // namespace Ombrel::Shell
