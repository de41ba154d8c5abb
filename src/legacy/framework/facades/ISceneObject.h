#pragma once
#include <vector>

#include "host/types/Description.h"
#include "legacy/framework/facades/IFacade.h"

namespace Ombrel::FacadeService::Engine::V1::Interfaces {

// A scene object, without the host type behind it. "In children" includes the object itself and passes over
// what is switched off.
class ISceneObject : public virtual Ombrel::FacadeService::V1::Interfaces::IFacade {
 public:
  using Components = std::vector<Host::Ref<Host::Object>>;

  virtual bool ActiveSelf() const = 0;
  virtual bool ActiveInHierarchy() const = 0;
  virtual bool Exists() const = 0;  // it has not been destroyed
  virtual void SetActive(bool active) = 0;
  virtual void Destroy() = 0;

  virtual Host::Ref<Host::Object> GetComponent(const Host::TypeInfo& type) const = 0;
  virtual Host::Ref<Host::Object> GetComponentInChildren(const Host::TypeInfo& type) const = 0;
  virtual Components GetComponents(const Host::TypeInfo& type) const = 0;
  virtual Components GetComponentsInChildren(const Host::TypeInfo& type) const = 0;

  template <class T>
  Host::Ref<T> GetComponent() const {
    return GetComponent(Host::TypeInfo::Of<T>()).template As<T>();
  }
  template <class T>
  Host::Ref<T> GetComponentInChildren() const {
    return GetComponentInChildren(Host::TypeInfo::Of<T>()).template As<T>();
  }
  template <class T>
  std::vector<Host::Ref<T>> GetComponents() const {
    return Typed<T>(GetComponents(Host::TypeInfo::Of<T>()));
  }
  template <class T>
  std::vector<Host::Ref<T>> GetComponentsInChildren() const {
    return Typed<T>(GetComponentsInChildren(Host::TypeInfo::Of<T>()));
  }

 private:
  template <class T>
  static std::vector<Host::Ref<T>> Typed(const Components& components) {
    std::vector<Host::Ref<T>> typed;
    for (auto& each : components) typed.push_back(each.template As<T>());
    return typed;
  }
};

}  // namespace Ombrel::FacadeService::Engine::V1::Interfaces
