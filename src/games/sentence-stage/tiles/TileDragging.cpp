#include "games/sentence-stage/gameplay/GuidedBuilding.h"
#include "host/pointers/Pointers.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline WordTile {

constexpr float MaxDragHeight = 0.058f;

static bool IsOneFinger() { return The<Pointers>().TouchCount() <= 1; }

void PhrasefestTile::OnDragged(Sender sender, Shared<DraggableEventArgs> args) {
  Tile::OnDragged(sender, args);
  auto finger = args->PointerData->Position;
  switch (args->DragType) {
    using enum DraggableEventArgs::EventType;
    case Down:
      return OnDown(finger);
    case Begin:
      return OnBeginDrag(finger);
    case Drag:
      return OnDragging(finger);
    case End:
    case Up:
      return OnEndDrag(*args);
    default:
      return;
  }
}

void PhrasefestTile::OnDown(Vector2 finger) {
  _reporter->Tap(finger, AnalyticsName(), !InputBlocked);
  if (IsOneFinger() && IsDraggableEnabled() && !InputBlocked) SetTrigger("Tap");
}

void PhrasefestTile::OnBeginDrag(Vector2 finger) {
  if (!IsOneFinger() || !IsDraggableEnabled() || !CanBeMoved()) return;
  _reporter->DragBegin(finger, AnalyticsName(), /*isInteractable=*/true, TileText);
  _stage->StopVoices();
  _stage->Hand().Hide();
  _stage->PlaySound("DSA_Tile_Pickup_SFX");

  _jumpTween.Kill();
  _follow->Grab(finger);
  SetBool(TileBool::Drag, true);
  _leftSlot = CurrentTarget;
  LeaveSlot();
  ShowPlainWord();
  PushTilesTogether();
  _tiles->AllTilesLookAt(this);
}

void PhrasefestTile::OnDragging(Vector2 finger) {
  _stage->RestartTimer();
  if (!CanBeMoved()) return;
  _follow->TryPickUp(finger);
  if (_follow->IsDragging) CalculateFreeDrag(finger);
}

void PhrasefestTile::CalculateFreeDrag(Vector2 finger) {
  auto hit = _cameraVectorResolver->GetScreenPointProjectionOnPlane(_camera, finger, {.Point = _home->Position()});
  if (hit) hit->y = std::min(std::max(hit->y, _defaultHeight), MaxDragHeight);
  _follow->Target = hit.value_or(RootPosition());
  Shadow->SetIsEnabled(RootPosition().y >= Shadow->View()->ShadowTransform()->Position().y);
}

void PhrasefestTile::OnEndDrag(const DraggableEventArgs& args) {
  if (!_follow->IsDragging || !CanBeMoved()) return;
  SetBool(TileBool::Drag, false);
  _follow->Drop();
  _tiles->ResetLookAtTiles();
  CheckMaxTiles();

  auto finger = args.DragPosition;
  if (auto target = args.IsDrop(bool(_leftSlot)) ? TargetBelow() : _leftSlot) {
    Log::Info("Found target.");
    HandleTileDrop(*target);
    _reporter->TileDropped(finger, TileText, _tiles->GetCurrentAnswer());
    _stage->Start(_tiles->HandleLookAtBenchTiles(this));
  } else {
    SetIsDraggableEnabled(false);
    _reporter->TileDropped(finger, TileText, std::nullopt);
    _stage->PlaySound("DSA_Tile_Pickup_SFX");
    ReturnToStart(/*autoRemoved=*/false);
  }
}

// The tile's middle decides, not the finger.
Ref<TileDropTarget> PhrasefestTile::TargetBelow() const {
  auto& targets = _tiles->AllDropTargets;
  Words names;
  for (auto& target : targets) names.push_back(target->Owner().Name());
  Log::Info("{0}", fmt::join(names, ", "));

  auto ray = _camera->RayThrough(Vector2(_camera->WorldToScreen(CenterPosition())));
  auto found = std::ranges::find_if(
      targets, [&](auto& target) { return _cameraVectorResolver->IsRayIntersectingBounds(ray, target->Bounds()); });
  return found == targets.end() ? nullptr : *found;
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline WordTile
