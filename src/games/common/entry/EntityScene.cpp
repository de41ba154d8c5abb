/*
 * Sets up a scene by creating the entity type named in its settings and attaching the entity once
 * its promise resolves; if that fails, the failure popup shows the error text.
 */
#include "games/common/entry/EntityScene.h"

using namespace Host;

namespace Ombrel::Games::Common {

void EntitySceneData::Describe(Description<EntitySceneData>& d) {
  d.Bases<ISceneSettings>().Field("EntityTypeName", &EntitySceneData::EntityTypeName);
}

void EntityScene::Describe(Description<EntityScene>& d) {
  d.Bases<Scene>().Mark(Injects<&EntityScene::_entityFactory, &EntityScene::_failure>());
}

void EntityScene::Setup() {
  Scene::Setup();
  CreateEntity()->Then(this, &EntityScene::AttachEntity)->Catch(this, &EntityScene::OnEntityFailed);
}

Sdk::IEntityFactory::EntityPromise EntityScene::CreateEntity() {
  auto& name = SceneSettings->EntityTypeName;
  if (auto entityType = ScenePayload()->GetEntityType(name)) return _entityFactory->Create(this, entityType);
  // An unknown name fails the promise instead of throwing, so it reaches the same Catch as a
  // failed creation.
  return Promise<Ref<Sdk::IEntity>>::Failed(
      KeyNotFoundException(Format("The scene has no entity type \"{0}\".", name)));
}

void EntityScene::OnEntityFailed(const Error& exception) { _failure->Show(exception.Text()); }

}  // namespace Ombrel::Games::Common
