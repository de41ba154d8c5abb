#pragma once
#include "host/container/Container.h"

namespace Ombrel::AddressableLoadingFramework::Installers {

// Adds the shared loader, by its class only, and the scene object factory.
struct AddressableLoadingFrameworkInstaller {
  static void InstallBindings(Host::Container& container);
};

}  // namespace Ombrel::AddressableLoadingFramework::Installers
