#pragma once
#include "host/scene/SceneObject.h"
#include "legacy/framework/ioc/Attributes.h"
#include "legacy/framework/logging/ILogService.h"
#include "legacy/sdk/Sdk.h"

namespace Ombrel::GameSdk::V1::inline Entities {

// A piece of an entity's behaviour. It is created, injected, attached to its entity and set up, in this order.
template <>
class EntityComponent<void> : public Host::Component {
 public:
  static void Describe(Host::Description<EntityComponent>& d);

  const Host::Ref<IEntity>& Entity() const { return _entity; }
  void SetEntity(Host::Ref<IEntity> entity);

  virtual void Setup(Host::Shared<IEntityComponentSettings> entityComponentSettings) {}
  virtual void AttachedToEntity(Host::Ref<IEntity> entity) {}
  virtual void DetachedFromEntity() {}

  Host::Injected<LogServices::Interfaces::V1::Interfaces::ILogService> LogService;

 protected:
  void LogWrongSettings(const Host::Shared<IEntityComponentSettings>& settings, const std::type_info& wanted) const;

 private:
  Host::Ref<IEntity> _entity;
};

// The same with settings of the class T. Any others, or none, are logged and set nothing up.
template <class T>
class EntityComponent : public EntityComponent<> {
 public:
  Host::Shared<T> Settings;

  void Setup(Host::Shared<IEntityComponentSettings> entityComponentSettings) final {
    if (auto settings = entityComponentSettings.template As<T>())
      Setup(std::move(settings));
    else
      LogWrongSettings(entityComponentSettings, typeid(T));
  }
  virtual void Setup(Host::Shared<T> settings) { Settings = std::move(settings); }
};

}  // namespace Ombrel::GameSdk::V1::inline Entities
