#pragma once
#include "reading-kit/drag-and-drop/DefaultDropZone.h"
#include "word-layouts/sound-boxes/voxlings/VoxlingAnchors.h"

namespace Ombrel::WordLayouts {

// One sound box.
class ElkoninDropZone final : public Reading::DragAndDrop::DefaultDropZone {
 public:
  using Item = Host::Ref<IDragItem>;

  Host::Ref<ElkoninVoxlingAnchor> CurrentVoxlingAnchor() const {
    return _currentDragItem ? _currentDragItem->Owner().Get<ElkoninVoxlingAnchor>() : nullptr;
  }

  // Both are told while the box holds the item. A removal is told even of one that it does not hold.
  void RegisterOnAdd(Host::Callback<Item> listener) { _onAdd.Add(std::move(listener)); }
  void RegisterOnRemove(Host::Callback<Item> listener) { _onRemove.Add(std::move(listener)); }

  Item AddDragItem(Item item) override {
    Item previous = DefaultDropZone::AddDragItem(item);
    _onAdd.Raise(item);
    return previous;
  }

  void RemoveDragItem(Item item) override {
    if (item) _onRemove.Raise(item);
    DefaultDropZone::RemoveDragItem(item);
  }

 private:
  Host::Event<Item> _onAdd, _onRemove;
};

}  // namespace Ombrel::WordLayouts
