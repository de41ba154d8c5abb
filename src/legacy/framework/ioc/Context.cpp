/*
 * Gives a context component its container and keeps the list of living contexts, through which
 * lookups and inheriting find each other's containers. Creation builds the container, lists the
 * context, lets the subclass bind and then announces it; destruction announces first and disposes
 * afterwards.
 */
#include "legacy/framework/ioc/Context.h"

#include "host/frame/Facility.h"
#include "legacy/framework/Cast.h"
#include "legacy/framework/ioc/EngineBindingMiddleware.h"

using namespace Host;

namespace Ombrel::QuorrelIoc::Core::V1 {
namespace {

// What the contexts of a run share.
struct Contexts final : Facility {
  // Middleware serves every binding, so it is added with the shared state and not once per
  // context.
  Contexts() { Binding::AddBindingMiddleware(Make<EngineBindingMiddleware>()); }

  std::vector<Ref<Context>> Instances;
  Event<Ref<Context>> Initialized, Destroyed;
};

void WriteError(std::string_view format, fmt::format_args args) {
  Log::Write(LogLevel::Error, FormatWith(format, args));
}

}  // namespace

Event<Ref<Context>>& Context::Initialized() { return The<Contexts>().Initialized; }
Event<Ref<Context>>& Context::Destroyed() { return The<Contexts>().Destroyed; }
std::vector<Ref<Context>>& Context::ContextInstances() { return The<Contexts>().Instances; }

Ref<Context> Context::GetContext(const TypeInfo& contextType) {
  for (auto& context : ContextInstances())
    if (context->Type() == contextType) return context;
  return nullptr;
}

// Relies on the injector that OnCreated sets.
EngineInjector& Context::Injector() const { return *Cast<EngineInjector>(&_container->Injector()); }

void Context::Inherit(Ref<Context> parent, const TypeInfo& parentType) {
  if (!parent)
    throw NullReferenceException("Context instance doesn't exist for Context to Inherit: " + parentType.ShortName());
  _container->Inherit(parent->Container());
}

void Context::OnCreated() {
  // Thrown before the container exists; OnDestroyed knows a duplicate by that.
  if (GetContext(Type()).IsThere()) throw Exception("Duplicate key exists for Context type: " + Type().ShortName());

  _container = Make<V1::Container>();
  _container->SetInjector(Make<EngineInjector>(*_container));
  _container->Injector().LogHandler = WriteError;
  _container->LogHandler = WriteError;
  // Listed before binding, so OnSetupBindings can already look it up.
  ContextInstances().push_back(this);
  OnSetupBindings();
  Initialized().Raise(this);
}

void Context::OnDestroyed() {
  if (!_container) return;  // a duplicate, which never registered

  // Listeners and the subclass still find a working container and a listed context.
  Destroyed().RaiseGuarded(this);
  Guarded([&] { OnContextDestroyed(); });
  _container->Dispose();
  _container = nullptr;
  std::erase(ContextInstances(), this);
}

}  // namespace Ombrel::QuorrelIoc::Core::V1
