#include "legacy/framework/ioc/Injector.h"

#include <algorithm>

#include "legacy/framework/ioc/Container.h"
#include "legacy/framework/ioc/Lineage.h"

using namespace Host;

namespace Ombrel::QuorrelIoc::Core::V1 {

// Lists a type as under way for as long as it lives.
class Injector::Resolving {
 public:
  Resolving(Injector& injector, const TypeInfo& type) : _types(injector._currentlyResolvingTypes) {
    _types.push_back(&type);
  }
  ~Resolving() { _types.pop_back(); }

 private:
  std::vector<const TypeInfo*>& _types;
};

Injector::Injector(Container& container) : _container(container) {}

Shared<Object> Injector::Resolve(const TypeInfo& type, const InjectContext* injectContext) {
  if (type.IsInterface) {
    Report("Injector: {0}", "Trying to resolve an interface instead of a concrete type! : " + type.ShortName());
    return nullptr;
  }
  if (auto constructor = FindConstructor(type)) return Construct(type, *constructor, {&Services()}, injectContext);
  if (!type.Make) throw InvalidOperationException(Format("The injector knows no constructor of {0}", type.Name));
  return type.Make();
}

Shared<Object> Injector::ResolveOn(const TypeInfo& type, Ref<SceneObject>, const InjectContext*) {
  throw NotImplementedException(Format("Only an engine injector can add a {0} to a scene object", type.Name));
}

const ConstructorAttribute* Injector::FindConstructor(const TypeInfo& type) {
  auto marked = type.MarksOf<ConstructorAttribute>();
  for (auto each : marked)
    if (each->IsFactory()) return each;
  return marked.empty() ? Detail::UnmarkedConstructorOf(type) : marked.front();
}

Shared<Object> Injector::Construct(const TypeInfo& type, const ConstructorAttribute& constructor,
                                   const Dependencies& extraDependencies, const InjectContext* injectContext) {
  Resolving resolving(*this, type);
  return constructor.Invoke(nullptr, ArgumentsFor(type, {constructor, type}, extraDependencies, injectContext));
}

void Injector::InjectObject(Object& objValue, const InjectContext* injectContext) {
  auto described = TypeRegistry::FindOf(objValue);
  if (!described) return;  // so it has no marks
  auto& type = *described;
  auto& points = PointsOf(type);
  Resolving resolving(*this, type);
  for (auto method : points.Methods) method.Member.Invoke(&objValue, ArgumentsFor(type, method, {}, injectContext));
  for (auto field : points.Fields)
    InjectMember(objValue, "Injector: Circular dependency detected in Field {0}.{1}", field, injectContext);
  for (auto property : points.Properties)
    InjectMember(objValue, "Injector: Circular dependency detected in Property {0}.{1}", property, injectContext);
}

const Injector::InjectionPoints& Injector::PointsOf(const TypeInfo& type) {
  if (auto cached = _cachedPoints.find(&type); cached != _cachedPoints.end()) return cached->second;
  InjectionPoints points;
  for (auto level : LineageOf(type))
    for (auto attribute : level->MarksOf<InjectAttribute>()) {
      for (auto& method : attribute->Methods) points.Methods.push_back({method, *level});
      for (auto& field : attribute->Fields) points.Fields.push_back({field, *level});
      for (auto& property : attribute->Properties) points.Properties.push_back({property, *level});
    }
  return _cachedPoints.emplace(&type, std::move(points)).first->second;
}

ArgumentSource Injector::ArgumentsFor(const TypeInfo& type, Declared<InjectedCall> call, Dependencies extraDependencies,
                                      const InjectContext* parentContext) {
  return [=, this, &type](const TypeInfo& parameter, int index) -> Instance {
    if (!Services().HasBindingFor(parameter)) {
      for (auto& extra : extraDependencies)
        if (parameter.IsInstance(*extra)) return Services().Lend(extra);
      ReportUnbound(type, call.Member, parameter, index);
      return nullptr;
    }
    auto& categories = call.Member.Categories;
    auto category = index < std::ssize(categories) ? categories[index] : Category();
    if (IsResolving(parameter, category)) {
      ReportCycle(type, call.Member, index);
      return nullptr;
    }
    InjectContext context{Services(), call.DeclaringType, parentContext};
    return Services().ResolveWithCategory(parameter, category, &context);
  };
}

void Injector::InjectMember(Object& object, std::string_view cycleFormat, Declared<InjectedMember> point,
                            const InjectContext* parentContext) {
  auto& member = point.Member;
  auto& type = member.Type();
  if (type.IsInstance(Services())) return member.Assign(object, Services().Lend(&Services()));

  auto binding = Services().GetBinding(type, member.Category);
  if (binding && binding->BindingType() == BindingType::Transient && IsResolving(type, member.Category))
    return Report(cycleFormat, TypeRegistry::Of(object).Name, member.Name);

  InjectContext context{Services(), point.DeclaringType, parentContext};
  member.Assign(object, Services().ResolveWithCategory(type, member.Category, &context));
}

// A class need not describe its interfaces, so what the binding would build counts too.
bool Injector::IsResolving(const TypeInfo& type, const Category& category) const {
  auto binding = Services().GetBinding(type, category);
  return std::any_of(_currentlyResolvingTypes.begin(), _currentlyResolvingTypes.end(),
                     [&](auto each) { return each->Is(type) || (binding && *each == binding->BoundType()); });
}

void Injector::ReportUnbound(const TypeInfo& type, const InjectedCall& call, const TypeInfo& parameter,
                             int index) const {
  if (call.Name.empty())
    Report("Injector: {0} - Type is not bound in the container, assigning as null {1}, parameter index: {2}", type.Name,
           parameter.Name, index);
  else
    Report(
        "Injector: {0} - Type is not bound in the container, assigning as null {1}, method {2}, parameter index: {3}",
        type.Name, parameter.Name, call.Name, index);
}

void Injector::ReportCycle(const TypeInfo& type, const InjectedCall& call, int index) const {
  if (call.Name.empty())
    Report("Injector: Circular dependency detected in Type {0} parameter index: {1}", type.Name, index);
  else
    Report("Injector: Circular dependency detected in Method {0}.{1}, parameter index: {2}", type.Name, call.Name,
           index);
}

}  // namespace Ombrel::QuorrelIoc::Core::V1
