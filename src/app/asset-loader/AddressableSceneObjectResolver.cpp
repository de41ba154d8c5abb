#include "app/asset-loader/AddressableSceneObjectResolver.h"

namespace Ombrel::AddressableLoadingFramework::Resolvers {

using namespace Host;

void AddressableSceneObjectResolver::Describe(Description<AddressableSceneObjectResolver>& d) {
  d.Bases<AddressableResolver>()
      .Inject(&AddressableSceneObjectResolver::_factory)
      .Field("spawnParent", &AddressableSceneObjectResolver::spawnParent);
}

void AddressableSceneObjectResolver::OnCreated() {
  if (!spawnParent) spawnParent = Owner();
}

Task<> AddressableSceneObjectResolver::LoadAddressable(Shared<Template> asset) {
  _factory->Create(asset, spawnParent);
  co_return;
}

}  // namespace Ombrel::AddressableLoadingFramework::Resolvers
