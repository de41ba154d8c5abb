#pragma once
#include "reading-kit/tiles/TileFactory.h"
#include "reading-kit/tiles/TileSequenceFactory.h"

namespace Ombrel::Reading::TileService {

// Gives an activity's scene the factories of tiles and of their readings.
struct TilesServiceInstaller {
  static void InstallBindings(Host::Container& container) {
    container.Bind<TileFactory>().AtStart();
    container.Bind<TileSequenceFactory>().AtStart();
  }
};

}  // namespace Ombrel::Reading::TileService
