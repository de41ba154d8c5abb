#pragma once
#include <vector>

#include "app/asset-loader/IAddressableLoader.h"

namespace Ombrel::AddressableLoadingFramework::Core {

// Where the app asks the host for assets. It keeps the loads that are released with the current
// activity, from their start, and checks the token before and after each.
class AddressableLoaderImp final : public Host::Object {
 public:
  Host::Task<Host::Shared<Host::Asset>> LoadAssetAsync(const Host::TypeInfo* type, std::string addressableKey,
                                                       Host::Labels labels, Host::MergeMode mergeMode,
                                                       Loaders::Persistence persistence, Host::CancelToken token);
  Host::Task<Host::Shared<Host::Asset>> LoadAssetAsync(const Host::TypeInfo* type, Host::AssetLocation location,
                                                       Loaders::Persistence persistence, Host::CancelToken token);
  Host::AssetLocations GetResourceLocations(const Host::TypeInfo& type, const Host::Labels& labels,
                                            Host::MergeMode mergeMode) const;

  void ReleaseNonPersistentAssets();
  void Dispose() override { ReleaseNonPersistentAssets(); }

 private:
  Host::Task<Host::Shared<Host::Asset>> Follow(Host::AssetHandle handle, Loaders::Persistence persistence,
                                               Host::CancelToken token);

  std::vector<Host::AssetHandle> _handles;
};

}  // namespace Ombrel::AddressableLoadingFramework::Core
