#pragma once
#include "reading-kit/drag-and-drop/DefaultDropZone.h"

namespace Ombrel::WordLayouts {

// The usual zone for one piece, which also tells when a piece has come or gone.
class ExtendedDropzone final : public Reading::DragAndDrop::DefaultDropZone {
 public:
  using Item = Host::Ref<Reading::DragAndDrop::IDragItem>;

  Host::Event<Host::Ref<Reading::DragAndDrop::IDropZone>, Item> DragItemAddedEvent, DragItemRemovedEvent;

  Item AddDragItem(Item item) override {
    Item previous = DefaultDropZone::AddDragItem(item);
    DragItemAddedEvent.Raise(this, item);
    return previous;
  }

  void RemoveDragItem(Item item) override {
    if (!item || item != _currentDragItem) return;
    DefaultDropZone::RemoveDragItem(item);
    DragItemRemovedEvent.Raise(this, item);
  }
};

}  // namespace Ombrel::WordLayouts
