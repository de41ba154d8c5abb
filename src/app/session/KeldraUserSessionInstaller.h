#pragma once
#include "host/container/Container.h"

namespace Ombrel::Shell {

// Adds the session service and its two events.
struct KeldraUserSessionInstaller {
  static void InstallBindings(Host::Container& container);
};

}  // namespace Ombrel::Shell
