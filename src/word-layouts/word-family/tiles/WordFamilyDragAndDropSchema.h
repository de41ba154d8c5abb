#pragma once

#include "reading-kit/drag-and-drop/DragAndDropRaycastSchema.h"
#include "word-layouts/word-family/tiles/WordFamilyTiles.h"

namespace Ombrel::WordLayouts::Widgets::WordFamily {

using WordFamilyRaycastSchemaConfiguration = Reading::DragAndDrop::RaycastSchemaConfiguration;

namespace Tile {

// The standard rules of dragging. An onset looks dragged only from its second step on, so that a touch which has
// slipped a little leaves it calm.
class WordFamilyDragAndDropSchema final : public Reading::DragAndDrop::DragAndDropRaycastSchema {
 public:
  using Item = Host::Ref<Reading::DragAndDrop::IDragItem>;

  void OnDragItemDragBegin(Item item, Host::Pointer& pointer) override {
    _dragCount = 0;
    DragAndDropRaycastSchema::OnDragItemDragBegin(item, pointer);
  }

  void OnDragItemDrag(Item item, Host::Pointer& pointer) override {
    if (_dragCount < MostSteps && ++_dragCount == RealDrag) OnsetOf(item)->PlayDraggedAnimation().Forget();
    DragAndDropRaycastSchema::OnDragItemDrag(item, pointer);
  }

  void OnDragItemDragEnd(Item item, Host::Pointer& pointer) override {
    Host::Log::Info("drag count  =  {0}", _dragCount);
    if (std::exchange(_dragCount, 0) >= RealDrag) OnsetOf(item)->PlayDroppedAnimation().Forget();
    DragAndDropRaycastSchema::OnDragItemDragEnd(item, pointer);
  }

 private:
  static constexpr int RealDrag = 2, MostSteps = 5;
  static Host::Ref<WordFamilyTileInfo> OnsetOf(const Item& item) { return item.As<WordFamilyDragTile>()->TileInfo(); }

  int _dragCount = 0;
};

}  // namespace Tile
}  // namespace Ombrel::WordLayouts::Widgets::WordFamily
