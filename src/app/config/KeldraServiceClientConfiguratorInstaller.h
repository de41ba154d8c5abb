#pragma once
#include "app/config/KeldraServiceClientConfigurator.h"
#include "host/container/Container.h"

namespace Ombrel::Shell {

// Adds the configurator of the service client.
struct KeldraServiceClientConfiguratorInstaller {
  static void InstallBindings(Host::Container& container) {
    container.Bind<KeldraServiceClientConfigurator>().AtStart();
  }
};

}  // namespace Ombrel::Shell
