#pragma once
#include "games/common/tiles/SizedTileFactory.h"
#include "games/word-house/Quillfinch.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline WordTile {

// Makes the game's tiles. The bonus card keeps its gold.
class QuillfinchTileFactory final : public SizedTileFactory {
  void Paint(Tile& tile, TileSize size, const std::string& material) override {
    if (size != TileSize::Bonus) SizedTileFactory::Paint(tile, size, material);
  }
};

using IQuillfinchTileFactory = QuillfinchTileFactory;

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline WordTile
