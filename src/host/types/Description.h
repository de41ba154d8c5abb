#pragma once
#include <bit>
#include <string>
#include <tuple>

#include "host/container/Injected.h"
#include "host/json/Values.h"
#include "host/types/TypeRegistry.h"

namespace Host {

class Asset;
class Component;

// What a class tells the rest of the system about itself, in one place:
//
//   void ButtonView::Describe(Description<ButtonView>& d) {
//     d.Bases<IButtonView>()
//         .Field("_clickSound", &ButtonView::_clickSound)  // set by a template, or read from JSON
//         .Method("Bounce", &ButtonView::Bounce)           // called by a signal or a response
//         .Inject(&ButtonView::InjectDependencies);        // parameters come from the container
//   }
//
// Its name is the C++ one with dots. A class that has nothing to add to its base needs no `Describe`; one that has
// one names its base class, or loses what that describes.
template <class T>
class Description {
 public:
  explicit Description(TypeInfo& info) : _info(info) {}

  Description& Name(std::string name) {
    _info.Name = std::move(name);
    return *this;
  }

  // Base classes and interfaces, other than Object, Component and Asset. Their fields stand where this call stands.
  template <class... B>
  Description& Bases() {
    static_assert((std::is_convertible_v<T*, B*> && ...), "A base is missing, private or reached on two ways");
    (_info.Inherit(TypeInfo::Of<B>(), OffsetOfBase<B>()), ...);
    return *this;
  }

  template <class C, class V>
  Description& Field(std::string name, V C::* member) {
    _info.Fields.push_back({.Name = std::move(name), .Type = &ValueType::Of<V>(), .Offset = OffsetOf<V>(member)});
    return *this;
  }
  // A member of the written JSON that a const method gives.
  template <auto Getter>
  Description& Computed(std::string name) {
    auto compute = [](const void* owner, JsonWriter& writer) {
      return writer.Write((static_cast<const T*>(owner)->*Getter)());
    };
    _info.Fields.push_back({.Name = std::move(name), .Compute = compute});
    return *this;
  }

  // More about the field before.
  // clang-format off
  Description& Named(std::string jsonName) { _info.Fields.back().JsonName = std::move(jsonName); return *this; }
  Description& Formerly(std::string name) { _info.Fields.back().FormerNames.push_back(std::move(name)); return *this; }
  Description& Required() { _info.Fields.back().IsRequired = true; return *this; }  // neither missing nor null
  Description& OmittedWhenNull() { _info.Fields.back().IsOmittedWhenNull = true; return *this; }
  // clang-format on

  // A method without a parameter or with one. It may be a task, which nobody awaits.
  template <class R, class C, class... A>
  Description& Method(std::string name, R (C::*method)(A...)) {
    static_assert(sizeof...(A) <= 1);
    const ValueType* parameter = nullptr;
    ((parameter = &ValueType::Of<std::decay_t<A>>()), ...);
    _info.Methods.push_back({std::move(name), parameter, [method](Object& target, const Json& argument) {
                               static_cast<void>(
                                   (dynamic_cast<C&>(target).*method)(Read<std::decay_t<A>>(argument)...));
                             }});
    return *this;
  }

  // A method whose parameters are all `Injected`.
  template <class C, class... A>
  Description& Inject(void (C::*method)(A...)) {
    _info.Injections.push_back([method](Object& object, Container& container) {
      std::tuple<std::decay_t<A>...> services{Resolve<typename std::decay_t<A>::Target>(container)...};  // in order
      std::apply([&](auto&... each) { (static_cast<T&>(object).*method)(std::move(each)...); }, services);
    });
    return *this;
  }
  template <class... C, class... V>
  Description& Inject(Injected<V> C::*... members) {
    _info.Injections.push_back([=](Object& object, Container& container) {
      ((static_cast<T&>(object).*members = Resolve<V>(container)), ...);
    });
    return *this;
  }

  // Components that are added before this one where its object lacks them.
  template <class... C>
  Description& Requires() {
    (_info.Companions.push_back(&TypeInfo::Of<C>), ...);
    return *this;
  }
  // Adding a second one to an object gives the first.
  Description& OnePerObject() {
    _info.IsOnePerObject = true;
    return *this;
  }

  // Anything that another library wants to know of a class, in that library's own terms: see `TypeInfo::MarksOf`.
  template <class M>
  Description& Mark(M mark) {
    _info.Marks.emplace_back(std::move(mark));
    return *this;
  }

 private:
  // A pointer to a field is its offset, and converting it to a derived class adds that of the base.
  template <class V>
  static std::ptrdiff_t OffsetOf(V T::* member) {
    return std::bit_cast<std::ptrdiff_t>(member);
  }

  template <class B>
  static std::ptrdiff_t OffsetOfBase() {
    if constexpr (std::is_convertible_v<char B::*, char T::*>)
      return OffsetOf<char>(std::bit_cast<char B::*>(std::ptrdiff_t{0}));
    if (!TypeInfo::Of<B>().Fields.empty())
      throw InvalidOperationException("A virtual base can't have described fields");
    return 0;
  }

  TypeInfo& _info;
};

template <class T>
void DescribeBy(TypeInfo& info, void (*describe)(Description<T>&)) {
  Description<T> description(info);
  describe(description);
  if (info.IsObject) info.FindUnnamedBase(typeid(T));
}

template <class T, class Base>
  requires(!std::is_same_v<T, Base>)
void DescribeBy(TypeInfo& info, void (*)(Description<Base>&)) {
  Description<T>(info).template Bases<Base>();
}

template <class T>
const TypeInfo& TypeInfo::Of() {
  static const TypeInfo& kept = []() -> const TypeInfo& {
    TypeInfo info(typeid(T));
    info.IsObject = std::is_base_of_v<Object, T>;
    info.IsComponent = std::is_base_of_v<Component, T>;
    info.IsAsset = std::is_base_of_v<Asset, T>;
    info.IsAbstract = std::is_abstract_v<T>;
    info.IsInterface = std::is_polymorphic_v<T> && !info.IsObject;
    if constexpr (std::is_polymorphic_v<T>)
      info.Narrow = [](Object& object) -> void* { return dynamic_cast<T*>(&object); };
    if constexpr (std::is_base_of_v<Object, T>) {
      if constexpr (std::is_default_constructible_v<T>) info.Make = []() -> Shared<Object> { return Host::Make<T>(); };
      if constexpr (ServiceCount<T>() >= 0)
        info.Construct = [](Container& container) -> Shared<Object> { return MakeWithServices<T>(container); };
    }
    if constexpr (requires { &T::Describe; }) DescribeBy<T>(info, &T::Describe);
    return TypeRegistry::Keep(typeid(T), std::move(info));
  }();
  return kept;
}

// Whatever is described and made can be found by its object, to be injected or written.
template <class T>
void MakeKnown() {
  TypeInfo::Of<T>();
}

}  // namespace Host
