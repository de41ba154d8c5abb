#include "games/sentence-stage/gameplay/GuidedBuilding.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline WordTile {

constexpr float JumpPower = 0.003f;
constexpr Duration JumpDuration = 0.5s;

// Coming

void PhrasefestTile::HandleTileDrop(TileDropTarget& foundTarget) {
  auto freeSlot = _tiles->FirstFreeSlot();
  if (_guide->IsOn()) {
    PlaceInNextSlot();
  } else if (!foundTarget.IsStageTarget || !freeSlot) {
    ReturnToStart(/*autoRemoved=*/false);
  } else if (foundTarget.HasTile()) {
    PushTileToRight(foundTarget.TargetIndex);
    Report(AnswerChange::Move, foundTarget.TargetIndex);
  } else {
    PlaceIn(*freeSlot);
    CheckMaxTiles();
    Report(AnswerChange::Add, freeSlot->TargetIndex);
  }
}

void PhrasefestTile::PlaceIn(TileDropTarget& slot) {
  slot.AddTile(this);
  _tiles->RepositionColliders();
  JumpToPosition(slot.Owner().Position(), JumpPower, JumpDuration);
  HandlePunctuationAndGrammar(&slot);
}

void PhrasefestTile::PlaceInNextSlot() {
  if (auto slot = _tiles->FirstFreeSlot()) PlaceIn(*slot);
  _stage->Start(_guide->AskForNextWord());
}

void PhrasefestTile::PushTileToRight(int foundTargetIndex) {
  if (foundTargetIndex >= std::ssize(_tiles->Bench())) return;
  auto& slot = *_tiles->Bench()[foundTargetIndex];
  auto occupant = slot.GetTileInUse();
  if (occupant) occupant->LeaveSlot();
  PlaceIn(slot);
  CheckMaxTiles();
  if (occupant) occupant->PushTileToRight(foundTargetIndex + 1);
}

// Going

void PhrasefestTile::LeaveSlot() {
  if (auto slot = CurrentTarget) slot->RemoveTile(/*animateToStart=*/false);
  _tiles->RepositionColliders();
}

IPromise<> PhrasefestTile::ReturnToStart(bool autoRemoved) {
  _controls->HasAskedToCheck = false;
  if (_guide->IsOn()) {
    PlaceInNextSlot();
    Report(AnswerChange::AutoRemove);
    return Promise<>::Resolved();
  }

  if (CurrentTarget) Log::Info("Current target wasn't null on reset.");
  LeaveSlot();
  auto landed = JumpToPosition(_home->Position(), JumpPower, JumpDuration);
  landed->Then(this, [this] { SetIsDraggableEnabled(true); });
  ShowPlainWord();
  CheckMaxTiles();
  Report(autoRemoved ? AnswerChange::AutoRemove : AnswerChange::Remove);
  return landed;
}

void PhrasefestTile::PushTilesTogether() {
  for (auto& slot : _tiles->Bench()) {
    auto tile = slot->GetTileInUse();
    auto gap = _tiles->FirstFreeSlot();
    if (!tile || !gap || gap->TargetIndex > slot->TargetIndex) continue;
    tile->LeaveSlot();
    tile->PlaceIn(*gap);
  }
  CheckMaxTiles();
}

void PhrasefestTile::CheckMaxTiles() {
  if (!_guide->IsOn()) _controls->OnBenchChanged();
}

void PhrasefestTile::Report(AnswerChange change, std::optional<int> slot) {
  _reporter->AnswerChanged(change, TileText, _tiles->GetCurrentAnswer(), slot);
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline WordTile
