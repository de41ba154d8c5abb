/*
 * Ties entities to their scene, components and children. A component's tie is the reference it
 * holds to its entity, while a child's is its place in the tree of scene objects, so the entity
 * keeps no list of either.
 */
#include "legacy/sdk/model/Entity.h"

#include "legacy/sdk/model/Scene.h"

using namespace Host;

namespace Ombrel::GameSdk::V1::inline Entities {

void Entity<>::Describe(Description<Entity>& d) { d.Name("Ombrel.GameSdk.V1.Entities.Entity"); }

void Entity<>::SetScene(Ref<IScene> scene) { _scene = std::move(scene); }

void Entity<>::AttachComponent(Ref<IEntityComponent> entityComponent) { entityComponent->SetEntity(this); }

void Entity<>::DetachComponent(Ref<IEntityComponent> entityComponent) {
  // A component that has since gone to another entity keeps that one.
  if (entityComponent->Entity() == this) entityComponent->SetEntity(nullptr);
}

void Entity<>::AttachChild(Ref<IEntity> entity) { entity->Owner().SetParent(Owner(), Keep::LocalPose); }

void Entity<>::DetachChild(Ref<IEntity> entity) {
  // Only a direct child counts; a grandchild or a stranger is left alone.
  if (entity->Owner().Parent() == &Owner()) entity->Owner().Destroy();
}

void EntityComponent<>::Describe(Description<EntityComponent>& d) {
  d.Name("Ombrel.GameSdk.V1.Entities.EntityComponent").Mark(Injects<&EntityComponent::LogService>());
}

void EntityComponent<>::SetEntity(Ref<IEntity> entity) { _entity = std::move(entity); }

void EntityComponent<>::LogWrongSettings(const Shared<IEntityComponentSettings>& settings,
                                         const std::type_info& wanted) const {
  // May be null if there were no settings, so it is checked before `typeid` looks through it.
  auto given = settings.Get();
  LogService->FatalFormat("GameSdk: Could not cast settings type from {0} to {1} in componentType {2}!",
                          given ? FullTypeName(typeid(*given)) : "null", FullTypeName(wanted), Type().Name);
}

}  // namespace Ombrel::GameSdk::V1::inline Entities
