/*
 * Adds, finds or resolves a component, then has the container's injector fill it. The overloads
 * that take an entity build on those that take an object: they use the entity's own object or a
 * child of it, and then pass the component through `SetUp`. The order is therefore the same
 * throughout: the component exists, is injected, learns its entity and is set up last.
 */
#pragma once
#include "legacy/sdk/lifecycle/GameSdkSettings.h"
#include "legacy/sdk/model/Entity.h"

namespace Ombrel::GameSdk::V1::inline Factories {

// Gives objects and entities components that no packet names, injected from the game's container. With an entity,
// the component is also attached and set up.
class EntityComponentFactory final : public Host::Object {
 public:
  using Place = Host::Ref<Host::SceneObject>;
  using Settings = Host::Shared<IEntityComponentSettings>;

  explicit EntityComponentFactory(Host::Injected<IGameSdkSettings> gameSdkSettings)
      : _gameSdkSettings(std::move(gameSdkSettings)) {}

  template <class T>
  Host::Ref<T> AddComponent(const Place& sceneObject) {
    return Inject(sceneObject->Add<T>());
  }
  // A component that was already there is injected again, just like a new one.
  template <class T>
  Host::Ref<T> GetOrAddComponent(const Place& sceneObject) {
    return Inject(sceneObject->GetOrAdd<T>());
  }
  // Of the class that the container binds to T, which need not be a component.
  template <class T>
  Host::Injected<T> ResolveComponent(const Place& sceneObject) {
    // The object is handed to the container, and what it resolves gets the same injection as an
    // added component.
    return Inject(_gameSdkSettings->Container().Resolve<T>(sceneObject));
  }

  template <class T>
  Host::Ref<T> AddComponent(const Host::Ref<IEntity>& entity, Settings settings) {
    return SetUp(AddComponent<T>(entity->Owner()), entity, std::move(settings));
  }
  // An existing component is given the entity and set up again with these settings, so calling
  // this twice runs `Setup` twice on one component.
  template <class T>
  Host::Ref<T> GetOrAddComponent(const Host::Ref<IEntity>& entity, Settings settings) {
    return SetUp(GetOrAddComponent<T>(entity->Owner()), entity, std::move(settings));
  }
  template <class T>
  Host::Injected<T> ResolveComponent(const Host::Ref<IEntity>& entity, Settings settings) {
    return SetUp(ResolveComponent<T>(entity->Owner()), entity, std::move(settings));
  }

  // None, if there is no such child.
  template <class T>
  Host::Ref<T> GetOrAddComponentOnChild(const Host::Ref<IEntity>& entity, const Place& root,
                                        std::string_view childTransformPath, Settings settings) {
    auto child = root->Find(childTransformPath);
    // With no child nothing is added and the settings go unused.
    return child ? SetUp(GetOrAddComponent<T>(child), entity, std::move(settings)) : nullptr;
  }
  template <class T>
  Host::Ref<T> GetOrAddComponentOnChild(const Host::Ref<IEntity>& entity, std::string_view childTransformPath,
                                        Settings settings) {
    return GetOrAddComponentOnChild<T>(entity, entity->Owner(), childTransformPath, std::move(settings));
  }

 private:
  // `Holder` is either a `Ref` or an `Injected`, so one body serves added and resolved components,
  // and the caller gets back the kind of holder it passed in.
  template <class Holder>
  Holder Inject(Holder component) {
    _gameSdkSettings->Container().Injector().Inject(component);
    return component;
  }

  template <class Holder>
  static Holder SetUp(Holder component, const Host::Ref<IEntity>& entity, Settings settings) {
    // T itself need not be declared as an `IEntityComponent`, but the object behind it must be
    // one.
    auto untyped = Cast<IEntityComponent>(&*component);
    // The entity comes first so that `Setup` can already use it.
    untyped->SetEntity(entity);
    untyped->Setup(std::move(settings));
    return component;
  }

  Host::Injected<IGameSdkSettings> _gameSdkSettings;
};

using IEntityComponentFactory = EntityComponentFactory;

}  // namespace Ombrel::GameSdk::V1::inline Factories
