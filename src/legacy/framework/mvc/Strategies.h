#pragma once
#include "legacy/framework/ioc/Container.h"
#include "legacy/framework/mvc/EngineViewInjector.h"

// The strategies that take controllers and views from a container.
namespace Ombrel::BrambletMVC {
namespace QuorrelIoc::Core {

// Resolves a controller under the request's controller category.
class ControllerStrategy final : public Host::Object, public virtual Interfaces::IControllerStrategy {
 public:
  explicit ControllerStrategy(Host::Injected<IContainer> container) : _container(std::move(container)) {}

  Host::Shared<Host::Object> Create(const Host::TypeInfo& controllerType,
                                    const Host::Shared<Interfaces::IMvcRequest>& request) override;

 private:
  Host::Injected<IContainer> _container;
};

// Resolves a view under the request's view category.
class ViewStrategy : public Host::Object, public virtual Interfaces::IViewStrategy {
 public:
  explicit ViewStrategy(Host::Injected<IContainer> container) : _container(std::move(container)) {}

  Host::Shared<Host::Object> Create(const Host::TypeInfo& viewType,
                                    const Host::Shared<Interfaces::IMvcRequest>& request) override;

 private:
  Host::Injected<IContainer> _container;
};

}  // namespace QuorrelIoc::Core

namespace Engine::QuorrelIoc::Core {

// Also fills the view's references, if the request is an engine request.
class EngineViewStrategy final : public BrambletMVC::QuorrelIoc::Core::ViewStrategy {
 public:
  EngineViewStrategy(Host::Injected<IContainer> container,
                     Host::Injected<Interfaces::IEngineViewInjector> engineViewInjector)
      : ViewStrategy(std::move(container)), _engineViewInjector(std::move(engineViewInjector)) {}

  Host::Shared<Host::Object> Create(const Host::TypeInfo& viewType,
                                    const Host::Shared<BrambletMVC::Interfaces::IMvcRequest>& request) override;

 private:
  Host::Injected<Interfaces::IEngineViewInjector> _engineViewInjector;
};

}  // namespace Engine::QuorrelIoc::Core
}  // namespace Ombrel::BrambletMVC
