/*
 * Picks one location out of a search result by its exact key.
 */
#include "app/asset-loader/IAddressableLoader.h"

#include "host/core/Text.h"

namespace Ombrel::AddressableLoadingFramework::Loaders {

using namespace Host;

AssetLocation FirstWithKey(const AssetLocations& locations, const std::string& addressableKey) {
  // The first match wins if several share the key; an empty list ends in the exception.
  for (auto& location : locations)
    if (location.PrimaryKey() == addressableKey) return location;
  throw InvalidOperationException(Format("There is no matching element for the key \"{0}\"", addressableKey));
}

}  // namespace Ombrel::AddressableLoadingFramework::Loaders
