#pragma once
#include "host/container/Container.h"

namespace Ombrel::AudioService {

// Adds the audio service, as its class.
struct AudioServiceInstaller {
  static void InstallBindings(Host::Container& container);
};

}  // namespace Ombrel::AudioService
