#pragma once
#include "legacy/framework/ui/Dispatchers.h"

// The older way to build a part of a screen: a view and its controller as two components of one object. New code
// uses `framework/mvc`.
namespace Ombrel::UIServices::V1 {
namespace Interfaces {

// What is seen of a part of a screen.
class IView : public virtual IDestructable {
 public:
  virtual Host::Ref<Host::SceneObject> SceneObject() const = 0;  // none once the view is destroyed
  Host::Ref<Host::SceneObject> Transform() const { return SceneObject(); }
  virtual void Init() = 0;  // its child references are filled
};

// What a view does.
class IViewController {
 public:
  virtual ~IViewController() = default;

  virtual void OnViewSetup(Host::Ref<IView> view) = 0;
  virtual void OnViewDestroy() = 0;
};

}  // namespace Interfaces

namespace Core {

// Base of a view. It points at its parts with `ChildReference` marks.
class View : public Host::Component, public virtual Interfaces::IView {
 public:
  Host::Ref<Host::SceneObject> SceneObject() const final { return IsDestroyed() ? nullptr : &Owner(); }
  void Init() override {}

 protected:
  void OnDestroyed() override { Destroyed.Raise(this, {}); }
};

}  // namespace Core
}  // namespace Ombrel::UIServices::V1
