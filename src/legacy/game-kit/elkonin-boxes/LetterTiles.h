#pragma once
#include <optional>
#include <vector>

#include "host/cameras/Camera.h"
#include "legacy/game-kit/elkonin-boxes/ElkoninData.h"
#include "legacy/game-kit/tiles/TileController.h"

namespace Ombrel::Keldra::Reading::Characters {
class TileSetupInfo;
}

// What is done with the tiles in and around a tray.
namespace Ombrel::Keldra::Reading::Elkonin {

// The model of a tile whose sound may be drawn out.
class ElkoninTileModel : public TileModel {
 public:
  using TileModel::SetupModel;
  void SetupModel(std::string tileValue, std::string soundId, bool hasElongatedPhoneme, int index, bool interactable,
                  std::string analyticsTag);

  bool HasElongatedPhoneme = false;
};

using LetterTile = Host::Shared<ITileController>;
using LetterTiles = std::vector<LetterTile>;

inline Host::Ref<Host::SceneObject> RootOf(const LetterTile& tile) { return tile->View()->RootObject; }
inline const std::string& ValueOf(const LetterTile& tile) { return tile->Model()->TileValue; }
inline float WidthOf(const LetterTile& tile) { return tile->View()->Collider->Size().x; }
inline TileSize SizeOf(const LetterTile& tile) { return static_cast<TileSize>(tile->Model()->TileSize()); }
std::string PhonemeOf(const LetterTile& tile);          // its sound id without slashes
PhonemeSoundKeys PhonemeKeyOf(const LetterTile& tile);  // the elongated one, if its model has that

LetterTiles WithoutGaps(LetterTiles tiles);
void SetInteractable(const LetterTiles& tiles, bool interactable);
void SetTilesLookAt(const LetterTiles& tiles, Host::Ref<Host::SceneObject> target);  // none stops them

void JumpTo(const LetterTile& tile, Host::Vector3 position);
void PlayNoJumpPhonemeAnimation(const LetterTile& tile, const std::string& phoneme, Characters::TileSetupInfo& info);

// Puts the tile's middle under the finger, on the upright plane through that point.
void Carry(const LetterTile& tile, Host::Ref<Host::Camera> camera, Host::Vector2 screenPoint, Host::Vector3 planePoint,
           std::optional<float> lowestHeight = {});
bool IsSeenBefore(const LetterTile& tile, const Host::Camera& camera, const Host::Collider& zone);

}  // namespace Ombrel::Keldra::Reading::Elkonin
