/*
 * Keeps at most one creature in a slot and tells the machine what its arrival means for the
 * answer. Init must run first, since the other calls use the two boxes it finds. AddVoxling links
 * slot and creature both ways, then lets ChangeFrom compare the old slot with this one;
 * RemoveVoxling undoes the link.
 */
#include "games/slime-machine/voxlings/VoxlingDropTarget.h"

#include "games/slime-machine/machine/PinballMachineController.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings {

void VoxlingDropTarget::Init() {
  _colliderSmall = TransformUtilities::GetComponentInChild<Collider>(Ref(Owner()), "Small");
  _colliderBig = TransformUtilities::GetComponentInChild<Collider>(Ref(Owner()), "Big");
  Reset();
  SetColliderType(ColliderTypes::Big);
}

void VoxlingDropTarget::SetColliderType(ColliderTypes type) {
  _colliderType = type;
  _colliderSmall->Owner().SetActive(type == ColliderTypes::Small);
  _colliderBig->Owner().SetActive(type == ColliderTypes::Big);
}

void VoxlingDropTarget::AddVoxling(Creature voxling, Seating seating) {
  _voxling = voxling;
  voxling->SetCurrentTarget(this);
  if (seating.UpdateDoneButton) PinballMachine->UpdateDoneButton();
  if (seating.IgnoreAnswerChanged) return;

  // The recital is tried before the change is reported, and also when the change turns out to be
  // None.
  PinballMachine->TryVoxlingRecital(this);
  auto change = seating.AutoRemove ? AnswerChangeType::AutoRemove : ChangeFrom(voxling->PreviousTarget());
  if (change != AnswerChangeType::None)
    PinballMachine->AnswerChanged(change, voxling->SoundId, /*fireEvent=*/true, _dropTargetNumber);
}

// Shelf to answer slot gives Add, answer slot to shelf gives Remove, and one answer slot to
// another gives Move. A creature from nowhere, or put back where it was, gives None.
AnswerChangeType VoxlingDropTarget::ChangeFrom(const Slot& previous) {
  using enum AnswerChangeType;
  if (!previous || previous.Get() == this) return None;
  bool wasAnswer = PinballMachine->Board().IsDropTargetAnAnswer(previous);
  if (PinballMachine->Board().IsDropTargetAShelfTarget(this)) return wasAnswer ? Remove : None;
  if (!PinballMachine->Board().IsDropTargetAnAnswer(this)) return None;
  if (PinballMachine->Board().IsDropTargetAShelfTarget(previous)) return Add;
  return wasAnswer ? Move : None;
}

void VoxlingDropTarget::RemoveVoxling(bool animateToStart) {
  // The slot is emptied before the button is updated, so HasVoxling is already false by then; a
  // second call finds nothing and stops.
  auto voxling = std::exchange(_voxling, nullptr);
  if (!voxling) return;
  voxling->SetCurrentTarget(nullptr);
  PinballMachine->UpdateDoneButton();
  if (animateToStart) voxling->FallToGround();
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings
