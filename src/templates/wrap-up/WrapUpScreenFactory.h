#pragma once
#include "templates/wrap-up/WrapUpScreenManager.h"

namespace Ombrel::Templates {

// For an activity that wants to end with a choice of its own, before the shell's stars. None of ours does.
//
//   auto wrapUp = co_await _wrapUpScreenFactory->Create();
//   wrapUp->Begin();
class WrapUpScreenFactory final : public Host::Object {
 public:
  WrapUpScreenFactory(Host::Injected<AddressableLoadingFramework::Factories::SceneObjectFactory> sceneObjectFactory,
                      Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> addressableLoader)
      : _sceneObjectFactory(std::move(sceneObjectFactory)), _addressableLoader(std::move(addressableLoader)) {}

  Host::Task<Host::Ref<WrapUpScreenManager>> Create() {
    auto objectTemplate = co_await _addressableLoader->LoadAssetAsync<Host::Template>(WrapUpAddressableKey);
    if (!objectTemplate) throw Host::NullReferenceException("Prefab not found: WrapUpScreenPrefab");
    auto manager = _sceneObjectFactory->Create(objectTemplate)->Get<WrapUpScreenManager>();
    co_await manager->Initialize();
    co_return manager;
  }

 private:
  static constexpr auto WrapUpAddressableKey = "WrapUpScreenPrefab";

  Host::Injected<AddressableLoadingFramework::Factories::SceneObjectFactory> _sceneObjectFactory;
  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
};
using IWrapUpScreenFactory = WrapUpScreenFactory;

// Adds that factory.
struct TemplatesWrapUpScreenInstaller {
  static void InstallBindings(Host::Container& container) { container.Bind<WrapUpScreenFactory>().AtStart(); }
};

}  // namespace Ombrel::Templates
