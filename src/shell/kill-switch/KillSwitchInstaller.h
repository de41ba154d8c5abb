#pragma once
#include "host/container/Container.h"

namespace Ombrel::KillSwitch::Installers {

// Adds the kill switch and its request.
struct KillSwitchInstaller {
  static void InstallBindings(Host::Container& container);
};

}  // namespace Ombrel::KillSwitch::Installers
