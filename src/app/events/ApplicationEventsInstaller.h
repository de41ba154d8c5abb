#pragma once
#include "host/container/Container.h"

namespace Ombrel::ApplicationEvents::Installers {

// Adds the seven app-wide events and their holder.
struct ApplicationEventsInstaller {
  static void InstallBindings(Host::Container& container);
};

}  // namespace Ombrel::ApplicationEvents::Installers
