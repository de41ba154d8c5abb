#pragma once
#include <functional>
#include <memory>
#include <string_view>

#include "host/container/Injected.h"
#include "host/core/Text.h"
#include "host/scene/SceneObject.h"

// The small contracts around the legacy container.
namespace Ombrel {
namespace QuorrelIoc::Core {

namespace V1 {
class Binding;
class Container;
class Injector;
}  // namespace V1

// Who is asking for a service. There is one for each parameter and member, which lasts while that is resolved.
struct InjectContext {
  V1::Container& Container;
  const Host::TypeInfo& DeclaringType;
  const InjectContext* ParentContext = nullptr;
};

namespace V1 {

using Instance = std::shared_ptr<Host::InjectedHold>;  // a resolved object of any class; makes an `Injected<T>`
using LogHandler = std::function<void(std::string_view format, fmt::format_args args)>;

// The context is missing where code asks the container directly.
template <class T>
using FactoryMethod = std::function<Host::Shared<T>(const InjectContext* injectionContext)>;

namespace Interfaces {

using IBinding = Binding;
using IContainer = Container;
using IInjectContext = InjectContext;
using IInjector = Injector;

// Binds a group of services.
class IBootstrap {
 public:
  virtual ~IBootstrap() = default;

  virtual void SetupBindings(IContainer& container) = 0;
};

// Is asked before a binding makes its instance in the usual way.
class IBindingMiddleware {
 public:
  virtual ~IBindingMiddleware() = default;

  // Nothing, if the binding is none of its business.
  virtual Instance Resolve(IBinding& binding, const InjectContext* injectContext,
                           Host::Ref<Host::SceneObject> target) = 0;
  Instance Resolve(IBinding& binding, Host::Ref<Host::SceneObject> target) {
    return Resolve(binding, nullptr, std::move(target));
  }
};

template <class T = void>
class IFactory;

// Makes the instances of a binding.
template <>
class IFactory<void> {
 public:
  virtual ~IFactory() = default;

  virtual Host::Shared<Host::Object> CreateObject(const InjectContext* injectionContext) = 0;
};

// The same for Ts.
template <class T>
class IFactory : public virtual IFactory<> {
 public:
  virtual Host::Shared<T> Create(const InjectContext* injectionContext) = 0;
};

}  // namespace Interfaces

// Base of a factory of Ts.
template <class T>
class Factory : public Host::Object, public virtual Interfaces::IFactory<T> {
 public:
  Host::Shared<Host::Object> CreateObject(const InjectContext* injectionContext) final {
    return this->Create(injectionContext).template As<Host::Object>();
  }
};

}  // namespace V1
}  // namespace QuorrelIoc::Core

// The whole legacy side binds its services here.
namespace Ioc = QuorrelIoc::Core::V1;
using Ioc::Interfaces::IBootstrap;
using Ioc::Interfaces::IContainer;
using Ioc::Interfaces::IInjectContext;

}  // namespace Ombrel
