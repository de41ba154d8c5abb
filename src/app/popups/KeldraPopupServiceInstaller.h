#pragma once

#include "host/Host.h"

namespace Ombrel::Shell {

// Adds the popup service and the ready-made popups.
struct KeldraPopupServiceInstaller {
  static void InstallBindings(Host::Container& container);
};

}  // namespace Ombrel::Shell
