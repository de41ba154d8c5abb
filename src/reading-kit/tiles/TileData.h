#pragma once
#include <string>
#include <vector>

#include "reading-kit/phonemes/PhonemeType.h"
#include "reading-kit/pieces/Measures.h"

namespace Ombrel::Reading::TileService {

// clang-format off
enum class TileSize {
  TileOneLetter, TileTwoLetter, TileThreeLetter, TileFourLetter, TileFiveLetter,
  TileSixLetter, TileSevenLetter, TileEightLetter, TileNineLetter
};
// clang-format on

// `Random` asks the factory for a colour; `AnimalToken` is a look of its own.
enum class TileMaterialColor { Blue, Cyan, Green, Orange, Pink, Purple, Red, Yellow, Random, AnimalToken };

// No text, and one of more than nine letters, take the largest size.
namespace TileHelpers {
inline TileSize GetTileSizeBasedOnTextLength(int textLength) { return TileSize{Pieces::SizeForLength(textLength)}; }
inline TileSize GetLargestTileSizeForSet(const std::vector<std::string>& texts) {
  return TileSize{Pieces::SizeForLongest(texts)};
}
std::string DetermineTileAddressableKey(TileSize size, bool isWide);
}  // namespace TileHelpers

// What a tile is made from. The tile keeps the record and writes its changes into it.
struct TileData : Host::Object {
  explicit TileData(const std::string& text) : TileData(text, TileHelpers::GetLargestTileSizeForSet({text})) {}
  TileData(std::string text, TileService::TileSize tileSize) : Text(std::move(text)), TileSize(tileSize) {}

  std::string Text;
  const TileService::TileSize TileSize;
  TileService::TileMaterialColor TileMaterialColor = TileService::TileMaterialColor::Random;
  Phonemes::PhonemeType PhonemeType = Phonemes::PhonemeType::None;
  Host::Vector3 Scale{1};
};

}  // namespace Ombrel::Reading::TileService
