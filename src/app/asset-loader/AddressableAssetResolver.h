/*
 * Carries a keyed asset from the loader to a component that uses it. Configuring builds a factory
 * around the loader and starts the search for locations; loading asks that factory for the key and
 * hands the result to the derived class. Configuration must come before loading, and injection
 * normally sees to it. The factory works on this object's own label list, which ties its lifetime
 * to the resolver's.
 */
#pragma once
#include "app/asset-loader/AddressableAssetFactory.h"
#include "app/asset-loader/AddressableLoader.h"
#include "app/asset-loader/BaseResolver.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::AddressableLoadingFramework::Resolvers {

// A resolver of one class of asset. Its injection configures it with the shared loader; configuring it again
// forgets its labels, so that only what the new loader adds narrows the search.
template <class TAssetType>
class AddressableAssetResolver : public BaseResolver {
 public:
  static void Describe(Host::Description<AddressableAssetResolver>& d) {
    d.template Bases<BaseResolver>()
        .Field("_addressableKey", &AddressableAssetResolver::_addressableKey)
        .Field("_mergeMode", &AddressableAssetResolver::_mergeMode)
        .Field("_labels", &AddressableAssetResolver::_labels)
        .Field("_loadOnStart", &AddressableAssetResolver::_loadOnStart)
        .Inject(&AddressableAssetResolver::SetDefaultLoader);
  }

  void SetDefaultLoader(Host::Injected<Loaders::AddressableLoader> addressableLoader) {
    // Injection can't wait for the search, so it is left to run. A load that comes before it has
    // finished finds no locations yet and searches for itself.
    Configure(addressableLoader).Forget();
  }
  Host::Task<> Configure(Host::Shared<Loaders::IAddressableLoader> addressableLoader) override {
    // Disposing the old factory empties `_labels`, the very list that the new one is given, so it
    // must come before the new search. On the first configuration there is no old factory, and the
    // labels set in the scene count.
    if (_assetFactory) _assetFactory->Dispose();
    _assetFactory = Host::Make<Factories::AddressableAssetFactory>(addressableLoader, &_labels, _mergeMode);
    return _assetFactory->PreloadResourceLocations<TAssetType>();
  }
  Host::Task<> Configure(Host::Shared<Loaders::IAddressableLoader> addressableLoader,
                         std::string addressableKey) override {
    // The key is only read when a load begins, so changing it does not affect one that has already
    // passed it to the factory.
    _addressableKey = std::move(addressableKey);
    return Configure(std::move(addressableLoader));
  }

 protected:
  virtual Host::Task<> AssetLoaded(Host::Shared<TAssetType> asset) = 0;  // with none if the load failed

  Host::Task<> ActivateLoading() override {
    if (Host::IsBlank(_addressableKey)) {
      Host::Log::Error("Unable to Load Asset, addressableKey missing: {0}", Owner().Name());
    } else if (!_assetFactory) {
      Host::Log::Error("Unable to Load Asset, Asset Factory is null: {0} | Configure Resolver", Owner().Name());
    } else {
      auto asset = co_await _assetFactory->Load<TAssetType>(_addressableKey);
      // The object may have been destroyed during the wait, and derived classes touch its
      // components, so the result is then dropped.
      if (!IsDestroyed()) co_await AssetLoaded(asset);
    }
  }

  void OnStart() override {
    if (_loadOnStart) LoadAsset().Forget();
  }
  void OnDestroyed() override {
    if (_assetFactory) _assetFactory->Dispose();
  }

  // For derived classes to reach their target. The exception leaves through the task of the load
  // that needed it, with the owner's name in the message.
  template <class T>
  T& Require(const Host::Ref<T>& target, std::string_view kind) const {
    if (target) return *target;
    throw Host::NullReferenceException(Host::Format("{0}: {1} Component is Null or Missing", Owner().Name(), kind));
  }

 private:
  std::string _addressableKey;
  Host::MergeMode _mergeMode = Host::MergeMode::Intersection;
  Host::Labels _labels;
  bool _loadOnStart = false;
  Host::Shared<Factories::AddressableAssetFactory> _assetFactory;
};

}  // namespace Ombrel::AddressableLoadingFramework::Resolvers
