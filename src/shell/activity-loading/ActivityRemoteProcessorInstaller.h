#pragma once
#include "host/container/Container.h"

namespace Ombrel::ActivityRemoteLoader::Installers {

// Adds the activity loader and its requests.
struct ActivityRemoteProcessorInstaller {
  static void InstallBindings(Host::Container& container);
};

}  // namespace Ombrel::ActivityRemoteLoader::Installers
