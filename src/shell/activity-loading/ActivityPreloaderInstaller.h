#pragma once
#include "host/container/Container.h"

namespace Ombrel::ActivityPreloader::Installers {

// Adds the activity preloader.
struct ActivityPreloaderInstaller {
  static void InstallBindings(Host::Container& container);
};

}  // namespace Ombrel::ActivityPreloader::Installers
