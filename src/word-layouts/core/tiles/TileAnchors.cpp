#include "word-layouts/core/tiles/TileAnchors.h"

namespace Ombrel::WordLayouts {
using namespace Host;
namespace CameraLayers = Templates::CameraLayers;

void DraggableTileAnchor::OnBeginDrag(Pointer&) {
  if (_interactable && !std::exchange(_isDragging, true)) PickUp().Forget();
}

void DraggableTileAnchor::OnPointerUp(Pointer&) {
  bool wasDragging = std::exchange(_isDragging, false);
  auto tile = InstancedTile();
  if (!tile) return;
  if (_interactable && wasDragging) PutDown().Forget();
  if (!_interactable && tile->CurrentAnimationType() == TilesAnimationType::Dragging) tile->ResetToIdle();
}

void DraggableTileAnchor::OnClick(Pointer&) {
  if (!_interactable || !InstancedTile()) return;
  TileClickedEvent.Raise(this);
  OnTapped();
}

Task<> DraggableTileAnchor::PickUp() {
  co_await _templatesAudioService->PlayAudio("SFXManipulativePickup");
  if (_isDragging && InstancedTile()) co_await OnPickedUp();
}

Task<> DraggableTileAnchor::PutDown() {
  _templatesAudioService->PlayAudio("SFXDrop").Forget();
  co_await InstancedTile()->PlayAnimation(TilesAnimationType::Dropped);
  if (InstancedTile()) co_await InstancedTile()->PlayAnimation(TilesAnimationType::Idle);
}

AnchorRules PhonemeTileAnchor::Rules() const {
  return {.Layer = CameraLayers::Activity2DOrthographic, .DestroysAtOnce = false, .SizesParent = true};
}

bool PhonemeTileAnchor::IsSilentETile() const {
  return InstancedTile() && InstancedTile()->Text().find('_') != std::string::npos;
}

void PhonemeTileAnchor::OnTapped() {
  if (_playAudioOnClick) PlayAudioClip(TilesAnimationType::Tapped).Forget();
}

AnchorRules WordTileAnchor::Rules() const { return {.Layer = CameraLayers::Drag2DOrthographic, .SizesParent = true}; }

}  // namespace Ombrel::WordLayouts
