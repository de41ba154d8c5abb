/*
 * Holds the settings by which a container answers for some types, and makes, injects and keeps the
 * instances. Resolve leaves an inherited binding to its source, then asks the middleware, and only
 * then goes through Produce, which reuses a held singleton or calls MakeInstance and injects the
 * result. Singletons are held through the container's Lend, so that the container can empty them
 * later. The fluent calls check their arguments before they change a setting.
 */
#include "legacy/framework/ioc/Binding.h"

#include "host/frame/Facility.h"
#include "legacy/framework/Cast.h"
#include "legacy/framework/ioc/BindingExceptions.h"
#include "legacy/framework/ioc/Container.h"

using namespace Host;

namespace Ombrel::QuorrelIoc::Core::V1 {

using Exceptions::InvalidBindingException;

namespace {

struct BindingMiddleware final : Facility {
  std::vector<Shared<Interfaces::IBindingMiddleware>> All;
};

}  // namespace

Binding::Binding(V1::Container& container, Types binderTypes, const TypeInfo& boundType)
    : _container(container), _binderTypes(std::move(binderTypes)), _boundType(&boundType) {}

void Binding::AddBindingMiddleware(Shared<Interfaces::IBindingMiddleware> middleware) {
  The<BindingMiddleware>().All.push_back(std::move(middleware));
}

V1::Container& Binding::Container() const { return *_container; }
void Binding::SetContainer(V1::Container& container) { _container = container; }

void Binding::SetCategory(V1::Category category) {
  // An empty category counts as not set, so it can still be replaced. Once there is a real one,
  // even setting the same again throws.
  if (_category) throw Exceptions::TypeCategoryAlreadyBoundException(*_boundType, _category);
  _category = std::move(category);
}

// Former objects are let go without being disposed. The new ones are never injected, as Produce
// returns a held object before it gets that far, and only a singleton binding looks at them.
void Binding::SetBoundObjects(const std::vector<Shared<Object>>& objects) {
  _boundObjects.clear();
  for (auto& each : objects) Hold(each);
}

const TypeInfo* Binding::BinderTypeRefusing(const TypeInfo& type) const {
  for (auto binderType : _binderTypes)
    if (!type.Is(*binderType)) return binderType;
  return nullptr;
}

Binding& Binding::To(const TypeInfo& type) {
  if (auto binderType = BinderTypeRefusing(type))
    throw InvalidBindingException(Format("Can not bind ${0} type to type {1}, {2} does not implement {3}",
                                         binderType->Name, type.Name, type.Name, binderType->Name));
  _boundType = &type;
  return *this;
}

Binding& Binding::WithCategory(V1::Category category) {
  SetCategory(std::move(category));
  return *this;
}

Binding& Binding::AsSingleton() {
  _bindingType = V1::BindingType::Singleton;
  return *this;
}

Binding& Binding::AsTransient() {
  _bindingType = V1::BindingType::Transient;
  return *this;
}

Binding& Binding::FromFactory(const TypeInfo& factoryType, const TypeInfo* producedType) {
  // Without a produced type there is nothing to check here; a product that doesn't fit is then
  // noticed only when it is resolved.
  if (auto binderType = producedType ? BinderTypeRefusing(*producedType) : nullptr)
    throw InvalidBindingException(
        Format("Can not bind ${0} type to resolve from Factory of type ${1}", binderType->Name, factoryType.Name));
  if (_factoryMethod)
    throw InvalidBindingException("Can not bind with FromFactory, binding already uses FromFactoryMethod");
  _factoryType = &factoryType;
  return *this;
}

Binding& Binding::FromFactoryMethod(const TypeInfo& producedType, V1::FactoryMethod<Object> factoryMethod) {
  if (auto binderType = BinderTypeRefusing(producedType))
    throw InvalidBindingException(Format("Can not bind ${0} type to resolve from Factory Method of type ${1}",
                                         binderType->Name, producedType.Name));
  if (_factoryType)
    throw InvalidBindingException("Can not bind with FromFactoryMethod, binding already uses FromFactory");
  if (!factoryMethod) throw InvalidBindingException("Can not bind FromFactoryMethod, factoryMethod is null");
  _factoryMethod = std::move(factoryMethod);
  return *this;
}

void Binding::CloneFrom(const Binding& binding) {
  _binderTypes = binding._binderTypes;
  _bindingType = binding._bindingType;
  _boundType = binding._boundType;
  // Throws if this binding already has a category and so expects a fresh copy. The cached factory
  // isn't taken over: the copy resolves its own.
  SetCategory(binding._category);
  _factoryType = binding._factoryType;
  _factoryMethod = binding._factoryMethod;
}

void Binding::Inherit(Binding& binding) {
  CloneFrom(binding);
  _inheritedFromBinding = &binding;
}

Instance Binding::Resolve(const InjectContext* parentContext, Ref<SceneObject> target) {
  // Comes first so that the source's container, middleware and held instance are used, and the
  // source's Resolved event is raised instead of this one's.
  if (_inheritedFromBinding) return _inheritedFromBinding->Resolve(parentContext, target);
  Container().ThrowIfDisposed();
  // Loops over a copy, so a middleware may add another meanwhile. The first to give an instance
  // wins, and raising Resolved is then left to it.
  for (auto middleware = The<BindingMiddleware>().All; auto& each : middleware)
    if (auto instance = each->Resolve(*this, parentContext, target)) return instance;

  auto product = Produce([&] { return MakeInstance(parentContext); }, parentContext);
  NotifyResolved(product.IsNew, nullptr);
  return product.Value;
}

Binding::Product Binding::Produce(const std::function<Shared<Object>()>& make, const InjectContext* parentContext) {
  bool isSingleton = _bindingType == V1::BindingType::Singleton;
  if (!isSingleton && _bindingType != V1::BindingType::Transient)
    throw InvalidOperationException("The binding is neither a singleton nor transient");
  if (isSingleton && !_boundObjects.empty()) return {_boundObjects.front(), false};

  auto made = make();
  // A null product is neither held nor injected, so a singleton whose factory gave null asks it
  // again at the next request.
  if (!made) return {std::make_shared<InjectedHold>(), false};

  // A singleton is held before it is injected, so that what it pulls in can ask for it.
  auto instance = isSingleton ? Hold(made) : std::make_shared<InjectedHold>(InjectedHold{made});
  try {
    Container().Injector().InjectObject(*made, parentContext);
  } catch (...) {
    // A singleton whose injection failed must not be given to the next request, which starts anew.
    // For a transient instance there is nothing to erase.
    std::erase(_boundObjects, instance);
    throw;
  }
  return {instance, true};
}

Instance Binding::Hold(Shared<Object> value) { return _boundObjects.emplace_back(Container().Lend(std::move(value))); }

Shared<Object> Binding::MakeInstance(const InjectContext* parentContext) {
  if (_factoryMethod) return _factoryMethod(parentContext);
  if (!_factoryType) return Container().Injector().Resolve(*_boundType, parentContext);
  // Resolved at first use, so the factory may be bound after this binding.
  if (!_cachedFactory) _cachedFactory = Shared(Cast<Interfaces::IFactory<>>(Container().Resolve(*_factoryType).Get()));
  return _cachedFactory->CreateObject(parentContext);
}

void Binding::Dissolve() {
  while (!_boundObjects.empty()) {
    // The copy keeps the object alive during Dispose, and it is off the list by then, so a call
    // back into this binding no longer finds it.
    auto last = _boundObjects.back()->Owned;
    _boundObjects.pop_back();
    if (last) Guarded([&] { last->Dispose(); });
  }
}

}  // namespace Ombrel::QuorrelIoc::Core::V1
