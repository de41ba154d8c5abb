#pragma once
#include "app/asset-loader/SceneObjectFactory.h"
#include "presentation/themes/ThemeService.h"

namespace Ombrel::Templates {

// Keeps ready, switched off, all the theme's effects that carry some labels, and fires any one of them.
class ThemedVfxProcessor final : public Host::Object {
 public:
  ThemedVfxProcessor(Host::Injected<ThemeService::ThemeService> themeService,
                     Host::Injected<AddressableLoadingFramework::Factories::SceneObjectFactory> sceneObjectFactory)
      : _themeService(std::move(themeService)), _sceneObjectFactory(std::move(sceneObjectFactory)) {}

  Host::Task<> CreateVFX(Host::Labels labels, Host::Ref<Host::SceneObject> anchor);
  void Activate();
  void Dispose() override;

 private:
  Host::Task<> CreateVFXInstances(Host::AssetLocations availableVFX, Host::Ref<Host::SceneObject> anchor);

  Host::Injected<ThemeService::ThemeService> _themeService;
  Host::Injected<AddressableLoadingFramework::Factories::SceneObjectFactory> _sceneObjectFactory;
  std::vector<Host::Ref<Host::SceneObject>> _instancedSceneObjects;
};

}  // namespace Ombrel::Templates
