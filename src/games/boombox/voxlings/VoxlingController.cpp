/*
 * Gives a creature its entry cry, its step sounds and its way onto a seat or the shelf. Sounds go
 * through the stage, and the world is asked for a free shelf place.
 */
#include "games/boombox/voxlings/VoxlingController.h"

#include "games/boombox/world/GameWorldController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Voxlings {

constexpr Duration EntryStagger{0.33}, ShelfJumpTime{1};
constexpr float ShelfJumpHeight = 0.04f;

void VoxlingController::Describe(Description<VoxlingController>& d) {
  d.Bases<MachineVoxlingController>().Mark(Injects<&VoxlingController::_world, &VoxlingController::_stage>());
}

void VoxlingController::RoundEntry() {
  Rig().RoundEntry();
  // Slots count from 0, the cries from 1. Slot 2 plays cry 3 after 0.66s.
  auto cry = Format(_stage->Settings->VoxlingEmoteKeys.WeeFormat, SlotOccupied() + 1);
  _stage->PlayDelayedSound(cry, SlotOccupied() * EntryStagger);
}

void VoxlingController::AttachTo(Ref<SceneObject> place, Keep keep) {
  Transform()->SetParent(std::move(place), keep);
  // Puts the creature exactly on its place, whatever was kept on changing parents.
  Transform()->SetLocalPosition(Vector3(0));
}

bool VoxlingController::TryJumpToShelf() {
  auto place = _world->BoomBox().GetEmptyShelfSlotTransform(this);
  // Nothing has changed yet in this case. True means only that the jump has begun.
  if (!place) return false;
  NormalJump(true);
  Tweens::Jump(Transform(), place->Position(), ShelfJumpHeight, ShelfJumpTime).OnComplete([self = Ref(this), place] {
    // The creature may be gone before the jump ends.
    if (!self) return;
    self->AttachTo(place);
    self->NormalJump(false);
  });
  return true;
}

void VoxlingController::OnWalk(WalkMoment moment) {
  auto& steps = _stage->Sfx().VoxlingStep;
  if (moment == WalkMoment::Start) _stage->PlaySound(steps);
  // The step sound lasts from start to arrival.
  if (moment == WalkMoment::Arrival) _stage->Stop(steps);
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Voxlings
