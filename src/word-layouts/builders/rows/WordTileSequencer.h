#pragma once
#include "word-layouts/builders/rows/SpellingRow.h"

namespace Ombrel::WordLayouts::Builders {

// The word builder's row: a slot for each tile.
class WordTileSequencer final : public SpellingRow {
 public:
  Host::Task<> ReturnAll() override {
    if (ResponseSequence().empty()) co_return;
    for (auto& zone : std::vector(_dropZones)) {
      if (IsEmpty(*zone)) continue;
      co_await Animate(zone->TileAnchor(), TilesAnimationType::Idle);
      co_await Await(zone->ReturnTile(false, _tileTweenDuration));
    }
    Refresh();
  }

 private:
  Host::Task<> PlaceTiles(Texts correctSequence) override {
    for (auto& entry : correctSequence) {
      Zone zone = GetEmptyDropzone();
      Anchor tile = FreeTileFor(entry, zone);
      if (!tile) continue;
      co_await Await(zone->SetTile(tile, _tileTweenDuration, true));
      RefreshResponseSequence();
    }
    Refresh();
  }
};

}  // namespace Ombrel::WordLayouts::Builders
