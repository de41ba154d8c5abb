#pragma once
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "host/core/OrderedMap.h"
#include "legacy/framework/mvc/EngineLifeCycleComponent.h"
#include "legacy/framework/mvc/EngineMvcRequest.h"
#include "legacy/framework/mvc/InjectReference.h"

namespace Ombrel::BrambletMVC::Engine {
namespace Interfaces {

// Acts before and after the references of each view are filled.
class IEngineViewInjectorMiddleware {
 public:
  using Links = std::vector<const Core::Injection::MemberToReferenceMap*>;

  virtual ~IEngineViewInjectorMiddleware() = default;

  virtual void OnPreViewInjection(const IEngineMvcRequest& request, Host::Object& view, const Links& links) {}
  virtual void OnPostViewInjection(const IEngineMvcRequest& request, Host::Object& view, const Links& links) {}
};

}  // namespace Interfaces

namespace Core::Injection {

// Fills a view's references from the objects below the request's root. What is not found leaves its member as it is.
class EngineViewInjector : public Host::Object {
 public:
  void Inject(const EngineMvcRequest& request, Host::Object& view);
  void RegisterMiddleware(Host::Shared<Interfaces::IEngineViewInjectorMiddleware> middleware);  // each once

  // Gives the references whose target is `key` another path, in that class of view and those derived from it.
  // A request with a view category sees only the variables of that category.
  template <class TView>
  void SetVariable(const std::string& key, std::string value, const Ioc::Category& category = {}) {
    _variables[&Host::TypeInfo::Of<TView>()][category][key] = std::move(value);
  }
  template <class TView>
  std::optional<std::string> GetVariable(const std::string& key, const Ioc::Category& category = {}) const {
    return GetVariable(Host::TypeInfo::Of<TView>(), key, category);
  }

  Host::Ref<Host::SceneObject> GetTransformAtInjectPath(const EngineMvcRequest& request, const InjectReference& link,
                                                        const Host::Object& view) const;

 protected:
  virtual Host::Ref<Host::Object> GetComponentForLink(const Host::TypeInfo& elementType, const InjectReference& link,
                                                      Host::SceneObject& target);
  virtual Host::Ref<EngineLifeCycleComponent> GetEngineLifeCycleComponent(Host::SceneObject& target);  // a new one

 private:
  using Links = Interfaces::IEngineViewInjectorMiddleware::Links;

  using ViewVariableCollection = Host::OrderedMap<std::string, std::string>;
  using CategoryToViewVariableCollection = Host::OrderedMap<Ioc::Category, ViewVariableCollection>;

  std::optional<std::string> GetVariable(const Host::TypeInfo& viewType, const std::string& key,
                                         const Ioc::Category& category) const;
  const Links& LinksOf(const Host::TypeInfo& viewType);

  std::unordered_map<const Host::TypeInfo*, CategoryToViewVariableCollection> _variables;  // the general ones too
  std::unordered_map<const Host::TypeInfo*, Links> _cachedInfo;
  std::vector<Host::Shared<Interfaces::IEngineViewInjectorMiddleware>> _middleware;
};

}  // namespace Core::Injection

namespace Interfaces {
using IEngineViewInjector = Core::Injection::EngineViewInjector;
}

}  // namespace Ombrel::BrambletMVC::Engine
