/*
 * Finds the locations that match a set of labels, keeps them, and loads single assets from them by
 * key. A load first fills the kept list if it is empty, then picks the location and passes it to
 * the loader. Exceptions on either step end here, so callers must test for a null asset.
 */
#include "app/asset-loader/AddressableAssetFactory.h"

#include "host/core/Log.h"

namespace Ombrel::AddressableLoadingFramework::Factories {

using namespace Host;

AddressableAssetFactory::AddressableAssetFactory(Shared<Loaders::IAddressableLoader> addressableLoader, Labels* labels,
                                                 MergeMode mergeMode)
    : _addressableLoader(std::move(addressableLoader)), _labels(labels), _mergeMode(mergeMode) {}

Task<> AddressableAssetFactory::Preload(const TypeInfo* type) {
  try {
    // Works on a copy, since the owner's list can be emptied while the search is awaited. A null
    // list searches with no labels.
    Labels labels = _labels ? *_labels : Labels();
    _resourceLocations = co_await _addressableLoader->Locate(type, labels, _mergeMode);
  } catch (...) {
    Log::Warning("Failed to GetResourceLocations");
    Log::Exception(Error::Current());
  }
}

Task<Shared<Asset>> AddressableAssetFactory::Load(const TypeInfo* type, std::string addressableKey) {
  if (_resourceLocations.empty()) co_await Preload(type);
  if (_resourceLocations.empty()) {
    Log::Warning("Failed to GetResourceLocations for {0}: {1}", KindInWarnings(), addressableKey);
    co_return nullptr;
  }
  try {
    auto location = Loaders::FirstWithKey(_resourceLocations, addressableKey);
    co_return co_await _addressableLoader->LoadAt(type, location, Loaders::Persistence::Activity);
  } catch (...) {
    Log::Warning("Failed to load {0}: {1}", KindInWarnings(), addressableKey);
    Log::Exception(Error::Current());
    co_return nullptr;
  }
}

void AddressableAssetFactory::Dispose() {
  _addressableLoader = nullptr;
  // The exchange drops the pointer before the list is emptied, so disposing again leaves the
  // owner's list alone.
  if (auto labels = std::exchange(_labels, nullptr)) labels->clear();
}

}  // namespace Ombrel::AddressableLoadingFramework::Factories
