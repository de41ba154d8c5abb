/*
 * Passes the host's pointer callbacks on a scene object to the listeners of a manipulative. Each
 * final struct takes one kind of callback and calls `InvokeEvent`, which raises the event of the
 * common base with the object that owns the component, even if a child was touched. The kinds
 * differ in type, so `ManipulativeObject` finds, adds and destroys a handler by its type.
 */
#pragma once
#include "host/core/Event.h"
#include "host/pointers/PointerHandlers.h"
#include "host/pointers/Pointers.h"
#include "reading-kit/manipulatives/IManipulativeObject.h"

namespace Ombrel::Reading::Manipulatives {

// Base of the components that hold a manipulative's listeners, one kind for each event.
class InputEventHandler : public Host::Component {
 public:
  int ListenerCount() const { return _eventListeners.Count(); }
  void AddListener(const ManipulativeListener& callback) {
    if (callback) _eventListeners.Add(callback);
  }
  void RemoveListener(const ManipulativeListener& callback) { _eventListeners.Remove(callback); }
  void InvokeEvent() { _eventListeners.Raise(Owner()); }

 protected:
  InputEventHandler() = default;

 private:
  // A listener that is added twice counts once, so one removal takes it out and `ListenerCount`
  // can fall to 0.
  Host::UniqueEvent<Host::Ref<Host::SceneObject>> _eventListeners;
};

struct ClickEventHandler final : InputEventHandler, Host::IClickHandler {
  void OnClick(Host::Pointer& pointer) override {
    if (!Host::The<Host::Pointers>().IsSecondTap(pointer)) InvokeEvent();  // a second tap would take the choice back
  }
};

struct PointerDownEventHandler final : InputEventHandler, Host::IPointerDownHandler {
  void OnPointerDown(Host::Pointer&) override { InvokeEvent(); }
};

struct PointerUpEventHandler final : InputEventHandler, Host::IPointerUpHandler {
  void OnPointerUp(Host::Pointer&) override { InvokeEvent(); }
};

struct PointerEnterEventHandler final : InputEventHandler, Host::IPointerEnterHandler {
  void OnPointerEnter(Host::Pointer&) override { InvokeEvent(); }
};

struct PointerExitEventHandler final : InputEventHandler, Host::IPointerExitHandler {
  void OnPointerExit(Host::Pointer&) override { InvokeEvent(); }
};

}  // namespace Ombrel::Reading::Manipulatives
