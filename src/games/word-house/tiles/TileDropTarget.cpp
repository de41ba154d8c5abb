#include "games/word-house/tiles/TileDropTarget.h"

#include "games/word-house/house/BirdHouseController.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline WordTile {

void TileDropTarget::Init() {
  _colliderSmall = TransformUtilities::GetComponentInChild<BoxCollider>(this, "Small");
  _colliderBig = TransformUtilities::GetComponentInChild<BoxCollider>(this, "Big");
  Reset();
  SetColliderType(ColliderTypes::Big);
}

void TileDropTarget::SetColliderType(ColliderTypes type) {
  _colliderType = type;
  _colliderSmall->Owner().SetActive(type == ColliderTypes::Small);
  _colliderBig->Owner().SetActive(type == ColliderTypes::Big);
}

Bounds TileDropTarget::Bounds() const {
  return (_colliderType == ColliderTypes::Small ? _colliderSmall : _colliderBig)->WorldBounds();
}

bool TileDropTarget::HasTile() const { return bool(_tile); }

void TileDropTarget::Reset() { _tile = nullptr; }

void TileDropTarget::AddTile(Ref<QuillfinchTile> tile, bool updateDoneButton, AnswerChange change) {
  _tile = tile;
  tile->CurrentTarget = this;
  if (updateDoneButton) BirdHouse->UpdateDoneButton();
  if (change != AnswerChange::None)
    BirdHouse->AnswerChanged(change, tile->SoundId, /*fireEvent=*/true, _dropTargetNumber);
}

IPromise<> TileDropTarget::RemoveTile(AnswerChange answerChangeType, bool animateToStart, bool fireEvent) {
  auto tile = std::exchange(_tile, nullptr);
  if (!tile) return Promise<>::Resolved();
  tile->CurrentTarget = nullptr;
  BirdHouse->UpdateDoneButton();
  auto isHome = animateToStart ? tile->ReturnToStart() : Promise<>::Resolved();
  if (answerChangeType != AnswerChange::None)
    BirdHouse->AnswerChanged(answerChangeType, tile->SoundId, fireEvent, _dropTargetNumber);
  return isHome;
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline WordTile
