#include "legacy/framework/facades/SceneObjectFacade.h"

using namespace Host;

namespace Ombrel::FacadeService::Engine::V1::Core {

static SceneObjectFacade::Components OfType(const TypeInfo& type, const std::vector<Ref<Component>>& components) {
  SceneObjectFacade::Components found;
  for (auto& each : components)
    if (type.IsInstance(*each)) found.emplace_back(each);
  return found;
}

void SceneObjectFacade::Destroy() {
  if (_sceneObject) _sceneObject->Destroy();
}

Ref<Object> SceneObjectFacade::GetComponentInChildren(const TypeInfo& type) const {
  auto all = GetComponentsInChildren(type);
  return all.empty() ? nullptr : all.front();
}

SceneObjectFacade::Components SceneObjectFacade::GetComponents(const TypeInfo& type) const {
  return OfType(type, _sceneObject->GetAll());
}

SceneObjectFacade::Components SceneObjectFacade::GetComponentsInChildren(const TypeInfo& type) const {
  return OfType(type, _sceneObject->GetAllBelow<Component>());
}

}  // namespace Ombrel::FacadeService::Engine::V1::Core
