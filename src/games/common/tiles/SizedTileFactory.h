#pragma once
#include "legacy/game-kit/tiles/TileFactory.h"

namespace Ombrel::Games::Common {

enum class TileSize { Small, Medium, Large, Bonus };  // the index of its template

// Makes tiles of four sizes, or by their sound as any tile factory does. A game's own says how the former get their
// colour.
class SizedTileFactory : public Ombrel::Keldra::Reading::Tiles::TileFactory {
 public:
  static void Describe(Host::Description<SizedTileFactory>& d) { d.Bases<TileFactory>(); }

  using TileFactory::Create;

  Host::Ref<Host::SceneObject> Create(Host::Vector3 spawnPosition, TileSize tileSize,
                                      Host::Ref<Host::SceneObject> containerTransform) {
    return Create(spawnPosition, static_cast<Tile::Size>(tileSize), std::move(containerTransform));
  }

  template <std::derived_from<Tile> T>
  Host::Ref<T> Create(Host::Vector3 spawnPosition, TileSize tileSize, Host::Ref<Host::SceneObject> containerTransform,
                      const std::string& material) {
    auto tile = AddInjected<T>(Create(spawnPosition, tileSize, containerTransform));
    Prepare(*tile);
    Paint(*tile, tileSize, material);
    return tile;
  }

 protected:
  virtual void Paint(Tile& tile, TileSize, const std::string& material) { tile.SetMaterial(MaterialNamed(material)); }
};

}  // namespace Ombrel::Games::Common
