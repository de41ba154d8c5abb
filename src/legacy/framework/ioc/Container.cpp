#include "legacy/framework/ioc/Container.h"

#include <algorithm>

#include "host/scene/Scenes.h"
#include "legacy/framework/Cast.h"
#include "legacy/framework/ioc/BindingExceptions.h"

using namespace Host;

namespace Ombrel::QuorrelIoc::Core::V1 {
namespace {

// Empties every `Injected` that a container has given out, so that services which hold each other are deleted. It does
// so when it goes itself: at the end of the frame in which its owner lets go.
class Recall final : public Object {
 public:
  explicit Recall(std::vector<std::weak_ptr<InjectedHold>> loans) : _loans(std::move(loans)) {}
  ~Recall() override {
    // The hold is shared by those who were given the instance, so emptying it here empties it for
    // all of them. Loans that nobody holds any more are skipped.
    for (auto& loan : _loans)
      if (auto hold = loan.lock()) hold->Owned = nullptr;
  }

 private:
  std::vector<std::weak_ptr<InjectedHold>> _loans;
};

// A game hands back to the shell some time before its scene goes, and its components use their services until then.
class Recalls final : public Facility {
 public:
  Recalls() { The<Scenes>().Opened.Add({this, &Recalls::Dispose}); }
  void Dispose() override { Waiting.clear(); }

  std::vector<Shared<Recall>> Waiting;
};

void AddInherited(BindingCollection& collection, const TypeInfo& type, const Shared<Binding>& binding) {
  auto& category = binding->Category();
  // Only the same table is searched. Two inherited singletons of one type and category clash, but
  // a binding of the container's own may have the same and goes first.
  if (collection.HasCategory(category)) {
    if (category) throw Exceptions::TypeCategoryAlreadyBoundException(type, category);
    throw Exceptions::TypeAlreadyBoundException(type);
  }
  collection.Add(binding);
}

}  // namespace

V1::Injector& Container::Injector() {
  if (!_injector) _injector = Make<V1::Injector>(*this);
  return *_injector;
}

Binding& Container::Add(Binding::Types binderTypes, const TypeInfo& boundType) {
  return File(Make<Binding>(*this, std::move(binderTypes), boundType));
}

Binding& Container::File(Shared<Binding> binding) {
  ThrowIfDisposed();
  // The same binding is filed under each type, so a singleton bound for two interfaces is one
  // instance for both.
  for (auto type : binding->BinderTypes()) _bindings[type].Add(binding);
  return *binding;
}

Binding& Container::Bind(const Binding::Types& interfaceTypes) {
  if (interfaceTypes.empty())
    throw Exceptions::InvalidBindingException(
        "Can not bind multiple interfaces, provided array of interface types is empty");
  return Add(interfaceTypes, *interfaceTypes.front());
}

Binding& Container::BindValue(const TypeInfo& type, Shared<Object> value) {
  auto& binding = Add({&type}, type);
  // The default is transient, which would ignore the value, hence AsSingleton below. A null value
  // is held too and resolves to an empty instance.
  binding.SetBoundObjects({value});
  return binding.AsSingleton();
}

Binding& Container::BindAs(const TypeInfo& binderType, const TypeInfo& type) {
  auto binding = Make<Binding>(*this, Binding::Types{&binderType}, binderType);
  // Done before filing, so that a type that doesn't fit throws and leaves the container as it was.
  binding->To(type);
  return File(binding);
}

void Container::Bootstrap(const TypeInfo& type) {
  if (!type.Make)
    throw InvalidOperationException(Format("The bootstrap {0} can't be made without arguments", type.Name));
  auto bootstrap = type.Make();
  Cast<IBootstrap>(bootstrap.Get())->SetupBindings(*this);
}

void Container::Inherit(Container& container) {
  ThrowIfDisposed();
  for (auto& source : container.GetBindings()) {
    bool isShared = source->BindingType() == BindingType::Singleton;
    auto copy = Make<Binding>(*this, source->BinderTypes(), source->BoundType());
    // An inherited singleton stays with its source container, which builds and disposes it. A
    // clone builds its instances here, with services from this container. As the source's
    // inherited bindings are listed too, a chain of containers leads back to the first.
    isShared ? copy->Inherit(*source) : copy->CloneFrom(*source);
    auto& table = isShared ? _inheritedBindings : _clonedBindings;
    for (auto type : copy->BinderTypes()) AddInherited(table[type], *type, copy);
  }
}

Injected<Object> Container::Resolve(const TypeInfo& type, Ref<SceneObject> target) {
  return Injected<Object>(ResolveWithCategory(type, {}, nullptr, std::move(target)));
}

Injected<Object> Container::Resolve(const TypeInfo& type, const InjectContext* parentContext) {
  return Injected<Object>(ResolveWithCategory(type, {}, parentContext));
}

Instance Container::ResolveWithCategory(const TypeInfo& type, const Category& category,
                                        const InjectContext* parentContext, Ref<SceneObject> target) {
  auto collection = NearestCollection(type);
  auto binding = collection ? collection->GetBindingWithCategory(category) : nullptr;
  if (!binding) throw Exceptions::MissingBindingException(type, category);

  auto instance = binding->Resolve(parentContext, std::move(target));
  // Catches what the binding couldn't check beforehand, such as the product of a factory bound
  // without its type. Null passes.
  if (auto object = instance->Owned.Get(); object && !type.IsInstance(*object))
    throw InvalidCastException(Format("The binding of {0} gave a {1}", type.Name, FullTypeName(typeid(*object))));
  return instance;
}

std::array<const Container::Table*, 3> Container::Tables() const {
  ThrowIfDisposed();
  return {&_bindings, &_clonedBindings, &_inheritedBindings};
}

// Stops at the first table that has the type, whatever its categories. If the container itself
// binds a type only as "Tile", a request for the default doesn't go on to an inherited one.
const BindingCollection* Container::NearestCollection(const TypeInfo& type) const {
  for (auto table : Tables())
    if (auto entry = table->find(&type); entry != table->end()) return &entry->second;
  return nullptr;
}

bool Container::HasBindingForCategory(const TypeInfo& type, const Category& category) const {
  return bool(GetBinding(type, category));
}

// Unlike a request, this goes on to the next table when the type is there without the category.
Shared<Binding> Container::GetBinding(const TypeInfo& type, const Category& category) const {
  for (auto table : Tables())
    if (auto entry = table->find(&type); entry != table->end())
      if (auto binding = entry->second.GetBindingWithCategory(category)) return binding;
  return nullptr;
}

std::vector<Shared<Binding>> Container::GetBindings() const {
  std::vector<Shared<Binding>> bindings;
  for (auto table : Tables())
    for (auto& [type, collection] : *table)
      for (auto& binding : collection.GetBindings())
        if (std::find(bindings.begin(), bindings.end(), binding.Get()) == bindings.end()) bindings.push_back(binding);
  return bindings;
}

Binding::Types Container::GetBindedTypes() const {
  Binding::Types types;
  for (auto& [type, collection] : _bindings) types.push_back(type);
  return types;
}

void Container::Dissolve(const TypeInfo& type) {
  // Inherited bindings are left alone, as their instances belong to another container. An unknown
  // type gets an empty entry here that is erased again at once.
  auto& table = _bindings.contains(&type) ? _bindings : _clonedBindings;
  auto collection = std::move(table[&type]);
  // Erased before dissolving, so a service that asks for the type while it is disposed doesn't get
  // the binding that is going.
  table.erase(&type);
  collection.Dissolve();
}

void Container::Dispose() {
  // Takes the last entry afresh each time, because disposing a service may change the table.
  for (auto table : {&_bindings, &_clonedBindings})
    while (!table->empty()) Dissolve(*std::prev(table->end())->first);
  _inheritedBindings.clear();
  // Set only now, so that services can still resolve others while they are disposed.
  _isDisposed = true;
  The<Recalls>().Waiting.push_back(Make<Recall>(std::exchange(_loans, {})));
}

Instance Container::Lend(Shared<Object> object) {
  auto hold = std::make_shared<InjectedHold>(InjectedHold{std::move(object)});
  // Sweeps out the holds that are gone, so the list doesn't grow with every singleton ever lent.
  // The loan is weak: the caller has to keep the hold.
  std::erase_if(_loans, [](auto& loan) { return loan.expired(); });
  _loans.push_back(hold);
  return hold;
}

void Container::ThrowIfDisposed() const {
  if (_isDisposed) throw InvalidOperationException("The container has been disposed");
}

}  // namespace Ombrel::QuorrelIoc::Core::V1
