/*
 * Turns a tile size and the choice of font into the key of the template to load.
 */
#include "reading-kit/tiles/TileData.h"

#include <array>

#include "reading-kit/tiles/TileSizeAddressableKeys.h"

namespace Ombrel::Reading::TileService {

std::string TileHelpers::DetermineTileAddressableKey(TileSize size, bool isWide) {
  using namespace TileSizeAddressableKeys;
  // The enum value is the index, so both tables must keep the order of TileSize and get a row for
  // each new size.
  static constexpr std::array standard{TileOneLetter, TileTwoLetter,   TileThreeLetter, TileFourLetter, TileFiveLetter,
                                       TileSixLetter, TileSevenLetter, TileEightLetter, TileNineLetter};
  static constexpr std::array wide{TileOneLetterWide,   TileTwoLetterWide,   TileThreeLetterWide,
                                   TileFourLetterWide,  TileFiveLetterWide,  TileSixLetterWide,
                                   TileSevenLetterWide, TileEightLetterWide, TileNineLetterWide};

  // A number cast to TileSize may lie outside the enum; it takes the last row instead of reading
  // past the table, so TileSize{12} with wide tiles gives "Tile_Letter_9".
  if (size < TileSize::TileOneLetter || size > TileSize::TileNineLetter) size = TileSize::TileNineLetter;
  int row = static_cast<int>(size);
  return isWide ? wide[row] : standard[row];
}

}  // namespace Ombrel::Reading::TileService
