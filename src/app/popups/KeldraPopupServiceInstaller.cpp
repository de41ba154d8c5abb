/*
 * Binds the popup service under its interfaces too, because the ready-made popups ask for it as
 * IKeldraPopupService.
 */
#include "app/popups/KeldraPopupServiceInstaller.h"

#include "app/popups/KeldraPopupService.h"
#include "app/popups/KeldraSharedPopupsService.h"

namespace Ombrel::Shell {

void KeldraPopupServiceInstaller::InstallBindings(Host::Container& container) {
  container.Bind<KeldraPopupService>().AsSelfAndInterfaces();
  container.Bind<KeldraSharedPopupsService>();
}

}  // namespace Ombrel::Shell
