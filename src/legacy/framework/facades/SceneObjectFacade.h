#pragma once
#include "host/scene/SceneObject.h"
#include "legacy/framework/facades/Facade.h"
#include "legacy/framework/facades/ISceneObject.h"

namespace Ombrel::FacadeService::Engine::V1::Core {

// The facade of a scene object.
class SceneObjectFacade final : public Facade, public virtual Interfaces::ISceneObject {
 public:
  explicit SceneObjectFacade(Host::Ref<Host::SceneObject> sceneObject)
      : Facade(sceneObject), _sceneObject(sceneObject) {}

  explicit operator bool() const { return _sceneObject.IsSet(); }  // also when that has been destroyed

  bool ActiveSelf() const override { return _sceneObject->IsActive(); }
  bool ActiveInHierarchy() const override { return _sceneObject->IsActiveInHierarchy(); }
  bool Exists() const override { return bool(_sceneObject); }
  void SetActive(bool active) override { _sceneObject->SetActive(active); }
  void Destroy() override;

  using ISceneObject::GetComponent, ISceneObject::GetComponentInChildren, ISceneObject::GetComponents,
      ISceneObject::GetComponentsInChildren;
  Host::Ref<Host::Object> GetComponent(const Host::TypeInfo& type) const override { return _sceneObject->Get(type); }
  Host::Ref<Host::Object> GetComponentInChildren(const Host::TypeInfo& type) const override;
  Components GetComponents(const Host::TypeInfo& type) const override;
  Components GetComponentsInChildren(const Host::TypeInfo& type) const override;

 private:
  Host::Ref<Host::SceneObject> _sceneObject;
};

using SceneObjectFacadeProvider = LiveFacadeProvider<Host::SceneObject, SceneObjectFacade>;

}  // namespace Ombrel::FacadeService::Engine::V1::Core
