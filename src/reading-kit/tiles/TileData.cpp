#include "reading-kit/tiles/TileData.h"

namespace Ombrel::Reading::TileService {

using namespace Host;

std::string TileHelpers::DetermineTileAddressableKey(TileSize size, bool isWide) {
  if (size < TileSize::TileOneLetter || size > TileSize::TileNineLetter) size = TileSize::TileNineLetter;
  if (isWide) return Format("Tile_Letter_{0}", static_cast<int>(size) + 1);
  if (size <= TileSize::TileTwoLetter) return "Tile_Size_1_Supports_2_Letters";
  if (size <= TileSize::TileFourLetter) return "Tile_Size_2_Supports_4_Letters";
  if (size == TileSize::TileFiveLetter) return "Tile_Size_3_Supports_5_Letters";
  return "Tile_Size_4_Supports_9_Letters";
}

}  // namespace Ombrel::Reading::TileService
