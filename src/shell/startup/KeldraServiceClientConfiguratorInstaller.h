#pragma once
#include "host/container/Container.h"
#include "shell/startup/KeldraServiceClientConfigurator.h"

namespace Ombrel::Shell {

// Adds the configurator of the service client.
struct KeldraServiceClientConfiguratorInstaller {
  static void InstallBindings(Host::Container& container) {
    container.Bind<KeldraServiceClientConfigurator>().AtStart();
  }
};

}  // namespace Ombrel::Shell
