#pragma once
#include "legacy/sdk/factories/ContentFactory.h"
#include "legacy/sdk/factories/EntityComponentFactory.h"
#include "legacy/sdk/model/Game.h"

namespace Ombrel::GameSdk::V1::inline Factories {

// Builds entities from the entity types of a scene. Each component is injected, attached and set up before the next
// exists. After a failure the entity stays as far as it got, and is not set up.
class EntityFactory final : public Host::Object {
 public:
  using EntityPromise = IPromise<Host::Ref<IEntity>>;
  using ILogService = LogServices::Interfaces::V1::Interfaces::ILogService;

  EntityFactory(Host::Injected<IGameSdkSettings> gameSdkSettings, Host::Injected<IContentFactory> contentFactory,
                Host::Injected<ILogService> logService);

  // Below the scene, on a copy of the type's template or else on a new object. It stays pending if the scene goes
  // first.
  EntityPromise Create(Host::Ref<IScene> scene, Host::Shared<IEntityTypePayload> entityTypePayload);
  // On an object that stays where it is. Whatever goes wrong is thrown.
  Host::Ref<IEntity> Create(Host::Ref<IScene> scene, Host::Ref<Host::SceneObject> sceneObject,
                            const Host::Shared<IEntityTypePayload>& entityTypePayload);

 private:
  EntityPromise CreateFromTemplate(Host::Ref<IScene> scene, Host::Shared<IEntityTypePayload> payload);
  void Build(IScene& scene, Host::SceneObject& sceneObject, const IEntityTypePayload& payload,
             const EntityPromise& built);
  Host::Ref<IEntity> AddEntity(Host::SceneObject& sceneObject, const IEntityTypePayload& payload);
  void CreateComponents(IEntity& entity, const IEntityTypePayload& payload);
  Host::Ref<Host::Component> AddComponent(IEntity& entity, const IEntityTypePayload& entityType,
                                          const IEntityComponentPayload& payload);
  [[noreturn]] void Refuse(const std::string& message);

  Host::Injected<IGameSdkSettings> _gameSdkSettings;
  Host::Injected<IContentFactory> _contentFactory;
  Host::Injected<ILogService> _logService;
};

using IEntityFactory = EntityFactory;

}  // namespace Ombrel::GameSdk::V1::inline Factories
