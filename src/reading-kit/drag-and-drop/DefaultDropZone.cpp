/*
 * Keeps at most one piece in a single reference; adding swaps it and hands back the previous
 * piece, or null.
 */
#include "reading-kit/drag-and-drop/DefaultDropZone.h"

namespace Ombrel::Reading::DragAndDrop {

using namespace Host;

Ref<IDragItem> DefaultDropZone::AddDragItem(Ref<IDragItem> item) {
  item->SetCurrentDropZone(this);
  return std::exchange(_currentDragItem, item);
}

void DefaultDropZone::RemoveDragItem(Ref<IDragItem> item) {
  // A piece that isn't held here is left alone, so its link to another zone survives.
  if (!item || item != _currentDragItem) return;
  item->SetCurrentDropZone(nullptr);
  _currentDragItem = nullptr;
}

std::vector<Ref<IDragItem>> DefaultDropZone::GetDragItems() const {
  if (!_currentDragItem) return {};
  return {_currentDragItem};
}

}  // namespace Ombrel::Reading::DragAndDrop
