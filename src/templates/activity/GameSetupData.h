#pragma once
#include "host/Host.h"

namespace Ombrel::Templates {

// The keys of the two templates that a kind of activity is assembled from.
struct GameSetupData final : Host::Object {
  GameSetupData(std::string gameHierarchyAddressableKey, std::string defaultActivityControllerAddressableKey)
      : GameHierarchyAddressableKey(std::move(gameHierarchyAddressableKey)),
        DefaultActivityControllerAddressableKey(std::move(defaultActivityControllerAddressableKey)) {}

  std::string GameHierarchyAddressableKey;
  std::string DefaultActivityControllerAddressableKey;  // for settings that name no controller
};

}  // namespace Ombrel::Templates
