#pragma once
#include "app/asset-loader/BaseResolver.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::AddressableLoadingFramework::Resolvers {

// Configures the resolver that it names with the injected loader of class T, in place of the shared one. Kept for games
// and tools that are built elsewhere.
template <std::derived_from<Loaders::IAddressableLoader> T>
class BaseDecorator : public Host::Component {
 public:
  static void Describe(Host::Description<BaseDecorator>& d) {
    d.Field("_resolver", &BaseDecorator::_resolver)
        .Field("_loadOnStart", &BaseDecorator::_loadOnStart)
        .Inject(&BaseDecorator::ConfigureResolver);
  }

  void ConfigureResolver(Host::Injected<T> addressableLoader) {
    if (_resolver) _resolver->Configure(addressableLoader).Forget();
  }

 protected:
  BaseDecorator() = default;

  void OnCreated() override {
    if (!_resolver) _resolver = Owner().template Get<BaseResolver>();
  }
  void OnStart() override {
    if (_loadOnStart && _resolver) _resolver->LoadAsset().Forget();
  }

 private:
  Host::Ref<BaseResolver> _resolver;
  bool _loadOnStart = false;
};

}  // namespace Ombrel::AddressableLoadingFramework::Resolvers
