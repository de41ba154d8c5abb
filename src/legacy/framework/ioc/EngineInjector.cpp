#include "legacy/framework/ioc/EngineInjector.h"

#include "legacy/framework/ioc/Container.h"

using namespace Host;

namespace Ombrel::QuorrelIoc::Core::V1 {

Shared<Object> EngineInjector::ResolveOn(const TypeInfo& type, Ref<SceneObject> target,
                                         const InjectContext* injectContext) {
  if (type.IsInterface) {
    Report("Injector: Trying to resolve an interface instead of a concrete type! : {0} ", type.Name);
    return nullptr;
  }
  if (auto constructor = FindConstructor(type); constructor && constructor->IsFactory())
    return Construct(type, *constructor, {&*target, &Services()}, injectContext);
  return target->Add(type);
}

void EngineInjector::InjectSceneObject(Ref<SceneObject> sceneObject, bool recurseChildren) {
  for (auto& component : sceneObject->GetAll())
    if (component) InjectObject(*component);
  if (!recurseChildren) return;
  for (auto& child : sceneObject->Children()) InjectSceneObject(child, true);
}

}  // namespace Ombrel::QuorrelIoc::Core::V1
