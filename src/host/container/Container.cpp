#include "host/container/Container.h"

#include <algorithm>

#include "host/core/Log.h"
#include "host/core/TypeName.h"

namespace Host {

using Binding = Container::Binding;

Binding& Binding::As(std::vector<std::type_index> contracts) {
  _contracts = std::move(contracts);
  return *this;
}

Binding& Binding::AsInterfaces() {
  _contracts.clear();
  for (auto base : _type->Bases)
    if (base->IsInterface) _contracts.push_back(base->Type);
  if (_contracts.empty()) throw InvalidOperationException(_type->Name + " describes no interface");
  return *this;
}

Binding& Binding::AsSelfAndInterfaces() {
  AsInterfaces()._contracts.push_back(_type->Type);
  return *this;
}

Binding& Binding::AtStart() {
  _isAtStart = true;
  return *this;
}

Binding& Binding::IfUnbound() {
  auto contracts = std::exchange(_contracts, {});
  std::erase_if(contracts, [&](auto contract) { return _container->Has(contract); });
  return As(std::move(contracts));
}

bool Binding::Serves(std::type_index contract) const {
  return std::find(_contracts.begin(), _contracts.end(), contract) != _contracts.end();
}

void ThrowMissingService(const std::type_info& pointerType, bool wasInjected) {
  auto name = FullTypeName(pointerType);
  name.pop_back();
  throw NullReferenceException(wasInjected ? Format("The container of the service {0} has been disposed", name)
                                           : Format("The service {0} was not injected", name));
}

std::shared_ptr<InjectedHold> ResolveHold(Container& container, std::type_index contract) {
  return container.Resolve(contract);
}

Container::Container(Shared<Container> parent) : _parent(std::move(parent)) { BindValue(this); }

Binding& Container::Add(const TypeInfo& type, std::function<Shared<Object>(Container&)> construct) {
  auto& binding = *_bindings.emplace_back(std::make_unique<Binding>());
  binding._container = this;
  binding._type = &type;
  binding._contracts = {type.Type};
  binding._construct = std::move(construct);
  return binding;
}

Binding& Container::AddValue(const TypeInfo& type, Shared<Object> value) {
  auto& binding = Add(type, nullptr);
  binding._hold = std::make_shared<InjectedHold>(InjectedHold{std::move(value)});
  return binding;
}

void Container::Unbind(std::type_index contract) {
  for (auto& binding : _bindings) std::erase(binding->_contracts, contract);
}

bool Container::Has(std::type_index contract) const {
  return std::any_of(_bindings.begin(), _bindings.end(), [&](auto& binding) { return binding->Serves(contract); }) ||
         (_parent && _parent->Has(contract));
}

std::shared_ptr<InjectedHold> Container::Resolve(std::type_index contract) {
  if (_isDisposed) throw InvalidOperationException("A disposed container was asked for " + FullTypeName(contract));
  Binding* found = nullptr;
  for (auto& binding : _bindings) {
    if (!binding->Serves(contract)) continue;
    if (found)
      throw InvalidOperationException(Format("Both {0} and {1} are bound as {2}", found->_type->Name,
                                             binding->_type->Name, FullTypeName(contract)));
    found = binding.get();
  }
  if (found) return Ensure(*found);
  if (_parent) return _parent->Resolve(contract);
  throw InvalidOperationException("Nothing is bound as " + FullTypeName(contract));
}

// The object is stored before it is injected, so services can inject one another.
std::shared_ptr<InjectedHold> Container::Ensure(Binding& binding) {
  if (binding._hold) return binding._hold;
  if (std::exchange(binding._isBeingConstructed, true))
    throw InvalidOperationException("The constructors of " + binding._type->Name + " and its services need each other");
  auto hold = std::make_shared<InjectedHold>();
  try {
    hold->Owned = binding._construct(*this);
    binding._hold = hold;
    Inject(*hold->Owned, *binding._type);
  } catch (...) {
    hold->Owned = nullptr;  // nobody may take the half-made one for good
    binding._hold = nullptr;
    binding._isBeingConstructed = false;
    throw;
  }
  _made.push_back(hold->Owned);
  return hold;
}

Shared<Object> Container::Create(const TypeInfo& type) {
  if (!type.Construct) throw InvalidOperationException(type.Name + " can't be made from services alone");
  auto made = type.Construct(*this);
  Inject(*made, type);
  return made;
}

void Container::Inject(Object& object, const TypeInfo& type) {
  for (auto& injection : type.Injections) injection(object, *this);
}

void Container::Start() {
  for (std::size_t i = 0; i < _bindings.size(); ++i)
    if (_bindings[i]->_isAtStart && !_bindings[i]->_contracts.empty()) Ensure(*_bindings[i]);
}

void Container::Dispose() {
  while (!_made.empty()) {
    auto last = std::move(_made.back());
    _made.pop_back();
    Guarded([&] { last->Dispose(); });
  }
  _isDisposed = true;
  for (auto& binding : _bindings) {
    if (binding->_hold) binding->_hold->Owned = nullptr;
    binding->_construct = nullptr;
    binding->_isAtStart = false;
  }
}

}  // namespace Host
