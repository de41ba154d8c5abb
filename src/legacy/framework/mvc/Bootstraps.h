#pragma once
#include "legacy/framework/ioc/Contracts.h"

namespace Ombrel::BrambletMVC {
namespace QuorrelIoc::Core {

// Binds the factories of controllers and requests, with strategies that ask the container.
class BrambletMvcQuorrelIocBootstrap : public Host::Object, public virtual IBootstrap {
 public:
  void SetupBindings(IContainer& container) override;

 protected:
  virtual void SetupServices(IContainer& container);
  virtual void SetupStrategies(IContainer& container);
};

}  // namespace QuorrelIoc::Core

namespace Engine::QuorrelIoc::Core {

// The same for views that refer to the scene.
class BrambletMvcEngineQuorrelIocBootstrap : public BrambletMVC::QuorrelIoc::Core::BrambletMvcQuorrelIocBootstrap {
 public:
  void SetupBindings(IContainer& container) override;

 protected:
  void SetupServices(IContainer& container) override;
  void SetupStrategies(IContainer& container) override;
};

}  // namespace Engine::QuorrelIoc::Core
}  // namespace Ombrel::BrambletMVC
