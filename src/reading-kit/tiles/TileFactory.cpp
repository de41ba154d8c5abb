/*
 * Loads the template for a tile's size, copies it under the parent and hands the record to the
 * copy.
 */
#include "reading-kit/tiles/TileFactory.h"

namespace Ombrel::Reading::TileService {

using namespace Host;

Task<Ref<ITile>> TileFactory::CreateTheTile(Shared<TileData> tileData, Ref<SceneObject> parent, bool useWideTiles) {
  auto key = TileHelpers::DetermineTileAddressableKey(tileData->TileSize, useWideTiles);
  auto objectTemplate = co_await DownloadObjectTemplate(key);
  auto tile = objectTemplate ? CopyUnder(parent, *objectTemplate)->GetBelow<ITile>() : nullptr;
  // Covers both a template that did not load and one that holds no tile.
  if (!tile) throw TileServiceInvalidTileSizeAddressableKeyException(key);

  // Drawn after the check, so a failed load uses up no colour, and before Init, which needs a real
  // one.
  if (tileData->TileMaterialColor == TileMaterialColor::Random)
    tileData->TileMaterialColor = _colorPicker.ResolveRandomColor();
  tile->Init(tileData);
  co_return tile;
}

}  // namespace Ombrel::Reading::TileService
