/*
 * Fills a container with what the MVC code resolves from it: factories first, then the strategies
 * that make controllers and views. The base SetupBindings calls two virtual steps, so on the
 * engine bootstrap it runs the engine's overrides. There the services add to those of the base,
 * while the strategies take their place.
 */
#include "legacy/framework/mvc/Bootstraps.h"

#include "legacy/framework/mvc/EngineQuorrelIocViewInjector.h"
#include "legacy/framework/mvc/MvcFactory.h"
#include "legacy/framework/mvc/Strategies.h"

namespace Ombrel::BrambletMVC {

using namespace Interfaces;

namespace QuorrelIoc::Core {

void BrambletMvcQuorrelIocBootstrap::SetupBindings(IContainer& container) {
  SetupServices(container);
  SetupStrategies(container);
}

void BrambletMvcQuorrelIocBootstrap::SetupServices(IContainer& container) {
  container.Bind<IMvcFactory>();
  container.Bind<IMvcRequestFactory>();
}

void BrambletMvcQuorrelIocBootstrap::SetupStrategies(IContainer& container) {
  container.Bind<IControllerStrategy, ControllerStrategy>();
  container.Bind<IViewStrategy, ViewStrategy>();
}

}  // namespace QuorrelIoc::Core

namespace Engine::QuorrelIoc::Core {

void BrambletMvcEngineQuorrelIocBootstrap::SetupBindings(IContainer& container) {
  BrambletMvcQuorrelIocBootstrap::SetupBindings(container);
  // EngineQuorrelIocViewInjector resolves this component through the container, so it relies on
  // this binding.
  container.Bind<Interfaces::IEngineLifeCycleComponent>();
}

void BrambletMvcEngineQuorrelIocBootstrap::SetupServices(IContainer& container) {
  BrambletMvcQuorrelIocBootstrap::SetupServices(container);
  container.Bind<Interfaces::IEngineMvcRequestFactory>();
  // A singleton, because the injector holds the registered middleware, the view variables and the
  // cached links.
  container.Bind<Interfaces::IEngineViewInjector, EngineQuorrelIocViewInjector>().AsSingleton();
}

void BrambletMvcEngineQuorrelIocBootstrap::SetupStrategies(IContainer& container) {
  // The base version is not called, so the controller strategy is bound here again; only the view
  // strategy differs.
  container.Bind<IControllerStrategy, BrambletMVC::QuorrelIoc::Core::ControllerStrategy>();
  container.Bind<IViewStrategy, EngineViewStrategy>();
}

}  // namespace Engine::QuorrelIoc::Core
}  // namespace Ombrel::BrambletMVC
