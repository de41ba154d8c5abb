#include "games/sentence-stage/gameplay/PracticeGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline WordTile {

constexpr float JumpPower = 0.003f;
constexpr Duration JumpDuration = 0.5s;

// Coming

void PhrasefestTile::HandleTileDrop(TileDropTarget& foundTarget) {
  auto freeSlot = GetFirstEmptyPosition();
  if (WorldController->ForceCorrectAnswer) {
    PlaceAsForced();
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
  RepositionColliders();
  JumpToPosition(slot.Owner().Position(), JumpPower, JumpDuration);
  HandlePunctuationAndGrammar(&slot);
}

void PhrasefestTile::PlaceAsForced() {
  if (auto slot = GetFirstEmptyPosition()) PlaceIn(*slot);
  _gameRoutineService->Run(Game().PlayWAFeedbackTwoStepTwo());
}

void PhrasefestTile::PushTileToRight(int foundTargetIndex) {
  if (foundTargetIndex >= std::ssize(_benchTargets)) return;
  auto& slot = *_benchTargets[foundTargetIndex];
  auto occupant = slot.GetTileInUse();
  if (occupant) occupant->LeaveSlot();
  PlaceIn(slot);
  CheckMaxTiles();
  if (occupant) occupant->PushTileToRight(foundTargetIndex + 1);
}

// Going

void PhrasefestTile::LeaveSlot() {
  if (auto slot = CurrentTarget) slot->RemoveTile(/*animateToStart=*/false);
  RepositionColliders();
}

IPromise<> PhrasefestTile::ReturnToStart(bool autoRemoved) {
  WorldController->TrayHasBeenFilled = false;
  if (WorldController->ForceCorrectAnswer) {
    PlaceAsForced();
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
  for (auto& slot : _benchTargets) {
    auto tile = slot->GetTileInUse();
    auto gap = GetFirstEmptyPosition();
    if (!tile || !gap || gap->TargetIndex > slot->TargetIndex) continue;
    tile->LeaveSlot();
    tile->PlaceIn(*gap);
  }
  CheckMaxTiles();
}

// The whole row

void PhrasefestTile::RepositionColliders() {
  for (std::size_t i = 1; i < _benchTargets.size(); ++i) {
    auto& slot = *_benchTargets[i];
    SetLocalX(slot.Owner(), _benchTargets[i - 1]->Bounds().Max().x + slot.Bounds().Extents().x);
  }
}

void PhrasefestTile::CheckMaxTiles() {
  if (WorldController->ForceCorrectAnswer) return;
  bool isFull = GetBenchCount() >= std::ssize(_benchTargets);
  if (isFull) Log::Info("Bench is full.");
  WorldController->ToggleSubmitButton(isFull, /*glow=*/false);
}

Ref<TileDropTarget> PhrasefestTile::GetFirstEmptyPosition() const {
  for (auto& slot : _benchTargets)
    if (!slot->HasTile()) return slot;
  return nullptr;
}

int PhrasefestTile::GetBenchCount() const {
  return std::ranges::count_if(_benchTargets, [](auto& slot) { return slot->HasTile(); });
}

void PhrasefestTile::Report(AnswerChange change, std::optional<int> slot) {
  _reporter->AnswerChanged(change, TileText, Game().Tiles().GetCurrentAnswer(), slot);
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline WordTile
