#pragma once
#include <vector>

#include "host/scene/Component.h"
#include "legacy/framework/ioc/Container.h"
#include "legacy/framework/ioc/EngineInjector.h"

namespace Ombrel::QuorrelIoc::Core::V1 {

// The component that owns the container of a legacy scene or game. Only one of each class lives at a time.
// A subclass binds its services in `OnSetupBindings` and begins its work in `OnStart`.
class Context : public Host::Component {
 public:
  // About every context of the run.
  static Host::Event<Host::Ref<Context>>& Initialized();  // it has set up its bindings
  static Host::Event<Host::Ref<Context>>& Destroyed();    // its container is about to be disposed

  // The one of exactly that class, or else the oldest that is a T.
  template <class T>
  static Host::Ref<T> GetContext() {
    if (auto exact = GetContext(Host::TypeInfo::Of<T>()); exact.IsThere()) return exact.template As<T>();
    for (auto& each : ContextInstances())
      if (auto derived = each.template As<T>(); derived.IsThere()) return derived;
    return nullptr;
  }
  static Host::Ref<Context> GetContext(const Host::TypeInfo& contextType);  // of exactly that class

  V1::Container& Container() const { return *_container; }
  EngineInjector& Injector() const;

  template <class T>
  void Inherit() {
    Inherit(GetContext<T>().template As<Context>(), Host::TypeInfo::Of<T>());
  }

 protected:
  virtual void OnSetupBindings() {}
  virtual void OnContextDestroyed() {}  // its services still work

 private:
  static std::vector<Host::Ref<Context>>& ContextInstances();
  void Inherit(Host::Ref<Context> parent, const Host::TypeInfo& parentType);
  void OnCreated() final;
  void OnDestroyed() final;

  Host::Shared<V1::Container> _container;
};

namespace Interfaces {
using IContext = Context;
}

}  // namespace Ombrel::QuorrelIoc::Core::V1
