#pragma once
#include "host/core/Event.h"
#include "host/pointers/Pointers.h"

namespace Ombrel {
namespace Keldra::Reading::Ui::Draggables {

// One pointer event of a draggable. An object hands the same one on each time: copy what you keep.
struct DraggableEventArgs final : Host::Object {
  enum class EventType { Begin, Down, Drag, End, Up, Enter, Exit };

  EventType DragType = EventType::Begin;
  Host::Vector2 DragDelta{0};  // pixels in this frame; 0 along a frozen axis
  Host::Vector2 DragPosition{0};
  Host::Shared<Host::Pointer> PointerData;  // live: it follows the finger

  // The touch was taken away, not lifted: what it held is dropped nowhere, and it was no tap.
  bool IsLost() const { return PointerData && PointerData->IsLost; }
  // Otherwise what the finger held belongs where it was. A nudge takes nothing out of its slot.
  bool IsDrop(bool isFromSlot) const {
    return !IsLost() && !(isFromSlot && PointerData && Host::Pointers::IsNudge(*PointerData));
  }
};

using DraggableEvent = Host::Event<Host::Ref<Host::Object>, Host::Shared<DraggableEventArgs>>;
using DraggableEventHandler = DraggableEvent::Handler;

}  // namespace Keldra::Reading::Ui::Draggables

using Keldra::Reading::Ui::Draggables::DraggableEventArgs;

}  // namespace Ombrel
