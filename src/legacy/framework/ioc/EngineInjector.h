#pragma once
#include "legacy/framework/ioc/Injector.h"

namespace Ombrel::QuorrelIoc::Core::V1 {

// The injector of a context: it also builds and fills components.
class EngineInjector final : public Injector {
 public:
  using Injector::Injector;

  Host::Shared<Host::Object> ResolveOn(const Host::TypeInfo& type, Host::Ref<Host::SceneObject> target,
                                       const InjectContext* injectContext = nullptr) override;
  void InjectSceneObject(Host::Ref<Host::SceneObject> sceneObject, bool recurseChildren);
};

namespace Interfaces {
using IEngineInjector = EngineInjector;
}

}  // namespace Ombrel::QuorrelIoc::Core::V1
