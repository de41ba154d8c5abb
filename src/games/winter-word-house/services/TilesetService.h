/*
 * Holds the season in use and gives the name of the bird house template for it. Init sets Winter;
 * until it has run, the season is Spring, so it must come before GetAssetName for the winter house
 * to be chosen.
 */
#pragma once
#include "games/winter-word-house/Pieces.h"
#include "games/winter-word-house/data/QuillfinchConstants.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// The season of the bird house.
class TilesetService final : public Host::Object {
 public:
  void Init() {
    ActiveTileset = TilesetEnum::Winter;
    Host::Log::Warning("Method for determining which tileset to use does not exist.  Using {0} for now!",
                       Host::NameOf(ActiveTileset));
  }

  std::string GetAssetName() const {
    if (ActiveTileset == TilesetEnum::Winter) return QuillfinchConstants::QuillfinchBirdHouseObjectTemplateWinter;
    // Spring passes without an error, as its template is also the fallback.
    if (ActiveTileset != TilesetEnum::Spring)
      Host::Log::Error("Tileset Value missing! Defaulting to Spring. ({0})", Host::NameOf(ActiveTileset));
    return QuillfinchConstants::QuillfinchBirdHouseObjectTemplate;
  }

  TilesetEnum ActiveTileset = TilesetEnum::Spring;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
