/*
 * Reads and changes tiles through their models and views, for one tile or for a whole list. Lists
 * may hold null entries for empty slots, which the functions that walk a list drop first, while
 * those for a single tile need a real one. Carrying goes from a point on the screen to one on a
 * plane, and the check against a zone goes the other way, from the tile to the screen.
 */
#include "legacy/game-kit/elkonin-boxes/LetterTiles.h"

#include "legacy/game-kit/characters/SetupInfos.h"
#include "legacy/util/math/CameraVectorUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Elkonin {

void ElkoninTileModel::SetupModel(std::string tileValue, std::string soundId, bool hasElongatedPhoneme, int index,
                                  bool interactable, std::string analyticsTag) {
  // Five arguments pick the overload of TileModel, which the using declaration in the class keeps
  // visible.
  SetupModel(std::move(tileValue), std::move(soundId), index, interactable, std::move(analyticsTag));
  HasElongatedPhoneme = hasElongatedPhoneme;
}

std::string PhonemeOf(const LetterTile& tile) { return Replace(tile->Model()->SoundId, "/", ""); }

PhonemeSoundKeys PhonemeKeyOf(const LetterTile& tile) {
  // A plain TileModel cannot tell whether its sound can be drawn out, so this throws instead of
  // falling back to Normal.
  auto model = tile->Model().As<ElkoninTileModel>();
  if (!model) throw InvalidCastException(Format("The tile \"{0}\" has no ElkoninTileModel", ValueOf(tile)));
  return model->HasElongatedPhoneme ? PhonemeSoundKeys::Elongated : PhonemeSoundKeys::Normal;
}

LetterTiles WithoutGaps(LetterTiles tiles) {
  // The list is a copy, so the caller's slots keep their gaps.
  std::erase_if(tiles, [](auto& tile) { return !tile; });
  return tiles;
}

void SetInteractable(const LetterTiles& tiles, bool interactable) {
  for (auto& tile : WithoutGaps(tiles)) tile->Model()->Interactable = interactable;
}

void SetTilesLookAt(const LetterTiles& tiles, Ref<SceneObject> target) {
  for (auto& tile : WithoutGaps(tiles))
    if (RootOf(tile) != target) tile->LookAt(target);
}

void JumpTo(const LetterTile& tile, Vector3 position) {
  tile->JumpToPosition(position, TileJumpPower, TileJumpDuration);
}

void PlayNoJumpPhonemeAnimation(const LetterTile& tile, const std::string& phoneme, TileSetupInfo& info) {
  auto animator = tile->View()->TileAnimator;
  animator->SetFloat(info.SetupData()->BlendParam, info.PhonemeBlendData()->GetPhonemeBlendValue(phoneme));
  animator->SetTrigger("PhonemesNoJump");
}

void Carry(const LetterTile& tile, Ref<Camera> camera, Vector2 screenPoint, Vector3 planePoint,
           std::optional<float> lowestHeight) {
  auto root = RootOf(tile);
  auto hit = CameraVectorUtilities::GetScreenPointProjectionOnPlane(camera, screenPoint, {.Point = planePoint});
  auto shadow = tile->GetTileShadow();
  // Judged by the height before this move, as the root is only placed below.
  shadow->SetIsEnabled(root->Position().y >= shadow->View()->ShadowTransform()->Position().y);

  auto place = hit.value_or(root->Position()) - tile->View()->TileCenter->LocalPosition();
  // The limit holds for the root, not for the middle of the tile.
  if (lowestHeight) place.y = std::max(place.y, *lowestHeight);
  root->SetPosition(place);
}

bool IsSeenBefore(const LetterTile& tile, const Camera& camera, const Collider& zone) {
  // The test runs along the line of sight, so the tile need not touch the zone.
  auto ray = camera.RayThrough(Vector2(camera.WorldToScreen(tile->View()->TileCenter->Position())));
  return CameraVectorUtilities::IsIntersectingBounds(ray, zone.WorldBounds());
}

}  // namespace Ombrel::Keldra::Reading::Elkonin
