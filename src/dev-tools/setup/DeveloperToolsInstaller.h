#pragma once
#include "host/container/Container.h"

namespace Ombrel::DevTools {

// Adds the developer tools to the container of the running shell and starts them, if the app's settings say so.
struct DeveloperToolsInstaller {
  static void InstallIfEnabled(Host::Container& container);
};

}  // namespace Ombrel::DevTools
