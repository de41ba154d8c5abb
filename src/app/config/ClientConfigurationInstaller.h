#pragma once
#include "app/config/ClientConfigurationService.h"
#include "host/container/Container.h"

namespace Ombrel::KeldraClientInfoConfiguration::ClientConfiguration::Installers {

// Adds the client's configuration, by its interface only.
struct ClientConfigurationInstaller {
  static void InstallBindings(Host::Container& container) {
    container.Bind<Runtime::ClientConfigurationService>().AsInterfaces().AtStart();
  }
};

}  // namespace Ombrel::KeldraClientInfoConfiguration::ClientConfiguration::Installers
