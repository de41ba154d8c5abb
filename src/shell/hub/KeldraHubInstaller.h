#pragma once
#include "host/container/Container.h"

namespace Ombrel::Shell {

// Adds the hub's events and its request, which outlive its scene.
struct KeldraHubInstaller {
  static void InstallBindings(Host::Container& container);
};

}  // namespace Ombrel::Shell
