/*
 * Keeps track of the one tile in a slot and resets its shown text when it leaves.
 */
#include "word-layouts/completers/tiles/WCTileDropzone.h"

#include "word-layouts/core/letters/StringExtensions.h"

namespace Ombrel::WordLayouts::TileComponents::WordCompleter {

using namespace Host;

Ref<WCTileAnchor> WCTileDropzone::TileAnchor() const {
  return _currentDragItem ? _currentDragItem->Owner().Get<WCTileAnchor>() : nullptr;
}

void WCTileDropzone::MoveToDropzone(Ref<IDragItem> item) {
  AddDragItem(item);
  item->ParentTo(Owner());
  item->Owner().SetLocalPosition(Vector3(0));
}

void WCTileDropzone::RemoveDragItem(Ref<IDragItem> item) {
  // An item that is not the current one is ignored, so removing a tile already replaced does not
  // empty the slot.
  if (!item || item != _currentDragItem) return;
  if (auto anchor = TileAnchor(); anchor && anchor->InstancedTile()) {
    auto tile = anchor->InstancedTile();
    // Done before the base call, while _currentDragItem still leads to the tile.
    tile->SetText(ToLower(StringExtensions::RemoveSpecialCharacters(tile->Text())));
  }
  DefaultDropZone::RemoveDragItem(item);
}

}  // namespace Ombrel::WordLayouts::TileComponents::WordCompleter
