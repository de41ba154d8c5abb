#pragma once
#include "reading-kit/voxlings/VoxlingFactory.h"
#include "reading-kit/voxlings/VoxlingSequenceFactory.h"

namespace Ombrel::Reading::VoxlingService {

// Gives an activity's scene the factories of Voxlings and of their readings.
struct VoxlingServiceInstaller {
  static void InstallBindings(Host::Container& container) {
    container.Bind<VoxlingFactory>().AtStart();
    container.Bind<VoxlingSequenceFactory>().AtStart();
  }
};

}  // namespace Ombrel::Reading::VoxlingService
