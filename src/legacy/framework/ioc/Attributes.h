#pragma once
#include <concepts>
#include <string>
#include <tuple>
#include <vector>

#include "host/types/Description.h"
#include "legacy/framework/ioc/Category.h"
#include "legacy/framework/ioc/Contracts.h"

// The marks with which a class tells the legacy container what it needs:
//
//   void Round::Describe(Description<Round>& d) {
//     d.Mark(Injects<&Round::_log, &Round::_sounds>())  // fields, or methods whose parameters are services
//         .Mark(Injects<&Round::_tiles>("Tile"));       // from the binding of that category
//   }
//
// A constructor whose parameters are all `Injected` needs no mark, unless it is one of several or asks for categories.
namespace Ombrel {
namespace QuorrelIoc::Core::V1 {

using ArgumentSource = std::function<Instance(const Host::TypeInfo& type, int index)>;

// A constructor, static factory or method whose parameters come from the container.
struct InjectedCall {
  std::string Name;                  // a constructor has none
  std::vector<Category> Categories;  // of its first parameters
  Host::Shared<Host::Object> (*Invoke)(Host::Object* self, const ArgumentSource& arguments);
};

// A field or property that the container sets.
struct InjectedMember {
  std::string Name;
  V1::Category Category;
  const Host::TypeInfo& (*Type)();
  void (*Assign)(Host::Object& owner, Instance value);
};

// What is filled once an object is built.
struct InjectAttribute {
  std::vector<InjectedCall> Methods;
  std::vector<InjectedMember> Fields, Properties;
};

// How a class is built.
struct ConstructorAttribute : InjectedCall {
  bool IsFactory() const { return !Name.empty(); }
};

namespace Detail {

std::string MemberNameIn(std::string_view signature);
void KeepUnmarkedConstructor(const Host::TypeInfo& type, ConstructorAttribute constructor);
const ConstructorAttribute* UnmarkedConstructorOf(const Host::TypeInfo& type);

template <auto Member>
std::string MemberName() {
  return MemberNameIn(__PRETTY_FUNCTION__);
}

template <class Holder>
using TargetOf = typename std::decay_t<Holder>::Target;

// Stands for whatever service the parameter at that place asks for.
struct Argument {
  const ArgumentSource& Source;
  int Index;

  template <class T>
  Host::Injected<T> As() const {
    return Host::Injected<T>(Source(Host::TypeInfo::Of<T>(), Index));
  }
  template <class T>
  operator Host::Injected<T>() const {
    return As<T>();
  }
};

template <class... Services>
std::tuple<Host::Injected<Services>...> ArgumentsInOrder(const ArgumentSource& source) {
  [[maybe_unused]] int index = 0;
  return {Argument{source, index++}.As<Services>()...};
}

template <auto Member, class C, class V>
void AddPoint(InjectAttribute& attribute, V C::*, const std::vector<Category>& categories)
  requires std::is_object_v<V>
{
  auto assign = [](Host::Object& owner, Instance value) {
    dynamic_cast<C&>(owner).*Member = Host::Injected<TargetOf<V>>(std::move(value));
  };
  attribute.Fields.push_back({MemberName<Member>(), categories.empty() ? Category() : categories.front(),
                              &Host::TypeInfo::Of<TargetOf<V>>, assign});
}

template <auto Member, class C, class... A>
void AddPoint(InjectAttribute& attribute, void (C::*)(A...), const std::vector<Category>& categories) {
  auto invoke = [](Host::Object* self, const ArgumentSource& source) -> Host::Shared<Host::Object> {
    std::apply([self](auto... each) { (dynamic_cast<C&>(*self).*Member)(std::move(each)...); },
               ArgumentsInOrder<TargetOf<A>...>(source));
    return nullptr;
  };
  attribute.Methods.push_back({MemberName<Member>(), categories, invoke});
}

template <auto Setter, class C, class V>
InjectedMember Property(void (C::*)(V), Category category) {
  auto assign = [](Host::Object& owner, Instance value) {
    (dynamic_cast<C&>(owner).*Setter)(Host::Injected<TargetOf<V>>(std::move(value)));
  };
  return {MemberName<Setter>(), std::move(category), &Host::TypeInfo::Of<TargetOf<V>>, assign};
}

template <class R, class... A>
Host::Shared<Host::Object> CallFactory(R (*factory)(A...), const ArgumentSource& source) {
  return std::apply(factory, ArgumentsInOrder<TargetOf<A>...>(source)).Get();
}

template <class T, int... Index>
ConstructorAttribute UnmarkedConstructor(std::integer_sequence<int, Index...>) {
  return {{.Invoke = [](Host::Object*, const ArgumentSource& source) -> Host::Shared<Host::Object> {
    return Host::Make<T>(Argument{source, Index}...);
  }}};
}

// T's description. From now on the injector also knows the constructor that takes T's services.
template <class T>
const Host::TypeInfo& Buildable() {
  if constexpr (std::is_base_of_v<Host::Object, T>)
    if constexpr (constexpr int count = Host::ServiceCount<T>(); count > 0)
      KeepUnmarkedConstructor(Host::TypeInfo::Of<T>(),
                              UnmarkedConstructor<T>(std::make_integer_sequence<int, count>()));
  return Host::TypeInfo::Of<T>();
}

}  // namespace Detail

// Fields and methods. A field takes the first category; a method's parameters take one each.
template <auto... Members>
InjectAttribute Injects(std::convertible_to<Category> auto... categories) {
  InjectAttribute attribute;
  (Detail::AddPoint<Members>(attribute, Members, {Category(categories)...}), ...);
  return attribute;
}

// A setter, which is called when all fields are filled.
template <auto Setter>
InjectAttribute InjectsProperty(Category category = {}) {
  return {.Properties = {Detail::Property<Setter>(Setter, std::move(category))}};
}

// The constructor of T that takes these services: `Constructor<Round, ILogService, IPool>("", "Tile")`.
template <class T, class... Services>
ConstructorAttribute Constructor(std::convertible_to<Category> auto... categories) {
  auto invoke = [](Host::Object*, const ArgumentSource& source) -> Host::Shared<Host::Object> {
    return std::apply([](auto... each) { return Host::Make<T>(std::move(each)...); },
                      Detail::ArgumentsInOrder<Services...>(source));
  };
  return {{"", {Category(categories)...}, invoke}};
}

// A static function that builds the class instead: `Constructor<&Lamp::Create>()`. That of a component may ask
// for the scene object.
template <auto Function>
ConstructorAttribute Constructor(std::convertible_to<Category> auto... categories) {
  auto invoke = [](Host::Object*, const ArgumentSource& source) { return Detail::CallFactory(Function, source); };
  return {{Detail::MemberName<Function>(), {Category(categories)...}, invoke}};
}

}  // namespace QuorrelIoc::Core::V1

using Ioc::Constructor;
using Ioc::Injects;
using Ioc::InjectsProperty;

}  // namespace Ombrel
