#pragma once
#include "host/container/Container.h"
#include "shell/node-assets/NodeAssetService.h"

namespace Ombrel::Shell {

// Adds the node asset service. Kept for games and tools that are built elsewhere.
struct NodeAssetServiceInstaller {
  static void InstallBindings(Host::Container& container) { container.Bind<NodeAssetService>().AtStart(); }
};

}  // namespace Ombrel::Shell
