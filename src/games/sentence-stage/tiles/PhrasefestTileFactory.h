#pragma once
#include "games/common/tiles/SizedTileFactory.h"
#include "games/sentence-stage/Phrasefest.h"
#include "host/looks/Renderer.h"
#include "legacy/util/scene/TransformUtilities.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline WordTile {

// Makes the word tiles. The colour goes on the front and the back of the body, and on nothing else.
class PhrasefestTileFactory final : public SizedTileFactory {
  void Paint(Tile& tile, TileSize, const std::string& material) override {
    auto body = TransformUtilities::GetChild(tile.Owner(), tile.Data->SkinnedMeshParentPath)->Child(0);
    body->Get<Host::Renderer>()->SetMaterials(Host::Renderer::Materials(2, MaterialNamed(material)));
  }
};

using IPhrasefestTileFactory = PhrasefestTileFactory;

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline WordTile
