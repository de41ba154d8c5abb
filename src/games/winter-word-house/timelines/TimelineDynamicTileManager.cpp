/*
 * Keeps one blank tile for each key, so that repeated lookups of a timeline, for its place and for
 * its animator, reach the same tile.
 */
#include "games/winter-word-house/timelines/TimelineDynamicTileManager.h"

#include "games/winter-word-house/world/QuillfinchWorld.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

void TimelineDynamicTileManager::Describe(Description<TimelineDynamicTileManager>& d) {
  d.Mark(Injects<&TimelineDynamicTileManager::_tileFactory, &TimelineDynamicTileManager::_worldController>());
}

LetterTile TimelineDynamicTileManager::GetTileForKey(const std::string& key) {
  if (auto known = _dynamicTiles.find(key); known != _dynamicTiles.end()) return known->second;

  auto tile = _tileFactory->Create(Vector3(0), static_cast<int>(TileSize::Small), Make<TileModel>(),
                                   _worldController->View()->WordTileSpawnLocation, /*assignMaterial=*/true, "blue");
  tile->View()->Text->SetText("");
  return _dynamicTiles[key] = tile;
}

void TimelineDynamicTileManager::ClearDynamicTiles() {
  // The map is emptied before the first tile is destroyed, so it holds no destroyed tile, and the
  // next request for a key makes a new one.
  for (auto& [key, tile] : std::exchange(_dynamicTiles, {})) tile->Destroy();
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
