#pragma once
#include "host/Host.h"
#include "host/pointers/PointerHandlers.h"

namespace Ombrel::WordLayouts {

// Passes on what pointers do to its object, unless it is blocked.
class ClickView final : public Host::Component,
                        public Host::IPointerDownHandler,
                        public Host::IPointerUpHandler,
                        public Host::IPointerEnterHandler,
                        public Host::IPointerExitHandler {
 public:
  using PointerEvent = Host::Event<Host::Ref<Host::Pointer>>;
  PointerEvent onPointerDownEvent, onPointerUpEvent, onPointerEnterEvent, onPointerExitEvent;

  void BlockInput(bool block) { _interactable = !block; }

  void OnPointerDown(Host::Pointer& pointer) override { Tell(onPointerDownEvent, pointer); }
  void OnPointerUp(Host::Pointer& pointer) override {
    if (!pointer.IsLost) Tell(onPointerUpEvent, pointer);
  }
  void OnPointerEnter(Host::Pointer& pointer) override { Tell(onPointerEnterEvent, pointer); }
  void OnPointerExit(Host::Pointer& pointer) override { Tell(onPointerExitEvent, pointer); }

 private:
  void Tell(const PointerEvent& event, Host::Pointer& pointer) const {
    if (_interactable) event.Raise(pointer);
  }

  bool _interactable = true;
};

}  // namespace Ombrel::WordLayouts
