#include "reading-kit/drag-and-drop/RaycastDragInstance.h"

namespace Ombrel::Reading::DragAndDrop {

using namespace Host;

RaycastDragInstance::RaycastDragInstance(const Pointer& pointer, Ref<IDragItem> dragItem, Vector3 dragOffset,
                                         Vector3 startingTarget, float dragItemDepth, Duration tweenTime)
    : PointerId(pointer.Id),
      ActiveDragItem(dragItem),
      DragItemDepth(dragItemDepth),
      StartingPointerPosition(pointer.PressPosition),
      _dragOffset(dragOffset),
      _dragItemColliderEnabler(IDragItemColliderEnabler::For(*dragItem)),
      _beginDragReactiveTweener(dragItem->Transform()->Add<BeginDragReactiveTweener>()) {
  _beginDragReactiveTweener->Init(tweenTime, startingTarget + dragOffset);
  EnableColliders(false);
}

Vector3 RaycastDragInstance::CalculateCurrentDragItemPosition(Vector3 expectedDragPosition) {
  return _beginDragReactiveTweener->UpdateTargetPosition(expectedDragPosition + _dragOffset);
}

void RaycastDragInstance::CleanUpBeginDragTweener() {
  if (_beginDragReactiveTweener) _beginDragReactiveTweener->Destroy();
}

void RaycastDragInstance::Dispose() {
  EnableColliders(true);
  CleanUpBeginDragTweener();
}

}  // namespace Ombrel::Reading::DragAndDrop
