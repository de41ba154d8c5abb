#pragma once
#include "host/assets/Assets.h"

namespace Ombrel::ApplicationContentLoading {

// The record of a catalogue that was fetched. It outlasts the unloading, for the next load.
struct CatalogInstance {
  Host::Shared<const Host::Catalogue> ResourceLocationMap;
  bool SharedCatalog = false;
  bool FlagForRemoval = false;
  int LoadCount = 0;  // the loads that no unload has answered yet

  bool IsLoaded() const { return Host::The<Host::Assets>().Contains(ResourceLocationMap); }
  void UnloadResourceLocationMap() const { Host::The<Host::Assets>().Remove(ResourceLocationMap); }
  void RemoveAllAssetsFromMemory() const {
    if (FlagForRemoval) UnloadResourceLocationMap();
  }
  void Dispose() {
    UnloadResourceLocationMap();
    ResourceLocationMap = nullptr;
  }
};

}  // namespace Ombrel::ApplicationContentLoading
