/*
 * Turns the notices an object gets about its parent, its canvas and its own rectangle into public
 * events, so that code outside the object can subscribe to them. Each handler raises one event
 * with this adapter as the sender and empty arguments, so a listener learns that something changed
 * but not what the new state is.
 */
#pragma once
#include "host/scene/ParentListener.h"
#include "host/ui/CanvasListener.h"
#include "host/ui/RectComponent.h"
#include "legacy/framework/EventArgs.h"

namespace Ombrel::UIServices::V1 {
namespace Components {

// Lets others hear what becomes of its rectangle.
class UIElementEventAdapter final : public Host::RectComponent,
                                    public Host::IParentListener,
                                    public Host::ICanvasListener {
 public:
  using Event = Host::Event<Host::Ref<UIElementEventAdapter>, EventArgs>;

  Event BeforeTransformParentChanged, CanvasGroupChanged, CanvasHierarchyChanged, RectTransformDimensionsChange,
      TransformParentChanged;

 private:
  // Resizing is heard through an event of the rectangle, while the other notices come as
  // overrides, so it needs this subscription.
  void OnCreated() override { Rectangle().Resized.Add({this, &UIElementEventAdapter::OnResized}); }

  void OnParentChanging() override { BeforeTransformParentChanged.Raise(this, {}); }
  void OnCanvasGroupChanged() override { CanvasGroupChanged.Raise(this, {}); }
  void OnCanvasChanged() override { CanvasHierarchyChanged.Raise(this, {}); }
  void OnResized() { RectTransformDimensionsChange.Raise(this, {}); }
  void OnParentChanged(Host::Keep) override { TransformParentChanged.Raise(this, {}); }
};

}  // namespace Components

namespace Interfaces::Components {
using IUIElementEventAdapter = V1::Components::UIElementEventAdapter;
}

}  // namespace Ombrel::UIServices::V1
