#pragma once
#include <string>

#include "app/asset-loader/IAddressableLoader.h"

namespace Ombrel::AddressableLoadingFramework::Factories {

// Asks once which assets have its labels, and then picks from that answer by key, whatever class or theme is asked for
// later. An empty answer is asked for again. It never fails: what goes wrong is logged, and gives none.
class AddressableAssetFactory : public Host::Object {
 public:
  // `labels` is the owner's list, or null. Disposing the factory empties it, so the list must outlive the factory.
  AddressableAssetFactory(Host::Shared<Loaders::IAddressableLoader> addressableLoader, Host::Labels* labels,
                          Host::MergeMode mergeMode);

  template <class TAssetType>
  Host::Task<> PreloadResourceLocations() {
    return Preload(&Host::TypeInfo::Of<TAssetType>());
  }
  template <class TAssetType>
  Host::Task<Host::Shared<TAssetType>> Load(std::string addressableKey) {
    return Host::AssetAs<TAssetType>(Load(&Host::TypeInfo::Of<TAssetType>(), std::move(addressableKey)));
  }

  void Dispose() override;

 protected:
  virtual std::string_view KindInWarnings() const { return "Asset"; }

 private:
  Host::Task<> Preload(const Host::TypeInfo* type);
  Host::Task<Host::Shared<Host::Asset>> Load(const Host::TypeInfo* type, std::string addressableKey);

  Host::Shared<Loaders::IAddressableLoader> _addressableLoader;
  Host::Labels* _labels;
  Host::MergeMode _mergeMode;
  Host::AssetLocations _resourceLocations;
};

}  // namespace Ombrel::AddressableLoadingFramework::Factories
