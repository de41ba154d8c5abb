#include "legacy/framework/ioc/EngineBindingMiddleware.h"

#include "legacy/framework/ioc/Container.h"

using namespace Host;

namespace Ombrel::QuorrelIoc::Core::V1 {

Instance EngineBindingMiddleware::Resolve(Binding& binding, const InjectContext* injectContext,
                                          Ref<SceneObject> target) {
  auto& type = binding.BoundType();
  if (!type.IsComponent) return nullptr;

  auto add = [&] {
    if (!target) target = SceneObject::Create(type.ShortName());
    return binding.Container().Injector().ResolveOn(type, target, injectContext);
  };
  auto product = binding.Produce(add, injectContext);
  binding.NotifyResolved(product.IsNew, target);
  return product.Value;
}

}  // namespace Ombrel::QuorrelIoc::Core::V1
