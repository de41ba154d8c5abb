#pragma once
#include <vector>

#include "host/core/Event.h"
#include "legacy/framework/Cast.h"
#include "legacy/framework/ioc/Attributes.h"

namespace Ombrel::QuorrelIoc::Core::V1 {

enum class BindingType { Singleton, Transient };

// How a container answers for some types. Without more said it builds a new instance for every request.
class Binding final : public Host::Object {
 public:
  using Types = std::vector<const Host::TypeInfo*>;

  // An instance, and whether it was made for this request.
  struct Product {
    Instance Value;
    bool IsNew;
  };

  Binding(V1::Container& container, Types binderTypes, const Host::TypeInfo& boundType);
  static void AddBindingMiddleware(Host::Shared<Interfaces::IBindingMiddleware> middleware);  // for the whole run

  // Whether a new instance was made, this binding and, for a component, the scene object.
  Host::Event<bool, Host::Ref<Binding>, Host::Ref<Host::Object>> Resolved;

  // T's description must name the binder types among its bases.
  template <class T>
  Binding& To() {
    return To(Detail::Buildable<T>());
  }
  Binding& To(const Host::TypeInfo& type);
  Binding& WithCategory(V1::Category category);  // once
  Binding& AsSingleton();
  Binding& AsTransient();

  // The factory is resolved from the container, once. What a factory makes is injected.
  template <class TFactory>
  Binding& FromFactory() {
    return FromFactory(Host::TypeInfo::Of<TFactory>(), nullptr);
  }
  template <class TFactory, class T>
  Binding& FromFactory() {
    return FromFactory(Host::TypeInfo::Of<TFactory>(), &Host::TypeInfo::Of<T>());
  }
  template <class T>
  Binding& FromFactoryMethod(V1::FactoryMethod<T> factoryMethod) {
    V1::FactoryMethod<Host::Object> untyped;
    if (factoryMethod)
      untyped = [factoryMethod](const InjectContext* context) {
        return factoryMethod(context).template As<Host::Object>();
      };
    return FromFactoryMethod(Host::TypeInfo::Of<T>(), std::move(untyped));
  }

  // Unlike the calls above, the setters don't check that types and factories fit, and don't tell the container of new
  // types.
  V1::Container& Container() const;
  void SetContainer(V1::Container& container);
  V1::BindingType BindingType() const { return _bindingType; }
  void SetBindingType(V1::BindingType bindingType) { _bindingType = bindingType; }
  const Types& BinderTypes() const { return _binderTypes; }
  void SetBinderTypes(Types binderTypes) { _binderTypes = std::move(binderTypes); }
  const Host::TypeInfo& BoundType() const { return *_boundType; }
  void SetBoundType(const Host::TypeInfo& boundType) { _boundType = &boundType; }
  const V1::Category& Category() const { return _category; }
  void SetCategory(V1::Category category);  // once
  const std::vector<Instance>& BoundObjects() const { return _boundObjects; }
  void SetBoundObjects(const std::vector<Host::Shared<Host::Object>>& objects);
  const Host::TypeInfo* FactoryType() const { return _factoryType; }
  void SetFactoryType(const Host::TypeInfo* factoryType) { _factoryType = factoryType; }
  const V1::FactoryMethod<Host::Object>& FactoryMethod() const { return _factoryMethod; }
  void SetFactoryMethod(V1::FactoryMethod<Host::Object> factoryMethod) { _factoryMethod = std::move(factoryMethod); }

  void CloneFrom(const Binding& binding);  // takes its settings, but neither its container nor its instances
  void Inherit(Binding& binding);          // the same, and leaves the resolving to it

  template <class T>
  Host::Injected<T> Resolve(Host::Ref<Host::SceneObject> target = nullptr) {
    auto instance = Resolve(nullptr, std::move(target));
    Cast<T>(instance->Owned.Get());  // throws if it is no T
    return Host::Injected<T>(instance);
  }
  Instance Resolve(const InjectContext* parentContext = nullptr, Host::Ref<Host::SceneObject> target = nullptr);
  void Dissolve();  // disposes what it holds, last first

  // For middleware. `Produce` gives the single instance, or else has one made and injects it.
  Product Produce(const std::function<Host::Shared<Host::Object>()>& make, const InjectContext* parentContext);
  void NotifyResolved(bool success, Host::Ref<Host::Object> value) { Resolved.Raise(success, this, std::move(value)); }

 private:
  Instance Hold(Host::Shared<Host::Object> value);
  Binding& FromFactory(const Host::TypeInfo& factoryType, const Host::TypeInfo* producedType);
  Binding& FromFactoryMethod(const Host::TypeInfo& producedType, V1::FactoryMethod<Host::Object> factoryMethod);
  const Host::TypeInfo* BinderTypeRefusing(const Host::TypeInfo& type) const;
  Host::Shared<Host::Object> MakeInstance(const InjectContext* parentContext);

  Host::Ref<V1::Container> _container;
  Host::Shared<Binding> _inheritedFromBinding;
  V1::Category _category;
  V1::BindingType _bindingType = V1::BindingType::Transient;
  Types _binderTypes;
  const Host::TypeInfo* _boundType;
  std::vector<Instance> _boundObjects;
  const Host::TypeInfo* _factoryType = nullptr;
  V1::FactoryMethod<Host::Object> _factoryMethod;
  Host::Injected<Interfaces::IFactory<>> _cachedFactory;
};

}  // namespace Ombrel::QuorrelIoc::Core::V1
