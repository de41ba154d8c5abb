#include "games/carousel/ride/ShelfAnchor.h"

#include "host/physics/BoxCollider.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Spinnertext {

constexpr Vector3 GhostPosition{0, 0, 0.0044f};
constexpr float GhostLetterAlpha = 0.56f;

void ShelfAnchor::Init(std::string soundId, std::string text, Ref<ISpinnertextTile> ghostTile) {
  SoundID = std::move(soundId);
  _collider = Owner().Get<BoxCollider>();
  _tile = nullptr;
  if (!ghostTile) return;

  Text = std::move(text);
  _ghostTile = ghostTile;
  _ghostTile->Setup(SoundID, Text, nullptr, /*isWordVO=*/false);
  _ghostTile->SetParent(Owner(), GhostPosition, /*zeroLocalPosition=*/false, /*zeroLocalRotation=*/true);
  _ghostTile->CurrentTarget = this;
  _ghostTile->SetRidingState(false);
  _ghostTile->SetAreIdleBreaksEnabled(false);  // it is a part of the slot
  _ghostTile->SetTextColor(Color::White().WithAlpha(GhostLetterAlpha));
  ShowGhostTile(false);
}

void ShelfAnchor::Reset() {
  _tile = nullptr;
  if (auto ghost = std::exchange(_ghostTile, nullptr)) ghost->Destroy();
}

void ShelfAnchor::AddTile(Ref<ISpinnertextTile> tile) {
  _tile = tile;
  _tile->CurrentTarget = this;
}

IPromise<> ShelfAnchor::RemoveTile(bool animateToStart) {
  auto tile = std::exchange(_tile, nullptr);
  tile->CurrentTarget = nullptr;
  return animateToStart ? tile->ReturnToStart(/*allowDrag=*/false) : Promise<>::Resolved();
}

void ShelfAnchor::AttachTile() {
  _tile->SetParent(Owner(), Vector3(0), /*zeroLocalPosition=*/true, /*zeroLocalRotation=*/false);
  ShowGhostTile(false);
}

void ShelfAnchor::ShowGhostTile(bool show) {
  if (_ghostTile) _ghostTile->Enable(show);
}

IPromise<> ShelfAnchor::FocusGhostTile() {
  return _tile ? _tile->PlayPhonemeAnimation(SoundID) : _ghostTile->JumpInPlace();
}

}  // namespace Ombrel::Keldra::Reading::Spinnertext
