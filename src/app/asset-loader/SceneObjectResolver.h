#pragma once
#include "app/asset-loader/AddressableAssetResolver.h"
#include "app/asset-loader/SceneObjectFactory.h"

namespace Ombrel::AddressableLoadingFramework::Resolvers {

// With each load puts a copy of a template exactly onto a parent, by default its own object.
class SceneObjectResolver final : public AddressableAssetResolver<Host::Template> {
 public:
  static void Describe(Host::Description<SceneObjectResolver>& d);

 private:
  void OnCreated() override;
  Host::Task<> AssetLoaded(Host::Shared<Host::Template> asset) override;

  Host::Injected<Factories::SceneObjectFactory> _sceneObjectFactory;
  Host::Ref<Host::SceneObject> _parent;
};

}  // namespace Ombrel::AddressableLoadingFramework::Resolvers
