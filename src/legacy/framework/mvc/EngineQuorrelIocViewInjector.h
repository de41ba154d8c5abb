/*
 * Changes one step of the base injector: where that adds a life-cycle component itself, this one
 * asks the container for it. Paths, variables and middleware work as inherited.
 */
#pragma once
#include "legacy/framework/ioc/Container.h"
#include "legacy/framework/mvc/EngineViewInjector.h"

namespace Ombrel::BrambletMVC::Engine::QuorrelIoc::Core {

// A view injector whose life-cycle components come from the container.
class EngineQuorrelIocViewInjector final : public Engine::Core::Injection::EngineViewInjector {
 public:
  explicit EngineQuorrelIocViewInjector(Host::Injected<IContainer> container) : _container(std::move(container)) {}

 private:
  // Reached from GetComponentForLink; the target is handed to the container along with the request
  // for the component.
  Host::Ref<Interfaces::IEngineLifeCycleComponent> GetEngineLifeCycleComponent(Host::SceneObject& target) override {
    return _container->Resolve<Interfaces::IEngineLifeCycleComponent>(target);
  }

  Host::Injected<IContainer> _container;
};

}  // namespace Ombrel::BrambletMVC::Engine::QuorrelIoc::Core
