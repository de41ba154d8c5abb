/*
 * Creates the tile for a word part and lets it speak, on request or when pressed. The sound and
 * its animation start together, and a press does not wait for either.
 */
#include "word-layouts/completers/tiles/WCTileAnchor.h"

namespace Ombrel::WordLayouts::TileComponents::WordCompleter {

using namespace Host;

AnchorRules WCTileAnchor::Rules() const {
  return {.Layer = Templates::CameraLayers::Activity2DOrthographic, .Widths = Widths};
}

Task<> WCTileAnchor::CreateTile(WordLayouts::TileTextData tileTextData, TileSize tileSize, bool playAudioOnClick,
                                float tileSizeMultiplier, TileMaterialColor tileMaterialColor) {
  _playAudioOnClick = playAudioOnClick;
  auto tileData = Make<Reading::TileService::TileData>(tileTextData.Text, tileSize);
  // Fixed for every tile; the multiplier goes to Place instead.
  tileData->Scale = Vector3(DefaultTileSize);
  tileData->TileMaterialColor = tileMaterialColor;
  tileData->PhonemeType = tileTextData.EffectivePhoneme();
  // The text data is moved away here, so the text and the phoneme have to be read from it before.
  return Place(std::move(tileTextData), tileData, tileSizeMultiplier);
}

Task<> WCTileAnchor::PlayAudioClip(CancelToken token) {
  // Without a sound the task is already finished, so a caller can await it all the same.
  if (!HasAudio()) return {};
  Animate(TilesAnimationType::SayWord);
  return SayAudio(std::move(token));
}

void WCTileAnchor::Animate(TilesAnimationType type) {
  if (auto tile = InstancedTile()) tile->PlayAnimation(type).Forget();
}

void WCTileAnchor::OnPointerDown(Pointer&) {
  if (_playAudioOnClick) PlayAudioClip().Forget();
}

}  // namespace Ombrel::WordLayouts::TileComponents::WordCompleter
