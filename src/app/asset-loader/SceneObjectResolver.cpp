/*
 * Copies a loaded template under a parent through the injected factory, then resets the copy's
 * local pose so that it sits exactly on that parent.
 */
#include "app/asset-loader/SceneObjectResolver.h"

namespace Ombrel::AddressableLoadingFramework::Resolvers {

using namespace Host;

void SceneObjectResolver::Describe(Description<SceneObjectResolver>& d) {
  d.Bases<AddressableAssetResolver>()
      .Inject(&SceneObjectResolver::_sceneObjectFactory)
      .Field("_parent", &SceneObjectResolver::_parent);
}

void SceneObjectResolver::OnCreated() {
  if (!_parent) _parent = Owner();
}

Task<> SceneObjectResolver::AssetLoaded(Shared<Template> asset) {
  // The copy isn't remembered here, so another load adds another copy.
  auto copy = _sceneObjectFactory->Create(asset, Require(_parent, "Transform"));
  copy->SetLocalScale(Vector3(1));
  copy->SetLocalRotation(NoRotation);
  copy->SetLocalPosition(Vector3(0));
  co_return;
}

}  // namespace Ombrel::AddressableLoadingFramework::Resolvers
