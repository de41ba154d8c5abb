#pragma once
#include <functional>
#include <memory>
#include <typeindex>
#include <vector>

#include "host/types/Description.h"

namespace Host {

// Makes services, one of each binding, and gives them out. What it does not know it asks its parent
// for. `Injected<Container>` is the container itself. Whoever makes one disposes it.
//
//   container.Bind<StateLoader>().AtStart();
//   container.Bind<AudioService>().As<IAudioService>();
//   container.Bind<ThemeService>().AsSelfAndInterfaces().IfUnbound();
//   container.BindValue(loader);
class Container final : public Object {
 public:
  // What a service is asked for as, and when it is made: without more said, as its own class, at first use.
  class Binding {
   public:
    template <class... Contract>
    Binding& As() {
      return As({typeid(Contract)...});
    }
    Binding& AsInterfaces();  // those of its description
    Binding& AsSelfAndInterfaces();
    Binding& AtStart();    // at the latest when all installers have run
    Binding& IfUnbound();  // after As: leaves out the contracts that this container or one above knows

   private:
    friend class Container;
    Binding& As(std::vector<std::type_index> contracts);
    bool Serves(std::type_index contract) const;

    Container* _container = nullptr;
    const TypeInfo* _type = nullptr;
    std::vector<std::type_index> _contracts;
    std::function<Shared<Object>(Container&)> _construct;
    std::shared_ptr<InjectedHold> _hold;
    bool _isAtStart = false, _isBeingConstructed = false;
  };

  explicit Container(Shared<Container> parent = nullptr);

  // `arguments` follow the injected services in T's constructor.
  template <class T, class... A>
  Binding& Bind(A... arguments) {
    return Add(TypeInfo::Of<T>(),
               [=](Container& container) -> Shared<Object> { return MakeWithServices<T>(container, arguments...); });
  }
  // A ready object or component; it is neither injected nor disposed.
  template <class Holder>
  Binding& BindValue(const Holder& value) {
    using T = std::remove_reference_t<decltype(*value)>;
    return AddValue(TypeInfo::Of<T>(), Shared<T>(&*value).template As<Object>());
  }
  // Takes a contract from this container's bindings, so that a test can bind its own.
  template <class T>
  void Unbind() {
    Unbind(typeid(T));
  }

  template <class T>
  bool Has() const {
    return Has(typeid(T));
  }
  // An error if nothing is bound as T, or more than one in the nearest container that has any.
  template <class T>
  Injected<T> Resolve() {
    return Injected<T>(Resolve(typeid(T)));
  }
  template <class T>
  Injected<T> TryResolve() {
    return Has<T>() ? Resolve<T>() : nullptr;
  }

  // A new injected object that belongs to the caller.
  template <class T, class... A>
  Shared<T> Create(A... arguments) {
    auto made = MakeWithServices<T>(*this, std::move(arguments)...);
    Inject(*made, TypeInfo::Of<T>());
    return made;
  }
  Shared<Object> Create(const TypeInfo& type);
  // Fills the injection points of an object made elsewhere. Components have `Component::Inject`.
  void Inject(Object& object, const TypeInfo& type);

  void Start();             // makes what is bound "at start", in binding order
  void Dispose() override;  // disposes what it made, last first, and lets go of everything

 private:
  friend std::shared_ptr<InjectedHold> ResolveHold(Container& container, std::type_index contract);
  Binding& Add(const TypeInfo& type, std::function<Shared<Object>(Container&)> construct);
  Binding& AddValue(const TypeInfo& type, Shared<Object> value);
  void Unbind(std::type_index contract);
  bool Has(std::type_index contract) const;
  std::shared_ptr<InjectedHold> Resolve(std::type_index contract);
  std::shared_ptr<InjectedHold> Ensure(Binding& binding);

  Shared<Container> _parent;
  std::vector<std::unique_ptr<Binding>> _bindings;
  std::vector<Shared<Object>> _made;
  bool _isDisposed = false;
};

}  // namespace Host
