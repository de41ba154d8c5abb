#pragma once
#include "host/container/Container.h"

namespace Ombrel::Shell {

// Adds the analytics client, over the service client that is bound already, and the three services that use it.
struct KeldraAnalyticsServiceInstaller {
  static void InstallBindings(Host::Container& container);
};

}  // namespace Ombrel::Shell
