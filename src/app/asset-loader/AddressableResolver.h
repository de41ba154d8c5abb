#pragma once
#include "app/asset-loader/AddressableLoader.h"
#include "host/scene/Component.h"

// The older resolvers, which load straight through the shared loader. New code takes `BaseResolver` and
// `AddressableAssetResolver`.
namespace Ombrel::AddressableLoadingFramework::Resolvers {

// A component that loads something for its object.
class BaseAddressableResolver : public Host::Component {
 protected:
  virtual Host::Task<> LoadAddressableInternal() = 0;
};

// Loads its asset when it starts. A failure goes to the log.
template <class T>
class AddressableResolver : public BaseAddressableResolver {
 public:
  static void Describe(Host::Description<AddressableResolver>& d) {
    d.template Bases<BaseAddressableResolver>()
        .Inject(&AddressableResolver::_loader)
        .Field("assetKey", &AddressableResolver::_assetKey)
        .Field("labels", &AddressableResolver::_labels);
  }

 protected:
  virtual Host::Task<> LoadAddressable(Host::Shared<T> asset) = 0;

  Host::Task<> LoadAddressableInternal() override {
    auto asset = co_await _loader->LoadAssetAsync<T>(_assetKey, _labels);
    if (!IsDestroyed()) co_await LoadAddressable(asset);
  }
  void OnStart() override { LoadAddressableInternal().Forget(); }

  Host::Injected<Loaders::AddressableLoader> _loader;
  std::string _assetKey;
  Host::Labels _labels;
};

}  // namespace Ombrel::AddressableLoadingFramework::Resolvers
