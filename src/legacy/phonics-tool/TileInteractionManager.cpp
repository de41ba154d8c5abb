/*
 * Turns the touch events of letter tiles into sounds, carrying and changes to the tray. Setup has
 * to run first, as it makes the TileHandling that the event methods use. A drag comes in through
 * OnDragged, which hands press and release straight to that handling, and start, movement and end
 * to Lift, Move and Drop. The box controller, reached through the tool, places a dropped tile or
 * removes it.
 */
#include "legacy/phonics-tool/TileInteractionManager.h"

#include "legacy/phonics-tool/PhonicsAssessmentTool.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::PhonicsAssessment {

void TileInteractionManager::Describe(Description<TileInteractionManager>& d) {
  d.Mark(Injects<&TileInteractionManager::_routineService>());
}

void TileInteractionManager::Setup(PhonicsAssessmentTool& tool, Shared<TileSetupInfo> tileSetupInfo) {
  _tool = tool;
  _tileSetupInfo = std::move(tileSetupInfo);
  TileHandling::NoJumpAnimation noJump{this, &TileInteractionManager::PlayNoJumpTilePhonemeAnimation};
  _handling = Make<TileHandling>(_routineService, tool.AudioManager(), noJump);
}

void TileInteractionManager::OnTileButtonDown(LetterTile tile, Shared<ClickableEventArgs>) {
  if (tile->Model()->Interactable) _handling->PlayTilePhonemeSequence(tile, /*hasJump=*/true);
}

void TileInteractionManager::OnDragged(LetterTile tile, Shared<DraggableEventArgs> drag) {
  using enum DraggableEventArgs::EventType;
  // clang-format off
  switch (drag->DragType) {
    case Down: _handling->Press(tile, drag->DragPosition); break;
    case Begin: Lift(tile); break;
    case Drag: Move(tile, drag->DragPosition); break;
    case Up: _handling->Release(tile); break;
    case End: Drop(tile, *drag); break;
    case Enter: case Exit: break;
  }
  // clang-format on
}

void TileInteractionManager::Lift(const LetterTile& tile) {
  _handling->Lift(tile);
  // The handling may not have taken the tile up, and the others turn to it only if it is really
  // carried.
  if (_handling->IsCarried(tile)) SetTilesLookAt(_tool->ElkoninBoxController()->AllTiles(), RootOf(tile));
}

void TileInteractionManager::Move(const LetterTile& tile, Vector2 screenPoint) {
  if (!tile->Model()->Interactable || !_handling->IsCarried(tile)) return;
  auto plane = _tool->ElkoninBoxController()->View()->DraggableTilesRootParent->Position();
  Carry(tile, _tool->GameCamera(), screenPoint, plane);
}

void TileInteractionManager::Drop(const LetterTile& tile, const DraggableEventArgs& drag) {
  auto boxes = _tool->ElkoninBoxController();
  bool wasCarried = _handling->Drop(tile), isInteractable = tile->Model()->Interactable;
  SetTilesLookAt(boxes->AllTiles(), nullptr);

  // A lost drag never counts as a drop into the tray. A tile that was in the tray is then taken
  // out, interactable or not; another jumps back to its anchor, but only if it was carried.
  if (!drag.IsLost() && boxes->TileWithinTrayDropZone(tile)) {
    if (isInteractable) boxes->PlaceTile(tile);
  } else if (boxes->IsTileInTray(tile)) {
    boxes->RemoveTile(tile);
  } else if (isInteractable && wasCarried) {
    JumpTo(tile, boxes->AnchorOf(tile)->Position());
  }
}

void TileInteractionManager::PlayNoJumpTilePhonemeAnimation(LetterTile tile, std::string phoneme) {
  PlayNoJumpPhonemeAnimation(tile, phoneme, *_tileSetupInfo);
}

}  // namespace Ombrel::Keldra::Reading::PhonicsAssessment
