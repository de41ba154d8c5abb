#pragma once
#include "app/asset-loader/AddressableResolver.h"
#include "app/asset-loader/SceneObjectFactory.h"

namespace Ombrel::AddressableLoadingFramework::Resolvers {

// Puts a copy of a template, with its own pose, under a parent. New content takes `SceneObjectResolver`.
class AddressableSceneObjectResolver final : public AddressableResolver<Host::Template> {
 public:
  static void Describe(Host::Description<AddressableSceneObjectResolver>& d);

 private:
  void OnCreated() override;
  Host::Task<> LoadAddressable(Host::Shared<Host::Template> asset) override;

  Host::Injected<Factories::SceneObjectFactory> _factory;
  Host::Ref<Host::SceneObject> _spawnParent;
};

}  // namespace Ombrel::AddressableLoadingFramework::Resolvers
