#pragma once
#include <map>
#include <optional>
#include <string>
#include <tuple>
#include <vector>

#include "legacy/framework/ioc/Container.h"
#include "legacy/framework/logging/ILogService.h"
#include "legacy/framework/ui/views/ViewInjector.h"

namespace Ombrel::UIServices::V1 {
namespace Exceptions {

struct MissingViewControllerLinkException : Host::Exception {
  using Exception::Exception;
  MissingViewControllerLinkException(const Host::TypeInfo& viewControllerType, std::string viewControllerCategory,
                                     std::string viewCategory);

  const Host::TypeInfo* ViewControllerType = nullptr;
  std::string ViewControllerCategory, ViewCategory;
};

}  // namespace Exceptions

namespace Interfaces {

// Gives some views their scene object, where an empty one won't do.
class IViewStrategy {
 public:
  virtual ~IViewStrategy() = default;

  virtual Host::Ref<Host::SceneObject> Create(const Host::TypeInfo& viewType, const std::string& viewCategory) = 0;
  virtual bool CanCreate(const Host::TypeInfo& viewType, const std::string& viewCategory) = 0;
};

}  // namespace Interfaces

namespace Core {

// Which view a controller gets, and from which container both come.
struct LinkedViewInfo {
  template <class TContext>
  LinkedViewInfo& Scoped() {  // while such a context lives
    ResolvingContextType = &Host::TypeInfo::Of<TContext>();
    return *this;
  }
  LinkedViewInfo& Scoped(IContainer& container) {
    ResolvingContainer = container;
    return *this;
  }

  bool operator==(const LinkedViewInfo& other) const { return Types() == other.Types(); }

  const Host::TypeInfo *ViewControllerType, *ViewType;
  const Host::TypeInfo* ResolvingContextType = nullptr;
  Host::Ref<IContainer> ResolvingContainer;

 private:
  using Type = const Host::TypeInfo*;
  std::tuple<Type, Type, Type> Types() const { return {ViewControllerType, ViewType, ResolvingContextType}; }
};

// Creates a controller with the view that it is linked to. The container must have both bound.
//
//   views->Link<ShopController, ShopView>().Scoped<ShopContext>();
//   auto shop = views->Create<ShopController>(panel);
class ViewFactory final : public Host::Object {
 public:
  using Type = Host::TypeInfo;
  using Path = std::optional<std::string>;
  using ILogService = LogServices::Interfaces::V1::Interfaces::ILogService;

  ViewFactory(Host::Injected<ViewInjector> viewInjector, Host::Injected<IContainer> container,
              Host::Injected<ILogService> logService);  // which may be none

  // Paths for the keys in a view's child references. A category's holds over the view's default one. Of two default
  // paths for a key the last counts, of two for a category the first.
  template <class TView>
  void SetInjectConfig(const std::string& key, std::string path) {
    _defaultViewConfigPaths[{&Type::Of<TView>(), key}] = std::move(path);
  }
  template <class TView>
  void SetInjectConfig(const std::string& key, std::string path, const std::string& category) {
    SetInjectConfig(Type::Of<TView>(), key, std::move(path), category);
  }
  void SetInjectConfig(const Type& type, const std::string& key, std::string path, const std::string& category);
  template <class TView>
  Path GetInjectConfig(const std::string& key, const std::string& category = "") const {
    return GetInjectConfig(Type::Of<TView>(), key, category);
  }
  Path GetInjectConfig(const Type& type, const std::string& key) const;
  Path GetInjectConfig(const Type& type, const std::string& key, const std::string& category) const;
  bool HasInjectConfig(const Type& type, const std::string& key) const;
  bool HasInjectConfig(const Type& type, const std::string& key, const std::string& category) const;

  void AddViewStrategy(Host::Shared<Interfaces::IViewStrategy> viewStrategy);  // the first that can is taken

  template <class TController, std::derived_from<Interfaces::IView> TView>
  LinkedViewInfo& Link() {  // the first of a controller stays
    auto controller = &Type::Of<TController>();
    return _linkedBindings.try_emplace(controller, LinkedViewInfo{controller, &Type::Of<TView>()}).first->second;
  }

  // On a new object, which is named after the controller.
  Host::Ref<Host::Object> Create(const Type& viewControllerType, const std::string& viewControllerCategory,
                                 const std::string& viewCategory);
  template <class TController>
  Host::Ref<TController> Create(const std::string& viewControllerCategory = "", const std::string& viewCategory = "") {
    return Cast<TController>(Create(Type::Of<TController>(), viewControllerCategory, viewCategory).Get());
  }

  // On that object.
  Host::Ref<Host::Object> Create(const Type& viewControllerType, Host::Ref<Host::SceneObject> targetSceneObject,
                                 const std::string& viewControllerCategory, const std::string& viewCategory);
  template <class TController>
  Host::Ref<TController> Create(Host::Ref<Host::SceneObject> targetSceneObject,
                                const std::string& viewControllerCategory = "", const std::string& viewCategory = "") {
    return Cast<TController>(
        Create(Type::Of<TController>(), targetSceneObject, viewControllerCategory, viewCategory).Get());
  }

  // For a view that is there already.
  template <class TController, std::derived_from<Interfaces::IView> TView>
  Host::Ref<TController> Create(Host::Ref<TView> existingView, const std::string& viewControllerCategory = "") {
    auto& link = LinkOf(Type::Of<TController>(), viewControllerCategory, "");
    return Cast<TController>(Attach(link, Type::Of<TView>(), *existingView, viewControllerCategory, "").Get());
  }

 private:
  const LinkedViewInfo& LinkOf(const Type& viewControllerType, const std::string& viewControllerCategory,
                               const std::string& viewCategory) const;
  IContainer& ContainerOf(const LinkedViewInfo& link) const;
  Host::Ref<Host::SceneObject> CreateTarget(const Type& viewType, const std::string& viewCategory) const;
  Host::Ref<Host::Object> Attach(const LinkedViewInfo& link, const Type& viewType, Interfaces::IView& view,
                                 const std::string& viewControllerCategory, const std::string& viewCategory);

  std::map<const Type*, LinkedViewInfo> _linkedBindings;
  std::map<std::pair<const Type*, std::string>, std::string> _defaultViewConfigPaths;
  std::map<std::tuple<const Type*, std::string, std::string>, std::string> _viewConfigPaths;  // by category and key
  std::vector<Host::Shared<Interfaces::IViewStrategy>> _viewStrategies;
  Host::Injected<ViewInjector> _viewInjector;
  Host::Injected<IContainer> _container;
  Host::Injected<ILogService> _logService;
};

}  // namespace Core

namespace Interfaces {
using IViewFactory = Core::ViewFactory;
}

}  // namespace Ombrel::UIServices::V1
