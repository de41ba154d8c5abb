/*
 * Fills the marked members of a view from the scene objects of a request. Inject takes the links
 * of the view's type from a cache, turns each link's target into a scene object, looks there for
 * the member's type and assigns what it finds. Middleware is called before and after the whole
 * pass. Variables, set per view class and category, can redirect a target to another path.
 */
#include "legacy/framework/mvc/EngineViewInjector.h"

#include <algorithm>

#include "legacy/framework/ioc/Lineage.h"

using namespace Host;

namespace Ombrel::BrambletMVC::Engine::Core::Injection {

void EngineViewInjector::Inject(const EngineMvcRequest& request, Object& view) {
  auto& links = LinksOf(TypeRegistry::Of(view));
  // A copy, so middleware registered during the pass does not disturb the loops; it takes part
  // from the next Inject.
  auto middleware = _middleware;
  for (auto& each : middleware) each->OnPreViewInjection(request, view, links);
  for (auto link : links)
    if (auto target = GetTransformAtInjectPath(request, *link, view))
      if (auto component = GetComponentForLink(link->MemberType(), *link, *target)) link->Assign(view, component.Get());
  for (auto& each : middleware) each->OnPostViewInjection(request, view, links);
}

void EngineViewInjector::RegisterMiddleware(Shared<Interfaces::IEngineViewInjectorMiddleware> middleware) {
  // Compares by identity, so two objects of the same middleware class are both kept.
  if (std::find(_middleware.begin(), _middleware.end(), middleware.Get()) == _middleware.end())
    _middleware.push_back(std::move(middleware));
}

// Collects the links once per view type. The reference stays valid when other types are added, as
// an unordered_map does not move its elements.
const EngineViewInjector::Links& EngineViewInjector::LinksOf(const TypeInfo& viewType) {
  auto [entry, isNew] = _cachedInfo.try_emplace(&viewType);
  if (isNew)
    for (auto level : Ioc::LineageOf(viewType))
      for (auto link : level->MarksOf<InjectReference>()) entry->second.push_back(link);
  return entry->second;
}

std::optional<std::string> EngineViewInjector::GetVariable(const TypeInfo& viewType, const std::string& key,
                                                           const Ioc::Category& category) const {
  // The first class in the lineage that has the key in this category wins; one that lacks either
  // is passed over.
  for (auto level : Ioc::LineageOf(viewType)) {
    auto ofView = _variables.find(level);
    if (ofView == _variables.end() || !ofView->second.contains(category)) continue;
    if (auto& variables = ofView->second.at(category); variables.contains(key)) return variables.at(key);
  }
  return std::nullopt;
}

Ref<SceneObject> EngineViewInjector::GetTransformAtInjectPath(const EngineMvcRequest& request,
                                                              const InjectReference& link, const Object& view) const {
  auto& root = request.RootSceneObject;
  if (!root) return nullptr;
  if (link.Target.empty() || link.Target == "/") return root;
  // With a variable Ok set to "Panel/Ok", the target "Ok" leads to "Panel/Ok"; without it, "Ok" is
  // itself the path. The value found is not looked up again.
  return root->Find(GetVariable(TypeRegistry::Of(view), link.Target, request.ViewCategory).value_or(link.Target));
}

Ref<Object> EngineViewInjector::GetComponentForLink(const TypeInfo& elementType, const InjectReference&,
                                                    SceneObject& target) {
  if (elementType.IsInstance(target)) return &target;  // as a scene object or as a transform
  // Comes before the plain lookup, so in this class each such link adds a new component, even if
  // the target already has one.
  if (elementType.Type == typeid(EngineLifeCycleComponent)) return GetEngineLifeCycleComponent(target);
  return target.Get(elementType);
}

Ref<EngineLifeCycleComponent> EngineViewInjector::GetEngineLifeCycleComponent(SceneObject& target) {
  return target.Add<EngineLifeCycleComponent>();
}

}  // namespace Ombrel::BrambletMVC::Engine::Core::Injection
