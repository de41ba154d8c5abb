#pragma once
#include "legacy/framework/ioc/Container.h"

namespace Ombrel::QuorrelIoc::Extensions::V1 {

// Adds the component that is bound as T, and injects it. A singleton that exists stays where it is.
template <class T>
Host::Ref<T> AddComponent(Host::Ref<Host::SceneObject> sceneObject, IContainer& container) {
  return container.Resolve<T>(std::move(sceneObject));
}

}  // namespace Ombrel::QuorrelIoc::Extensions::V1
