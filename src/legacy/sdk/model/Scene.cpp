/*
 * Ties entities to a scene, both by the reference they hold and by their place in the object tree.
 */
#include "legacy/sdk/model/Scene.h"

#include "host/ui/RectTransform.h"
#include "legacy/sdk/model/Game.h"

using namespace Host;

namespace Ombrel::GameSdk::V1::inline Scenes {

void Scene<>::Describe(Description<Scene>& d) { d.Name("Ombrel.GameSdk.V1.Scenes.Scene"); }

void Scene<>::SetGame(Ref<IGame> game) { _game = std::move(game); }

void Scene<>::AttachEntity(Ref<IEntity> entity) {
  entity->SetScene(this);
  entity->Owner().SetParent(Owner(), Keep::LocalPose);
}

void Scene<>::DetachEntity(Ref<IEntity> entity) {
  // An entity that has since been attached to another one is left as it is, with its scene still
  // set.
  if (entity->Owner().Parent() != &Owner()) return;
  entity->SetScene(nullptr);
  entity->Owner().Destroy();
}

void Scene<>::StretchUnlessRectangle() {
  if (!Owner().Get<RectTransform>()) Owner().Add<RectTransform>()->FillParent();
}

}  // namespace Ombrel::GameSdk::V1::inline Scenes
