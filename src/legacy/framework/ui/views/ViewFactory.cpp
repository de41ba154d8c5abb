/*
 * Builds a view and its controller on one scene object. A creation looks up the link of the
 * controller type, takes or makes the object, resolves the view there from the link's container,
 * and hands over to Attach, which injects the view and adds the controller. Creation for an
 * existing view enters at Attach. Links, paths and strategies are kept in the factory and have to
 * be set before the creation that needs them.
 */
#include "legacy/framework/ui/views/ViewFactory.h"

#include <algorithm>

#include "legacy/framework/ioc/Context.h"

using namespace Host;

namespace Ombrel::UIServices::V1 {

using Exceptions::MissingViewControllerLinkException;
using Interfaces::IView;
using Interfaces::IViewController;

MissingViewControllerLinkException::MissingViewControllerLinkException(const TypeInfo& viewControllerType,
                                                                       std::string viewControllerCategory,
                                                                       std::string viewCategory)
    : Exception("No view is linked to " + viewControllerType.Name),
      ViewControllerType(&viewControllerType),
      ViewControllerCategory(std::move(viewControllerCategory)),
      ViewCategory(std::move(viewCategory)) {}

namespace Core {

ViewFactory::ViewFactory(Injected<ViewInjector> viewInjector, Injected<IContainer> container,
                         Injected<ILogService> logService)
    : _viewInjector(std::move(viewInjector)), _container(std::move(container)), _logService(std::move(logService)) {}

// Paths

void ViewFactory::SetInjectConfig(const Type& type, const std::string& key, std::string path,
                                  const std::string& category) {
  _viewConfigPaths.try_emplace({&type, category, key}, std::move(path));
}

auto ViewFactory::GetInjectConfig(const Type& type, const std::string& key) const -> Path {
  // The type has to match exactly: a path set for a view class is not found when its base or a
  // derived class is asked for.
  auto entry = _defaultViewConfigPaths.find({&type, key});
  return entry == _defaultViewConfigPaths.end() ? Path() : entry->second;
}

auto ViewFactory::GetInjectConfig(const Type& type, const std::string& key, const std::string& category) const -> Path {
  auto entry = _viewConfigPaths.find({&type, category, key});
  // Falls back to the default path. If "title" has the default "Sign" and nothing is set for the
  // category "Wide", asking for "Wide" gives "Sign".
  return entry == _viewConfigPaths.end() ? GetInjectConfig(type, key) : entry->second;
}

bool ViewFactory::HasInjectConfig(const Type& type, const std::string& key) const {
  return GetInjectConfig(type, key).has_value();
}

bool ViewFactory::HasInjectConfig(const Type& type, const std::string& key, const std::string& category) const {
  // An empty key has no path here, even if one is stored under it; the overload without a category
  // makes no such exception.
  return !key.empty() && GetInjectConfig(type, key, category);
}

// Creating

void ViewFactory::AddViewStrategy(Shared<Interfaces::IViewStrategy> viewStrategy) {
  // Compares by identity, so adding one strategy object twice keeps it once, at its first place in
  // the order.
  if (std::find(_viewStrategies.begin(), _viewStrategies.end(), viewStrategy.Get()) == _viewStrategies.end())
    _viewStrategies.push_back(std::move(viewStrategy));
}

Ref<Object> ViewFactory::Create(const Type& viewControllerType, const std::string& viewControllerCategory,
                                const std::string& viewCategory) {
  // The link comes first, so that a controller without one throws before any object has been made.
  auto& link = LinkOf(viewControllerType, viewControllerCategory, viewCategory);
  auto target = CreateTarget(*link.ViewType, viewCategory);
  // Replaces whatever name a strategy gave the object.
  target->SetName(viewControllerType.ShortName());
  return Create(viewControllerType, target, viewControllerCategory, viewCategory);
}

Ref<Object> ViewFactory::Create(const Type& viewControllerType, Ref<SceneObject> targetSceneObject,
                                const std::string& viewControllerCategory, const std::string& viewCategory) {
  auto& link = LinkOf(viewControllerType, viewControllerCategory, viewCategory);
  Injected<Object> resolved(
      ContainerOf(link).ResolveWithCategory(*link.ViewType, viewCategory, nullptr, targetSceneObject));
  Ref<IView> view = Cast<IView>(resolved.Get());
  return Attach(link, *link.ViewType, *view, viewControllerCategory, viewCategory);
}

Ref<Object> ViewFactory::Attach(const LinkedViewInfo& link, const Type& viewType, IView& view,
                                const std::string& viewControllerCategory, const std::string& viewCategory) {
  auto& container = ContainerOf(link);
  // The order matters: Init may rely on filled child references, and the controller is resolved
  // only after Init, so OnViewSetup meets a finished view. Injection goes by `viewType`, which for
  // an existing view is the type the caller named and may be a base of the real one.
  _viewInjector->Inject(container, *this, viewType, view, viewCategory);
  view.Init();

  Injected<Object> controller(
      container.ResolveWithCategory(*link.ViewControllerType, viewControllerCategory, nullptr, view.SceneObject()));
  Cast<IViewController>(&*controller)->OnViewSetup(view);
  return controller;
}

const LinkedViewInfo& ViewFactory::LinkOf(const Type& viewControllerType, const std::string& viewControllerCategory,
                                          const std::string& viewCategory) const {
  // Only the controller type decides; the categories are passed in just for the exception.
  if (auto link = _linkedBindings.find(&viewControllerType); link != _linkedBindings.end()) return link->second;
  if (_logService) _logService->FatalFormat("ViewFactory: No linking found for type {0}", viewControllerType.Name);
  throw MissingViewControllerLinkException(viewControllerType, viewControllerCategory, viewCategory);
}

IContainer& ViewFactory::ContainerOf(const LinkedViewInfo& link) const {
  // A container set on the link wins over a context type. A context type counts only while
  // GetContext finds such a context; otherwise the factory's own container serves.
  if (link.ResolvingContainer.IsSet()) return *link.ResolvingContainer;
  if (link.ResolvingContextType)
    if (auto context = Ioc::Context::GetContext(*link.ResolvingContextType)) return context->Container();
  return *_container;
}

Ref<SceneObject> ViewFactory::CreateTarget(const Type& viewType, const std::string& viewCategory) const {
  // Strategies are asked in the order they were added, so an earlier one hides a later one that
  // could create the same view.
  for (auto& strategy : _viewStrategies)
    if (strategy->CanCreate(viewType, viewCategory)) return strategy->Create(viewType, viewCategory);
  return SceneObject::Create("");
}

}  // namespace Core
}  // namespace Ombrel::UIServices::V1
