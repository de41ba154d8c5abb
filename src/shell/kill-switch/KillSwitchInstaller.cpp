/*
 * Binds the kill switch's request and its service, the latter under its interfaces, so that
 * callers need only IKillSwitchService.
 */
#include "shell/kill-switch/KillSwitchInstaller.h"

#include "shell/kill-switch/KillSwitchService.h"

namespace Ombrel::KillSwitch::Installers {

void KillSwitchInstaller::InstallBindings(Host::Container& container) {
  container.Bind<API::KillSwitchAPIProcessor>().AtStart();
  container.Bind<Service::KillSwitchService>().AsInterfaces().AtStart();
}

}  // namespace Ombrel::KillSwitch::Installers
