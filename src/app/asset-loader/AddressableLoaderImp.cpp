/*
 * Starts loads with the host, waits for them and keeps the handles that must be given back later.
 * A key with labels is first turned into a location, while a bare key goes straight to the host.
 * Both ways meet in one method that records the handle and awaits the asset.
 */
#include "app/asset-loader/AddressableLoaderImp.h"

#include "host/assets/Assets.h"

namespace Ombrel::AddressableLoadingFramework::Core {

using namespace Host;
using Loaders::Persistence;

Task<Shared<Asset>> AddressableLoaderImp::LoadAssetAsync(const TypeInfo* type, std::string addressableKey,
                                                         Labels labels, MergeMode mergeMode, Persistence persistence,
                                                         CancelToken token) {
  if (!labels.empty()) {
    // The labels narrow the choice first, so a key that exists only outside them fails here,
    // before the token is looked at.
    auto location = Loaders::FirstWithKey(GetResourceLocations(*type, labels, mergeMode), addressableKey);
    co_return co_await LoadAssetAsync(type, location, persistence, token);
  }
  token.ThrowIfCancelled();
  co_return co_await Follow(The<Assets>().Load(addressableKey, *type), persistence, token);
}

Task<Shared<Asset>> AddressableLoaderImp::LoadAssetAsync(const TypeInfo* type, AssetLocation location,
                                                         Persistence persistence, CancelToken token) {
  if (!location) throw Exception("Resource location is null");
  token.ThrowIfCancelled();
  co_return co_await Follow(The<Assets>().Load(location, *type), persistence, token);
}

Task<Shared<Asset>> AddressableLoaderImp::Follow(AssetHandle handle, Persistence persistence, CancelToken token) {
  // Recorded before the wait, so that a release can reach a load that is still running. A load
  // that fails or is cancelled also stays in the list until then.
  if (persistence == Persistence::Activity) _handles.push_back(handle);
  Shared<Asset> asset = co_await handle.Loaded(token);
  // The token may be cancelled just as the load ends, and the caller must not receive the asset
  // then.
  token.ThrowIfCancelled();
  co_return asset;
}

AssetLocations AddressableLoaderImp::GetResourceLocations(const TypeInfo& type, const Labels& labels,
                                                          MergeMode mergeMode) const {
  return The<Assets>().Locate(labels, mergeMode, type);
}

void AddressableLoaderImp::ReleaseNonPersistentAssets() {
  // Taking the list out first leaves the member empty, so each handle is released once and a
  // second call finds nothing. The unloading comes after, when these handles no longer hold their
  // assets.
  for (auto& handle : std::exchange(_handles, {})) handle.Release();
  The<Assets>().UnloadUnused().Forget();
}

}  // namespace Ombrel::AddressableLoadingFramework::Core
