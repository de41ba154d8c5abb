#pragma once

#include "reading-kit/drag-and-drop/DefaultDropZone.h"
#include "word-layouts/completers/tiles/WCTileAnchor.h"

namespace Ombrel::WordLayouts::TileComponents::WordCompleter {

// The slot for one part of a word. A second tile takes the place of the first.
class WCTileDropzone final : public Reading::DragAndDrop::DefaultDropZone {
 public:
  Host::Ref<WCTileAnchor> TileAnchor() const;  // none while it is empty

  // At once, and without an input change. A tile that was there is left lying.
  void MoveToDropzone(Host::Ref<IDragItem> item);

  // From then on the tile shows its text in small letters and without punctuation.
  void RemoveDragItem(Host::Ref<IDragItem> item) override;
};

}  // namespace Ombrel::WordLayouts::TileComponents::WordCompleter
