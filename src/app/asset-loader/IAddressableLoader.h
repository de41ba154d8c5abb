#pragma once
#include <string>

#include "host/assets/AssetHandle.h"
#include "host/assets/AssetLocation.h"

namespace Ombrel::AddressableLoadingFramework::Loaders {

// Whether a loaded asset belongs to the current activity, or stays for the rest of the run.
enum class Persistence { Activity, Run };

// How the app loads its assets. With labels, these select the candidates and the key picks one of them.
// The container answers this interface with the theme service, and the class `AddressableLoader` with the
// loader that knows no themes.
class IAddressableLoader {
 public:
  virtual ~IAddressableLoader() = default;

  template <class T>
  Host::Task<Host::Shared<T>> LoadAssetAsync(std::string addressableKey, Host::Labels labels = {},
                                             Host::MergeMode mergeMode = Host::MergeMode::Intersection) {
    return Host::AssetAs<T>(LoadByKey(&Host::TypeInfo::Of<T>(), std::move(addressableKey), std::move(labels), mergeMode,
                                      Persistence::Activity));
  }
  template <class T>
  Host::Task<Host::Shared<T>> LoadAssetAsync(Host::AssetLocation location) {
    return Host::AssetAs<T>(LoadAt(&Host::TypeInfo::Of<T>(), std::move(location), Persistence::Activity));
  }

  template <class T>
  Host::Task<Host::Shared<T>> LoadAssetAsyncAndPersist(std::string addressableKey, Host::Labels labels = {},
                                                       Host::MergeMode mergeMode = Host::MergeMode::Intersection) {
    return Host::AssetAs<T>(
        LoadByKey(&Host::TypeInfo::Of<T>(), std::move(addressableKey), std::move(labels), mergeMode, Persistence::Run));
  }
  template <class T>
  Host::Task<Host::Shared<T>> LoadAssetAsyncAndPersist(Host::AssetLocation location) {
    return Host::AssetAs<T>(LoadAt(&Host::TypeInfo::Of<T>(), std::move(location), Persistence::Run));
  }

  template <class T = Host::Asset>
  Host::Task<Host::AssetLocations> GetResourceLocations(Host::Labels labels,
                                                        Host::MergeMode mergeMode = Host::MergeMode::Intersection) {
    return Locate(&Host::TypeInfo::Of<T>(), std::move(labels), mergeMode);
  }

  virtual void ReleaseNonPersistentAssets() = 0;     // what is still shown or heard stays whole
  virtual void AllowLoading(bool allowLoading) = 0;  // false cancels the loads under way, and all that follow

  // The same for code that learns the class at run time.
  virtual Host::Task<Host::Shared<Host::Asset>> LoadByKey(const Host::TypeInfo* type, std::string addressableKey,
                                                          Host::Labels labels, Host::MergeMode mergeMode,
                                                          Persistence persistence) = 0;
  virtual Host::Task<Host::Shared<Host::Asset>> LoadAt(const Host::TypeInfo* type, Host::AssetLocation location,
                                                       Persistence persistence) = 0;
  virtual Host::Task<Host::AssetLocations> Locate(const Host::TypeInfo* type, Host::Labels labels,
                                                  Host::MergeMode mergeMode) = 0;
};

// The first with exactly that primary key; an InvalidOperationException if there is none.
Host::AssetLocation FirstWithKey(const Host::AssetLocations& locations, const std::string& addressableKey);

}  // namespace Ombrel::AddressableLoadingFramework::Loaders
