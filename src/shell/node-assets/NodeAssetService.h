#pragma once
#include <string>

#include "app/asset-loader/AddressableLoader.h"
#include "app/content/CatalogLoader.h"
#include "host/container/Injected.h"
#include "host/core/Text.h"

namespace Ombrel::Shell {

// For callers that can't do without an asset of a node.
struct NodeAssetLoadException : Host::Exception {
  explicit NodeAssetLoadException(const std::string& assetName)
      : Exception(Host::Format("Could not load requested asset for node {0}", assetName)) {}
};

// Loads the art of the learning map's nodes. Every node's catalogue has it under one key, and the node's label picks
// the right one. The loaders' failures pass through. Kept for games and tools that are built elsewhere.
class NodeAssetService final : public Host::Object {
 public:
  static void Describe(Host::Description<NodeAssetService>& d) {
    d.Inject(&NodeAssetService::_catalogLoader, &NodeAssetService::_addressableLoader);
  }

  Host::Task<> LoadCatalog(std::string address) { return _catalogLoader->LoadCatalog(std::move(address)); }
  Host::Task<> UnloadCatalog(std::string address) { return _catalogLoader->UnloadCatalog(std::move(address)); }

  template <class T>
  Host::Task<Host::Shared<T>> LoadNodeSelectionArt(const std::string& nodeId) {
    return _addressableLoader->LoadAssetAsync<T>(NodeArtAddressableKey, {Host::Format(NodeAssetLabelFormat, nodeId)});
  }

 private:
  static constexpr auto NodeArtAddressableKey = "node_selection_art";
  static constexpr auto NodeAssetLabelFormat = "node_{0}";

  Host::Injected<ApplicationContentLoading::CatalogLoader> _catalogLoader;
  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
};

}  // namespace Ombrel::Shell
