/*
 * Hands a loaded template to the scene object factory, which makes the copy under the chosen
 * parent; loading and its timing come from the base class.
 */
#include "app/asset-loader/AddressableSceneObjectResolver.h"

namespace Ombrel::AddressableLoadingFramework::Resolvers {

using namespace Host;

void AddressableSceneObjectResolver::Describe(Description<AddressableSceneObjectResolver>& d) {
  d.Bases<AddressableResolver>()
      .Inject(&AddressableSceneObjectResolver::_factory)
      .Field("spawnParent", &AddressableSceneObjectResolver::_spawnParent);
}

void AddressableSceneObjectResolver::OnCreated() {
  // Without a parent set in the scene, copies go under the resolver's own object.
  if (!_spawnParent) _spawnParent = Owner();
}

Task<> AddressableSceneObjectResolver::LoadAddressable(Shared<Template> asset) {
  _factory->Create(asset, _spawnParent);
  co_return;
}

}  // namespace Ombrel::AddressableLoadingFramework::Resolvers
