/*
 * Eases a dragged piece after a moving target with one routine, which TryPickUp starts and Drop or
 * Stop kills.
 */
#include "games/common/tiles/FollowFinger.h"

#include "games/common/tiles/Glide.h"

using namespace Host;

namespace Ombrel::Games::Common {

constexpr float NearEnough = 0.001f;

bool FollowFinger::TryPickUp(Vector2 screenPoint) {
  if (glm::distance(screenPoint, _startPos) >= PullThreshold) return false;
  IsDragging = true;
  Stop();
  Target = _piece->Position();
  _lerpRoutine = RoutineTag.empty() ? _routines->Run(LerpToPosition()) : _routines->Run(LerpToPosition(), RoutineTag);
  return true;
}

void FollowFinger::Drop() {
  Stop();
  // The routine is dead by now, so Settled stays silent. Without a drag in progress the piece
  // isn't moved.
  if (std::exchange(IsDragging, false)) _piece->SetPosition(Target + _offset);
}

void FollowFinger::Stop() { _routines->KillRoutine(_lerpRoutine); }

// Nearness ends the loop only once IsDragging is false.
Routine FollowFinger::LerpToPosition() {
  while (StepTowards(*_piece, Target + _offset, _rate) >= NearEnough || IsDragging) co_yield 0s;
  _piece->SetPosition(Target + _offset);
  if (Settled) Settled();
}

}  // namespace Ombrel::Games::Common
