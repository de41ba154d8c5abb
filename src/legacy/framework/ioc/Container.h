#pragma once
#include <array>
#include <vector>

#include "host/core/OrderedMap.h"
#include "legacy/framework/ioc/BindingCollection.h"
#include "legacy/framework/ioc/Injector.h"

namespace Ombrel::QuorrelIoc::Core::V1 {

// The legacy side's container (docs/legacy-framework.md). Whoever makes one disposes it.
//
//   container.Bind<IScoreService, ScoreService>().AsSingleton();
//   container.Bind<IPool, Pool>().WithCategory("Tile");
//   container.BindValue<IPayload>(payload);
//
// A type may be bound again: the first binding counts, and one of its own before an inherited one.
class Container final : public Host::Object {
 public:
  Container() = default;
  explicit Container(Host::Shared<V1::Injector> injector) : _injector(std::move(injector)) {}

  V1::Injector& Injector();  // a plain one, unless another was set
  void SetInjector(Host::Shared<V1::Injector> injector) { _injector = std::move(injector); }

  bool ShouldLog = false;
  V1::LogHandler LogHandler;
  template <class... A>
  void LogError(std::string_view format, const A&... args) const {
    if (ShouldLog && LogHandler) LogHandler(format, fmt::make_format_args(args...));
  }

  template <class TInterface, class TImplementation = TInterface>
  Binding& Bind(Category category = {}) {
    static_assert(std::is_convertible_v<TImplementation*, TInterface*>, "The class does not implement the interface");
    return Add({&Host::TypeInfo::Of<TInterface>()}, Detail::Buildable<TImplementation>())
        .WithCategory(std::move(category));
  }
  // A ready object, as a T or else as what its holder says. It is not injected, but disposed with the container.
  template <class T = void, class Holder>
  Binding& BindValue(const Holder& value) {
    using Contract = std::conditional_t<std::is_void_v<T>, typename Holder::Target, T>;
    return BindValue(Host::TypeInfo::Of<Contract>(), Host::Shared<Contract>(value).template As<Host::Object>());
  }
  // A class that is known only at run time.
  template <class T>
  Binding& BindAs(const Host::TypeInfo& type) {
    return BindAs(Host::TypeInfo::Of<T>(), type);
  }
  // One binding for several interfaces: `BindAll<IReader, IWriter>().To<Store>().AsSingleton()`.
  template <class... TInterfaces>
  Binding& BindAll() {
    return Bind({&Host::TypeInfo::Of<TInterfaces>()...});
  }
  Binding& Bind(const Binding::Types& interfaceTypes);

  template <class T>
  void Bootstrap() {
    Bootstrap(Host::TypeInfo::Of<T>());
  }
  void Bootstrap(const Host::TypeInfo& type);

  // Shares the other's singletons, and builds its transients with the services of this one.
  void Inherit(Container& container);

  // A component is added to the target, or to a new scene object.
  template <class T>
  Host::Injected<T> Resolve(Host::Ref<Host::SceneObject> target = nullptr) {
    return ResolveWithCategory<T>({}, std::move(target));
  }
  template <class T>
  Host::Injected<T> ResolveWithCategory(const Category& category, Host::Ref<Host::SceneObject> target = nullptr) {
    return Host::Injected<T>(ResolveWithCategory(Host::TypeInfo::Of<T>(), category, nullptr, std::move(target)));
  }
  Host::Injected<Host::Object> Resolve(const Host::TypeInfo& type, Host::Ref<Host::SceneObject> target = nullptr);
  Host::Injected<Host::Object> Resolve(const Host::TypeInfo& type, const InjectContext* parentContext);
  // A container that has the type itself hides the inherited bindings, even if only one of those has the category.
  Instance ResolveWithCategory(const Host::TypeInfo& type, const Category& category,
                               const InjectContext* parentContext = nullptr,
                               Host::Ref<Host::SceneObject> target = nullptr);

  template <class T>
  bool HasBindingFor() const {
    return HasBindingFor(Host::TypeInfo::Of<T>());
  }
  template <class T>
  bool HasBindingForCategory(const Category& category) const {
    return HasBindingForCategory(Host::TypeInfo::Of<T>(), category);
  }
  template <class T>
  Host::Shared<Binding> GetBinding(const Category& category = {}) const {
    return GetBinding(Host::TypeInfo::Of<T>(), category);
  }
  bool HasBindingFor(const Host::TypeInfo& type) const { return NearestCollection(type) != nullptr; }
  bool HasBindingForCategory(const Host::TypeInfo& type, const Category& category) const;
  Host::Shared<Binding> GetBinding(const Host::TypeInfo& type, const Category& category = {}) const;  // in all tables
  std::vector<Host::Shared<Binding>> GetBindings() const;                                             // each once
  Binding::Types GetBindedTypes() const;                                                              // its own

  // Takes a type's bindings away and disposes their instances. Inherited singletons stay.
  template <class T>
  void Dissolve() {
    Dissolve(Host::TypeInfo::Of<T>());
  }
  void Dissolve(const Host::TypeInfo& type);
  // Dissolves everything, last first. Who was given a singleton can use it until the open scene has gone.
  void Dispose() override;

 private:
  friend class Binding;
  friend class V1::Injector;
  using Table = Host::OrderedMap<const Host::TypeInfo*, BindingCollection>;

  Binding& Add(Binding::Types binderTypes, const Host::TypeInfo& boundType);
  Binding& File(Host::Shared<Binding> binding);
  Binding& BindValue(const Host::TypeInfo& type, Host::Shared<Host::Object> value);
  Binding& BindAs(const Host::TypeInfo& binderType, const Host::TypeInfo& type);
  std::array<const Table*, 3> Tables() const;
  const BindingCollection* NearestCollection(const Host::TypeInfo& type) const;
  Instance Lend(Host::Shared<Host::Object> object);  // until the container's end
  void ThrowIfDisposed() const;

  Table _bindings, _clonedBindings, _inheritedBindings;
  Host::Shared<V1::Injector> _injector;
  std::vector<std::weak_ptr<Host::InjectedHold>> _loans;
  bool _isDisposed = false;
};

}  // namespace Ombrel::QuorrelIoc::Core::V1
