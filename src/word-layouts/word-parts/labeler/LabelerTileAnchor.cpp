/*
 * Ties one letter team to its tile and its plate, and judges the token lying there by comparing
 * its type with the team's. CreateTile stores the team, so it has to run before RightToken can
 * judge.
 */
#include "word-layouts/word-parts/labeler/LabelerTileAnchor.h"

namespace Ombrel::WordLayouts::Widgets::WordLabeler {
using namespace Host;

// Where the two looks lie in the picture of the plate.
constexpr Vector2 PlainOffset{1, 1}, HighlightOffset{0.505f, 1};

void LabelerTileAnchor::Describe(Description<LabelerTileAnchor>& d) {
  d.Bases<ITileAnchor>().Field("DropZoneRenderer", &LabelerTileAnchor::_dropZoneRenderer);
}

// The unnamed flag for audio on click is ignored; false is passed on whatever the caller gives.
Task<> LabelerTileAnchor::CreateTile(WordLayouts::LetterTeam letterTeam, TileMaterialColor tileMaterialColor, bool,
                                     float tileSizeMultiplier) {
  _letterTeam = std::move(letterTeam);
  WordLayouts::TileTextData text{.Text = _letterTeam.Letters};
  return CreateTile(text, tileMaterialColor, false, tileSizeMultiplier);
}

void LabelerTileAnchor::HighlightDropZone(bool highlight) {
  _dropZoneRenderer->OwnMaterial()->MainMap().Offset = highlight ? HighlightOffset : PlainOffset;
}

Ref<IDragItem> LabelerTileAnchor::PlacedItem() const {
  return _dropZone && _dropZone->IsFull() ? _dropZone->GetDragItems().front() : nullptr;
}

Ref<CVToken> LabelerTileAnchor::RightToken() const {
  // A vowel token on a consonant team gives null, just as an empty plate does. PlacedItem tells
  // the two apart.
  auto token = PlacedItem() ? PlacedItem()->Owner().Get<CVToken>() : nullptr;
  return token && token->Type == _letterTeam.Type ? token : nullptr;
}

Task<> LabelerTileAnchor::PlayAudioClip(TilesAnimationType tilesAnimationType, CancelToken token) {
  // Cancelling counts only before the start; the token is not handed to the animation.
  if (!HasAudio() || !InstancedTile() || token.IsCancelled()) return {};
  return InstancedTile()->PlayAnimation(tilesAnimationType);
}

void LabelerTileAnchor::OnPointerDown(Pointer&) {
  if (!_interactable) return;
  // Listeners hear of the press even when there is no tile to hop, and the hop is not waited for.
  TileClickedEvent.Raise(this);
  if (InstancedTile()) InstancedTile()->PlayAnimation(TilesAnimationType::Tapped).Forget();
}

}  // namespace Ombrel::WordLayouts::Widgets::WordLabeler
