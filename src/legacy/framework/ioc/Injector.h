#pragma once
#include <unordered_map>
#include <vector>

#include "legacy/framework/ioc/Attributes.h"

namespace Ombrel::QuorrelIoc::Core::V1 {

// Builds objects for a container and fills what they have marked (Attributes.h). A cycle, an unbound parameter
// or an interface without a class gives nothing and a report; a member without a binding is an error.
class Injector : public Host::Object {
 public:
  explicit Injector(Container& container);

  V1::LogHandler LogHandler;

  // A new object whose members are not filled yet.
  Host::Shared<Host::Object> Resolve(const Host::TypeInfo& type, const InjectContext* injectContext = nullptr);
  // The same for a component, which only the engine injector can build.
  virtual Host::Shared<Host::Object> ResolveOn(const Host::TypeInfo& type, Host::Ref<Host::SceneObject> target,
                                               const InjectContext* injectContext = nullptr);

  // Methods, then fields, then properties; among each those of the class itself before those of its bases.
  template <class Holder>
  void Inject(const Holder& objValue, const InjectContext* injectContext = nullptr) {
    InjectObject(dynamic_cast<Host::Object&>(*objValue), injectContext);
  }
  void InjectObject(Host::Object& objValue, const InjectContext* injectContext = nullptr);

 protected:
  using Dependencies = std::vector<Host::Shared<Host::Object>>;  // offered to parameters of unbound types

  Container& Services() const { return *_container; }
  static const ConstructorAttribute* FindConstructor(const Host::TypeInfo& type);  // a static factory goes first
  Host::Shared<Host::Object> Construct(const Host::TypeInfo& type, const ConstructorAttribute& constructor,
                                       const Dependencies& extraDependencies, const InjectContext* injectContext);
  template <class... A>
  void Report(std::string_view format, const A&... args) const {
    if (LogHandler) LogHandler(format, fmt::make_format_args(args...));
  }

 private:
  class Resolving;

  template <class Point>
  struct Declared {
    const Point& Member;
    const Host::TypeInfo& DeclaringType;
  };
  struct InjectionPoints {
    std::vector<Declared<InjectedCall>> Methods;
    std::vector<Declared<InjectedMember>> Fields, Properties;
  };

  const InjectionPoints& PointsOf(const Host::TypeInfo& type);
  ArgumentSource ArgumentsFor(const Host::TypeInfo& type, Declared<InjectedCall> call, Dependencies extraDependencies,
                              const InjectContext* parentContext);
  void InjectMember(Host::Object& object, std::string_view cycleFormat, Declared<InjectedMember> point,
                    const InjectContext* parentContext);
  bool IsResolving(const Host::TypeInfo& type, const Category& category) const;
  void ReportUnbound(const Host::TypeInfo& type, const InjectedCall& call, const Host::TypeInfo& parameter,
                     int index) const;
  void ReportCycle(const Host::TypeInfo& type, const InjectedCall& call, int index) const;

  Host::Ref<Container> _container;
  std::unordered_map<const Host::TypeInfo*, InjectionPoints> _cachedPoints;
  std::vector<const Host::TypeInfo*> _currentlyResolvingTypes;
};

}  // namespace Ombrel::QuorrelIoc::Core::V1
