#pragma once
#include "legacy/game-kit/characters/CharacterFactory.h"
#include "legacy/game-kit/tiles/Tile.h"
#include "legacy/game-kit/tiles/TileController.h"

namespace Ombrel {
namespace Keldra::Reading::Tiles {

// Makes letter tiles. A colour that the set-up lacks gives a random one.
class TileFactory : public Characters::CharacterFactory {
 public:
  static void Describe(Host::Description<TileFactory>& d) { d.Bases<CharacterFactory>(); }

  using CharacterFactory::Setup;
  void Setup(Host::Shared<TileSetupInfo> setupInfo) { _tileSetupInfo = std::move(setupInfo); }

  // The bare rig, of a size or as large as the letters of a sound need.
  Host::Ref<Host::SceneObject> Create(Host::Vector3 spawnPosition, Tile::Size tileSize,
                                      Host::Ref<Host::SceneObject> containerTransform);
  Host::Ref<Host::SceneObject> Create(Host::Vector3 spawnPosition, const std::string& phoneme,
                                      Host::Ref<Host::SceneObject> containerTransform);

  // Either, with a working `Tile` of class T.
  template <std::derived_from<Tile> T>
  Host::Ref<T> Create(Host::Vector3 spawnPosition, const auto& sizeOrPhoneme,
                      Host::Ref<Host::SceneObject> containerTransform, const std::string& material) {
    auto tile = AddInjected<T>(Create(spawnPosition, sizeOrPhoneme, containerTransform));
    Prepare(*tile);
    tile->SetMaterial(MaterialNamed(material));
    return tile;
  }

  // A controller, from the `TileSetupInfo` only. Its tile stands at the container's origin.
  Host::Shared<TileController> Create(Host::Vector3 spawnPosition, int tileSize, Host::Shared<TileModel> model,
                                      Host::Ref<Host::SceneObject> containerTransform, bool assignMaterial,
                                      const std::string& material);

 protected:
  void Prepare(Tile& tile);  // all but its colour
  Host::Shared<Host::Material> MaterialNamed(const std::string& name) const;

 private:
  const Characters::SetupInfo& Info() const;
  Tile::Size SizeFor(const std::string& phoneme) const;

  Host::Shared<TileSetupInfo> _tileSetupInfo;
};

using ITileFactory = TileFactory;

}  // namespace Keldra::Reading::Tiles

using Keldra::Reading::Tiles::ITileFactory;

}  // namespace Ombrel
