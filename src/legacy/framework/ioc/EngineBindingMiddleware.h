#pragma once
#include "legacy/framework/ioc/Contracts.h"

namespace Ombrel::QuorrelIoc::Core::V1 {

// Resolves the bindings of components, by adding them to the target or to a new scene object of their name.
class EngineBindingMiddleware final : public Host::Object, public virtual Interfaces::IBindingMiddleware {
 public:
  using IBindingMiddleware::Resolve;
  Instance Resolve(Binding& binding, const InjectContext* injectContext, Host::Ref<Host::SceneObject> target) override;
};

}  // namespace Ombrel::QuorrelIoc::Core::V1
