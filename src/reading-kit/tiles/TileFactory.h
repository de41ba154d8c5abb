#pragma once
#include "reading-kit/pieces/ExhaustivePicker.h"
#include "reading-kit/pieces/PieceFactory.h"
#include "reading-kit/tiles/Tile.h"

namespace Ombrel::Reading::TileService {

// The eight colours of the palette.
using ExhaustiveRandomColorPicker =
    Pieces::ExhaustiveColorPicker<TileMaterialColor, TileMaterialColor::Random, TileMaterialColor::AnimalToken>;

// Makes an activity's tiles. A random colour is drawn when the template has loaded, and written into the data.
class TileFactory final : public Pieces::PieceFactory {
 public:
  using PieceFactory::PieceFactory;

  // Four widths serve the nine sizes; with the large font, each size has its own.
  Host::Task<Host::Ref<ITile>> CreateTile(Host::Shared<TileData> tileData, Host::Ref<Host::SceneObject> parent) {
    return CreateTheTile(tileData, parent, false);
  }
  Host::Task<Host::Ref<ITile>> CreateLargeFontTile(Host::Shared<TileData> tileData,
                                                   Host::Ref<Host::SceneObject> parent) {
    return CreateTheTile(tileData, parent, true);
  }
  void ResetRandomlyExhaustiveColorList() { _colorPicker.ResetRandomlyExhaustiveColorList(); }

 private:
  Host::Task<Host::Ref<ITile>> CreateTheTile(Host::Shared<TileData> tileData, Host::Ref<Host::SceneObject> parent,
                                             bool useWideTiles);

  ExhaustiveRandomColorPicker _colorPicker;
};

using ITileFactory = TileFactory;

}  // namespace Ombrel::Reading::TileService
