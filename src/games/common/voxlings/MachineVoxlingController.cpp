/*
 * Adds what a falling creature needs to the base controller: a frozen depth, a shadow that is
 * destroyed with it, and a routine that waits out the fall, then tries for the shelf.
 */
#include "games/common/voxlings/MachineVoxlingController.h"

using namespace Host;

namespace Ombrel::Games::Common {

constexpr int LooksAtAFall = 8;

void MachineVoxlingController::OnReady() {
  if (auto body = View()->RigidBody) body->Frozen = {.Z = true};
  VoxlingControllerBase::OnReady();
}

void MachineVoxlingController::Destroy() {
  // Looked up before the object it is reached through is destroyed.
  auto shadow = View()->Shadow->View()->ShadowTransform();
  if (!Transform() || !shadow) return;
  Transform()->Destroy();
  shadow->Destroy();
}

void MachineVoxlingController::SetAsIntroVoxling() {
  // Takes off the inherited handler that the base's OnReady added.
  View()->Draggable->Dragged.Remove({this, &MachineVoxlingController::OnDragged});
  SetIsDraggableEnabled(false);
  VoxlingControllerBase::SetAsIntroVoxling();
}

void MachineVoxlingController::SetSlotOccupied(int slot) {
  _slotOccupied = slot;
  SetTempFloat(slot);
}

IPromise<> MachineVoxlingController::PlayExpression(VoxlingExpression expression) {
  return View()->PlayExpression(expression, Phoneme);
}

Routine MachineVoxlingController::JumpToShelf() {
  auto body = View()->RigidBody;
  // Eight looks, 0.5 s apart, make 4 s at most. After that a full shelf is tried again each frame,
  // until the body turns kinematic.
  for (int look = 0; look < LooksAtAFall && body && !body->IsAsleep() && !IsLost(); ++look) co_yield 0.5s;
  while (body && !body->IsKinematic() && !TryJumpToShelf()) co_yield 0s;
}

}  // namespace Ombrel::Games::Common
