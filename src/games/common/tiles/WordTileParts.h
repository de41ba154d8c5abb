/*
 * Holds the rig paths, shadow sizes and small helpers that act on a tile's owner object and its
 * shadow.
 */
#pragma once
#include "host/scene/SceneObject.h"
#include "legacy/game-kit/tiles/Tile.h"

// What the games' word tiles do alike with the shared rig.
namespace Ombrel::Games::Common {

inline const std::string TileBodyPath = "Tile_Rig/grp_master/ctrl_master/grp_root/ctrl_root/drty_body/ctrl_body";
inline const std::string TileFacePath = TileBodyPath + "/drty_face/ctrl_face";

constexpr Host::Vector3 MediumShadowSize{1.5f, 1, 1.2f}, LargeShadowSize{2, 1, 1.3f};

inline void SetShadowSize(const Tile& tile, Host::Vector3 size) {
  // The tile must have its shadow by now, with a ShadowMesh in it.
  tile.Shadow->View()->ShadowTransform()->Find("ShadowMesh")->SetLocalScale(size);
}

inline void ToggleFrontLayer(const Tile& tile, bool renderInFront) {
  // Both layer names must be known to the host, as there is no fallback.
  tile.Owner().SetLayerOfTree(Host::Layer::Named(renderInFront ? "GeneralUserLayer2" : "GeneralUserLayer1").value());
}

inline void DestroyWithShadow(const Tile& tile) {
  // The shadow is reached through the tile, so it goes first. A tile without one is destroyed
  // alone.
  if (auto shadow = tile.Shadow ? tile.Shadow->View()->ShadowTransform() : nullptr) shadow->Destroy();
  tile.Owner().Destroy();
}

}  // namespace Ombrel::Games::Common
