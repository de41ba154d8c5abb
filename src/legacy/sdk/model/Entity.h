#pragma once
#include "legacy/framework/Cast.h"
#include "legacy/sdk/model/EntityComponent.h"

namespace Ombrel::GameSdk::V1::inline Entities {

// A thing in a game's scene, made from an entity type of the packet. It is set up after all its components.
template <>
class Entity<void> : public Host::Component {
 public:
  static void Describe(Host::Description<Entity>& d);

  const Host::Ref<IScene>& Scene() const { return _scene; }
  void SetScene(Host::Ref<IScene> scene);

  virtual void Setup(Host::Shared<IEntitySettings> entitySettings) {}

  void AttachComponent(Host::Ref<IEntityComponent> entityComponent);
  void DetachComponent(Host::Ref<IEntityComponent> entityComponent);  // if it is its own
  void AttachChild(Host::Ref<IEntity> entity);                        // which keeps its local pose
  void DetachChild(Host::Ref<IEntity> entity);                        // destroys it, if it is its child

 private:
  Host::Ref<IScene> _scene;
};

// The same with settings of the class T. Any others are an error.
template <class T>
class Entity : public Entity<> {
 public:
  void Setup(Host::Shared<IEntitySettings> entitySettings) final { Setup(Host::Shared(Cast<T>(entitySettings.Get()))); }
  virtual void Setup(Host::Shared<T> settings) {}
};

}  // namespace Ombrel::GameSdk::V1::inline Entities
