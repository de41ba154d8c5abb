/*
 * Makes the tiles of a word round and answers every touch on them. A draggable tile's index ties
 * it to its home in _draggableTileParents, and it goes back there whenever it leaves the tray or
 * is dropped outside it. Drag events all arrive at OnDragged, and _tileHandling carries the state
 * of a press from one to the next. OnDragEnd then decides where the tile belongs. Touching a
 * movable tile holds the idle timer, and letting go releases it.
 */
#include "games/winter-word-house/rounds/RoundServices.h"
#include "games/winter-word-house/rounds/WordRound.h"
#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// Making them

void WordRound::SetupTiles(ElkoninBoxTrayMode mode, const AnchorList& homes) {
  _draggableTileParents = homes.All();
  // A copy, because the shuffle works in place and the round's data must keep its order.
  auto choices = Data().Choices;
  CollectionUtilities::Shuffle(choices);
  int count = static_cast<int>(choices.size());
  // Stops at whichever runs out first, so homes.At(i) stays in range when there are more choices
  // than homes.
  for (int i = 0; i < std::min(count, homes.Count()); ++i) {
    auto tile = CreateTile(choices[i], homes.At(i));
    tile->Setup(choices[i].Letter, choices[i].Phoneme, i, /*interactable=*/false, Format(Tags::AnswerTileX, i),
                {this, &WordRound::OnDragged});
    if (Data().Action == GameplayActionType::read) _tileAssetManager->UseWordFontSize(tile);
    _draggableTiles.push_back(tile);
  }

  LetterTiles tray;
  for (auto& given : Data().Tray) {
    int slot = static_cast<int>(tray.size());
    // An empty box keeps its place as a null entry, so a tile's slot equals its box: with the
    // first and third of three boxes given, the slots are 0 and 2.
    tray.push_back(given ? CreateTile(*given, _elkoninBoxController->View()->TileParent) : nullptr);
    if (!given) continue;
    // The tags go on from the number of choices so that none is used twice: after four choices,
    // numbered 0 to 3, the first given tile is 4. Given tiles get a tap action but no drag action.
    tray.back()->Setup(given->Letter, given->Phoneme, slot, /*interactable=*/false, Format(Tags::AnswerTileX, count++),
                       /*dragAction=*/{}, /*buttonClickAction=*/{}, {this, &WordRound::OnTileButtonDown});
  }
  _elkoninBoxController->SetupElkoninBoxRound(mode, tray, {this, &WordRound::OnTileRemoved});
}

// It waits out of sight for the timeline that brings it in.
LetterTile WordRound::CreateTile(const QuillfinchTileData& data, Ref<SceneObject> parent) {
  auto tile = _tileAssetManager->CreateTile(data, parent);
  RootOf(tile)->SetPosition(_elkoninBoxController->View()->DiscardedTileParent->Position());
  return tile;
}

// A draggable tile that lies in the tray is in both lists but is returned once, and empty boxes
// are dropped, so callers can use each entry without a null check.
LetterTiles WordRound::AllTiles() const {
  auto tiles = _draggableTiles;
  for (auto& tile : _elkoninBoxController->GetAllTilesInTray())
    if (std::ranges::count(tiles, tile) == 0) tiles.push_back(tile);
  return WithoutGaps(tiles);
}

// Meant for draggable tiles, whose index is that of their home. A given tile's index is its box
// instead.
Vector3 WordRound::HomeOf(const LetterTile& tile) const {
  return _draggableTileParents.at(tile->Model()->Index())->Position();
}

// Low enough to leave the letter in view.
Vector3 WordRound::HandOn(Vector3 tilePosition) const { return tilePosition + Vector3(0.006f, 0.003f, 0); }

void WordRound::OnTileRemoved(LetterTile tile) {
  JumpTo(tile, HomeOf(tile));
  RootOf(tile)->SetParent(_draggableTileParents.at(tile->Model()->Index()));
}

// Touching them

void WordRound::OnTileButtonDown(LetterTile tile, Shared<ClickableEventArgs> args) {
  auto model = tile->Model();
  // Taps are reported even when the tile can't be used just then; only the sound and the break in
  // the reminder depend on that.
  _learningAnalyticsReporter->Tap(args->PointerData->Position, model->AnalyticsTag, model->Interactable, ValueOf(tile));
  if (!model->Interactable) return;
  InterruptInactivity();
  _tileHandling->PlayTilePhonemeSequence(tile, /*hasJump=*/true);
}

void WordRound::OnDragged(LetterTile tile, Shared<DraggableEventArgs> args) {
  if (IsDestroyed()) return;  // the tile may live on in the tree
  using enum DraggableEventArgs::EventType;
  // clang-format off
  switch (args->DragType) {
    case Down: return OnDragDown(tile, *args);
    case Begin: return OnDragBegin(tile, *args);
    case Drag: return CalculateFreeDrag(tile, *args);
    case Up: return OnDragUp(tile, *args);
    case End: return OnDragEnd(tile, *args);
    default: return;
  }
  // clang-format on
}

void WordRound::HoldInactivity() {
  InterruptInactivity();
  _inactivityService->PauseTimer(true);
}

void WordRound::OnDragDown(const LetterTile& tile, const DraggableEventArgs& args) {
  _tileHandling->Press(tile, args.DragPosition);
  if (tile->Model()->Interactable) HoldInactivity();
}

void WordRound::OnDragBegin(const LetterTile& tile, const DraggableEventArgs& args) {
  auto model = tile->Model();
  _learningAnalyticsReporter->DragBegin(args.DragPosition, model->AnalyticsTag, model->Interactable, ValueOf(tile));
  _tileHandling->Lift(tile);
  if (model->Interactable) SetTilesLookAt(RootOf(tile));
}

void WordRound::CalculateFreeDrag(const LetterTile& tile, const DraggableEventArgs& args) {
  // Checked at every move, so a tile that is locked in the middle of a drag stops following the
  // finger.
  if (!tile->Model()->Interactable || !_tileHandling->IsCarried(tile)) return;
  HoldInactivity();
  auto plane = _birdHouseController->View()->TileDragZParent->Position();
  Carry(tile, _worldController->View()->WorldCamera, args.DragPosition, plane, plane.y);
}

void WordRound::OnDragUp(const LetterTile& tile, const DraggableEventArgs& args) {
  auto model = tile->Model();
  auto pressedAt = _tileHandling->Release(tile);
  // A press counts as a tap only if it is let go close to where it began and the pointer wasn't
  // lost; a longer way is left to the drag reports.
  if (pressedAt && !args.IsLost() && glm::distance(*pressedAt, args.DragPosition) < ClickZoneThreshold)
    _learningAnalyticsReporter->Tap(*pressedAt, model->AnalyticsTag, model->Interactable, ValueOf(tile));
  if (model->Interactable) _inactivityService->PauseTimer(false);
}

void WordRound::OnDragEnd(const LetterTile& tile, const DraggableEventArgs& args) {
  auto& tray = *_elkoninBoxController;
  // Read before the tile is placed or removed, since both change the answer.
  bool wasInTray = tray.IsTileInTray(tile);
  // A drag that ends without a real drop leaves the tile where it belonged before, in the tray or
  // out of it.
  bool isOverTray = args.IsDrop(wasInTray) ? tray.TileWithinTrayDropZone(tile) : wasInTray;
  // Drop stands first so that it runs even for a locked tile; the other way round, && would skip
  // it and the tile would still count as carried.
  bool isFree = _tileHandling->Drop(tile) && tile->Model()->Interactable;
  SetTilesLookAt(nullptr);

  if (isOverTray && isFree) {
    IsGuided() ? PlaceGuidedTile(tile, args) : tray.PlaceTile(tile, args);
  } else {
    auto destination = isOverTray ? Tags::Tray : Tags::Ground;
    _learningAnalyticsReporter->DragEnd(args.DragPosition, tile->Model()->AnalyticsTag, destination, ValueOf(tile));
    if (isFree) {
      _audioManager->Play(SoundEffects::TileSlide);
      wasInTray ? tray.RemoveTile(tile) : JumpTo(tile, HomeOf(tile));
    }
  }
  // From the second wrong answer on, LeadToBox makes this call as it hands over each tile.
  if (NumAnswerAttempts() < 2) CheckAndSetInactivityState();
}

void WordRound::PlaceGuidedTile(const LetterTile& tile, const DraggableEventArgs& args) {
  _helpingHandService->Hide();
  // The first empty box is the one being guided to, so its light must go out before the tile fills
  // it and the search finds the next.
  _elkoninBoxController->ToggleTrayLightVfx(_elkoninBoxController->Row().IndexOf(nullptr), false);
  _elkoninBoxController->PlaceWafbTile(tile, args);
  TakeTurnFromChild();
  // Last, because the script may go straight on and unlock the next tile, which TakeTurnFromChild
  // would lock again if it came afterwards.
  ResolveIfPending(_guidedTilePlaced);
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
