/*
 * Turns an entity type into an entity on a scene object. The object is new, a copy of a loaded
 * template, or given by the caller. The entity is added and injected first, then its components
 * are completed one by one in payload order, and the entity's own `Setup` runs last, when all of
 * them are there. The promise variants end in `Build`, which also attaches the entity to its
 * scene.
 */
#include "legacy/sdk/factories/EntityFactory.h"

#include "host/ui/RectTransform.h"
#include "legacy/sdk/SdkExceptions.h"
#include "legacy/sdk/model/ComponentExtensions.h"
#include "legacy/sdk/payloads/TypeLookupUtilities.h"
#include "legacy/web/PromiseRelay.h"

using namespace Host;

namespace Ombrel::GameSdk::V1::inline Factories {

EntityFactory::EntityFactory(Injected<IGameSdkSettings> gameSdkSettings, Injected<IContentFactory> contentFactory,
                             Injected<ILogService> logService)
    : _gameSdkSettings(std::move(gameSdkSettings)),
      _contentFactory(std::move(contentFactory)),
      _logService(std::move(logService)) {}

EntityFactory::EntityPromise EntityFactory::Create(Ref<IScene> scene, Shared<IEntityTypePayload> entityTypePayload) {
  if (!entityTypePayload->ObjectTemplateContentName.empty()) return CreateFromTemplate(scene, entityTypePayload);

  auto object = SceneObject::Create("Entity");
  // Entities of a canvas game get a `RectTransform`, as their layout is that of the UI.
  if (scene->Game()->GamePayload->IsCanvas()) object->Add<RectTransform>();
  auto built = Make<Promise<Ref<IEntity>>>();
  Build(*scene, *object, *entityTypePayload, built);
  // Without a template nothing is waited for, so the promise is already settled here.
  return built;
}

Ref<IEntity> EntityFactory::Create(Ref<IScene> scene, Ref<SceneObject> sceneObject,
                                   const Shared<IEntityTypePayload>& entityTypePayload) {
  auto entity = AddEntity(*sceneObject, *entityTypePayload);
  // Only the scene is set; `AttachEntity` is not called, which leaves the object where the caller
  // put it.
  entity->SetScene(std::move(scene));
  CreateComponents(*entity, *entityTypePayload);
  entity->Setup(entityTypePayload->GetEntitySettings());
  return entity;
}

EntityFactory::EntityPromise EntityFactory::CreateFromTemplate(Ref<IScene> scene, Shared<IEntityTypePayload> payload) {
  auto& name = payload->ObjectTemplateContentName;
  auto item = scene->ScenePayload()->GetFirstContentItem(name);
  // Reported twice: in the log, and as the failure of the promise.
  if (!item) {
    _logService->FatalFormat("EntityFactory: Could not find prefab content item for Entity by name: {0}", name);
    return Promise<Ref<IEntity>>::Failed(
        EntityCreationException("Could not find prefab content item for Entity by name: " + name));
  }

  auto built = Make<Promise<Ref<IEntity>>>();
  auto loaded = _contentFactory->Load<Template>(item);
  PromiseRelay::PassFailure(loaded, built);
  // Bound to the scene, so the callback is dropped if the scene goes. `self` keeps the factory
  // alive until the template has come.
  loaded->Then(scene, [=, self = Shared(this)](const Shared<Template>& source) {
    // Covers what `Build` does not catch itself, such as an entity type that cannot be used.
    PromiseRelay::FailOnThrow(built, [&] {
      self->Build(*scene, *source->Copy(nullptr, {.Position = Vector3(0), .Rotation = NoRotation}), *payload, built);
    });
  });
  return built;
}

void EntityFactory::Build(IScene& scene, SceneObject& sceneObject, const IEntityTypePayload& payload,
                          const EntityPromise& built) {
  auto entity = AddEntity(sceneObject, payload);
  // Before the components, so they are set up on an entity that already has its place in the
  // scene.
  scene.AttachEntity(entity);
  try {
    CreateComponents(*entity, payload);
  } catch (...) {
    // Returning here skips `Setup`; the entity and the components made so far are left in the
    // scene.
    return built->Fail(Error::Current());
  }
  entity->Setup(payload.GetEntitySettings());
  built->Resolve(entity);
}

Ref<IEntity> EntityFactory::AddEntity(SceneObject& sceneObject, const IEntityTypePayload& payload) {
  auto named = payload.GetEntityType();
  // A payload that names no entity type gets a plain `IEntity`.
  auto& type = named ? TypeLookupUtilities::Require<IEntity>(*named) : TypeInfo::Of<IEntity>();
  auto entity = sceneObject.Add(type).As<IEntity>();
  _gameSdkSettings->Container().Injector().Inject(entity);
  return entity;
}

void EntityFactory::CreateComponents(IEntity& entity, const IEntityTypePayload& payload) {
  for (auto& each : payload.Components) {
    auto component = AddComponent(entity, payload, *each).As<IEntityComponent>();
    // Components that are not an `IEntityComponent` are only added to the object: they have no
    // entity to learn of and take no settings.
    if (!component) continue;
    auto settings = each->GetSettings();
    // Injection and attachment come before `Setup`, which may rely on both.
    _gameSdkSettings->Container().Injector().Inject(component);
    entity.AttachComponent(component);
    component->Setup(settings);
  }
}

Ref<Component> EntityFactory::AddComponent(IEntity& entity, const IEntityTypePayload& entityType,
                                           const IEntityComponentPayload& payload) {
  auto type = payload.GetComponentType();
  if (!type || !type->IsComponent)
    Refuse(Format("EntityFactory: Could not find Type for component: {0}", payload.ComponentType));
  // The path is looked up from the entity's own object, so a component can sit on a child of it.
  auto target = entity.Owner().Find(payload.ComponentPath);
  if (!target)
    Refuse(Format("EntityFactory: Could not find transform to attach entity component type! {0}::{1} -> {2}",
                  entityType.Name, payload.ComponentType, payload.ComponentPath));

  // An existing component is reused only if it is marked as one per object. If a payload lists one
  // type twice for the same path, an unmarked type gives two components; a marked one gives a
  // single component, which the caller sets up twice, the second time with the second settings.
  auto existing = target->Get(*type);
  if (!existing || !ComponentExtensions::HasAttribute<ComponentExtensions::OnePerObject>(*existing))
    return target->Add(*type);
  _logService->FatalFormat("EntityFactory: Could not add component Type: {0}", type->Name);
  return existing;
}

void EntityFactory::Refuse(const std::string& message) {
  _logService->Fatal(message);
  throw EntityCreationException(message);
}

}  // namespace Ombrel::GameSdk::V1::inline Factories
