#pragma once
#include <array>

#include "reading-kit/tiles/TileData.h"

namespace Ombrel::WordLayouts {

using Reading::TileService::TileSize;

// The room that a tile takes in a layout, at the multiplier 1.
namespace TileSizing {

using Widths = std::array<float, 9>;  // for one to nine letters
inline constexpr Widths UsualWidths{3, 3, 4, 4, 6, 7, 7, 7, 7};
inline constexpr float Height = 4.75f;

inline Host::Vector2 UnscaledTileRectSize(TileSize tileSize, const Widths& widths = UsualWidths) {
  auto index = static_cast<std::size_t>(tileSize);
  return index < widths.size() ? Host::Vector2(widths[index], Height) : Host::Vector2(0);
}

}  // namespace TileSizing
}  // namespace Ombrel::WordLayouts
