#pragma once
#include "host/core/Callback.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::Reading::Manipulatives {

// Receives the manipulative's scene object.
using ManipulativeListener = Host::Callback<Host::Ref<Host::SceneObject>>;

// A scene object that the child can tap or point at. An event holds a listener at most once.
class IManipulativeObject {
 public:
  virtual ~IManipulativeObject() = default;

  virtual Host::Ref<Host::SceneObject> SceneObject() const = 0;

  // Whether pointers hit it at all; while they don't, they reach what lies behind it.
  virtual bool Interactable() const = 0;
  virtual void SetInteractable(bool interactable) = 0;

  virtual void AddClickListener(const ManipulativeListener& callback) = 0;
  virtual void AddPointerDownListener(const ManipulativeListener& callback) = 0;
  virtual void AddPointerUpListener(const ManipulativeListener& callback) = 0;
  virtual void AddPointerEnterListener(const ManipulativeListener& callback) = 0;
  virtual void AddPointerExitListener(const ManipulativeListener& callback) = 0;

  virtual void RemoveClickListener(const ManipulativeListener& callback) = 0;
  virtual void RemovePointerDownListener(const ManipulativeListener& callback) = 0;
  virtual void RemovePointerUpListener(const ManipulativeListener& callback) = 0;
  virtual void RemovePointerEnterListener(const ManipulativeListener& callback) = 0;
  virtual void RemovePointerExitListener(const ManipulativeListener& callback) = 0;
};

}  // namespace Ombrel::Reading::Manipulatives
