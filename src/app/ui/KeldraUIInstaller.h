#pragma once

#include "host/Host.h"

namespace Ombrel::Shell {

// Adds the services for avatar buttons and for the interface's sounds.
struct KeldraUIInstaller {
  static void InstallBindings(Host::Container& container);
};

}  // namespace Ombrel::Shell
