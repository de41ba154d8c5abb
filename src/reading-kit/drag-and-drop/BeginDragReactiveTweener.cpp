/*
 * Interpolates between the position at Init and the latest target by the share of time elapsed,
 * which the frame update alone advances.
 */
#include "reading-kit/drag-and-drop/BeginDragReactiveTweener.h"

#include "host/frame/Frames.h"

namespace Ombrel::Reading::DragAndDrop {

using namespace Host;

void BeginDragReactiveTweener::Init(Duration tweenDuration, Vector3 targetPosition) {
  _startingPosition = Owner().Position();
  _targetPosition = targetPosition;
  _tweenDuration = tweenDuration;
  _tweenTime = {};
  // Init with a zero or negative duration is complete from the start, so _onComplete isn't called
  // for it.
  _complete = tweenDuration <= 0s;
}

Vector3 BeginDragReactiveTweener::UpdateTargetPosition(Vector3 newTargetPosition) {
  _targetPosition = newTargetPosition;
  return CurrentPosition();
}

void BeginDragReactiveTweener::OnUpdate() {
  if (Complete() || IsDestroyed()) return;
  _tweenTime += The<Frames>().Delta();
  Owner().SetPosition(CurrentPosition());
}

Vector3 BeginDragReactiveTweener::CurrentPosition() {
  if (_complete) return _targetPosition;
  if (_tweenTime < _tweenDuration)
    return glm::mix(_startingPosition, _targetPosition, static_cast<float>(_tweenTime / _tweenDuration));
  // Set before the callback, so that code called from there already finds the tweener complete.
  _complete = true;
  _onComplete();
  return _targetPosition;
}

}  // namespace Ombrel::Reading::DragAndDrop
