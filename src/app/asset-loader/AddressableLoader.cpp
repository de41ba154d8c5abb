/*
 * Passes requests on to the implementation and adds a shared switch that can stop loading. Each
 * load carries the token of the current cancel source, so one call can cancel all those begun
 * under it.
 */
#include "app/asset-loader/AddressableLoader.h"

namespace Ombrel::AddressableLoadingFramework::Loaders {

using namespace Host;

Task<Shared<Asset>> AddressableLoader::LoadByKey(const TypeInfo* type, std::string addressableKey, Labels labels,
                                                 MergeMode mergeMode, Persistence persistence) {
  return _addressableLoaderImp->LoadAssetAsync(type, std::move(addressableKey), std::move(labels), mergeMode,
                                               persistence, _loading);
}

Task<Shared<Asset>> AddressableLoader::LoadAt(const TypeInfo* type, AssetLocation location, Persistence persistence) {
  return _addressableLoaderImp->LoadAssetAsync(type, std::move(location), persistence, _loading);
}

Task<AssetLocations> AddressableLoader::Locate(const TypeInfo* type, Labels labels, MergeMode mergeMode) {
  // Takes no token, so locations can still be looked up while loading is disallowed.
  co_return _addressableLoaderImp->GetResourceLocations(*type, labels, mergeMode);
}

void AddressableLoader::AllowLoading(bool allowLoading) {
  if (allowLoading)
    _loading = CancelSource();  // loads under way keep the old one, which nobody cancels any more
  else
    _loading.Cancel();
}

}  // namespace Ombrel::AddressableLoadingFramework::Loaders
