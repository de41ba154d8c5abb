/*
 * Opens a game in two steps that run one after the other: the session is initialized, then the
 * entity named in the scene's settings is created and attached. Both report through promises, so a
 * failure in either ends in the same popup.
 */
#include "legacy/game-kit/session/ReadingScene.h"

#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::GameSession {

void ReadingSceneData::Describe(Description<ReadingSceneData>& d) {
  d.Bases<ISceneSettings>()
      .Field("GameName", &ReadingSceneData::GameName)
      .Field("SceneEntityName", &ReadingSceneData::SceneEntityName);
}

void ReadingScene::Describe(Description<ReadingScene>& d) {
  using Self = ReadingScene;
  d.Bases<Scene>().Mark(Injects<&Self::_entityFactory, &Self::_gameSessionService, &Self::_failure>());
}

void ReadingScene::Setup() {
  Scene::Setup();
  PromiseUtilities::Sequence({{this, &ReadingScene::InitializeSession}, {this, &ReadingScene::CreateSceneEntity}})
      ->Catch(this, [this](const Error&) { _failure->ShowPopup(); });
}

IPromise<> ReadingScene::CreateSceneEntity() {
  // The sequence needs a promise without a value, while `CreateEntity` delivers an entity, so this
  // one passes on only success or failure.
  auto created = Make<Promise<>>();
  CreateEntity(SceneSettings->SceneEntityName)
      ->Catch([created](const Error& error) {
        Log::Error("Packet has problems.  Could not create scene entity.  Exception = {0}", error.Message());
        created->Fail(error);
      })
      ->Then(this, [this, created](const Ref<Sdk::IEntity>& entity) {
        created->Resolve();
        AttachEntity(entity);
      });
  return created;
}

Sdk::IEntityFactory::EntityPromise ReadingScene::CreateEntity(const std::string& name) {
  // A name that the packet doesn't have gives a failed promise and no exception, so it is logged
  // and shown like a failed creation.
  if (auto entityType = ScenePayload()->GetEntityType(name)) return _entityFactory->Create(this, entityType);
  return Promise<Ref<Sdk::IEntity>>::Failed(Exception("Entity type did not load from packet."));
}

}  // namespace Ombrel::Keldra::Reading::GameSession
