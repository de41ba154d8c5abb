#include "reading-kit/drag-and-drop/RaycastDragInstance.h"

namespace Ombrel::Reading::DragAndDrop {

using namespace Host;

RaycastDragInstance::RaycastDragInstance(const Pointer& pointer, Ref<IDragItem> dragItem, Vector3 dragOffset,
                                         Vector3 startingTarget, float dragItemDepth, Duration tweenTime)
    : ActiveDragItem(dragItem),
      DragItemDepth(dragItemDepth),
      StartingPointerPosition(pointer.Position),
      _dragOffset(dragOffset),
      _dragItemColliderEnabler(IDragItemColliderEnabler::For(*dragItem)),
      _beginDragReactiveTweener(dragItem->Transform()->Add<BeginDragReactiveTweener>()) {
  _beginDragReactiveTweener->Init(tweenTime, startingTarget + dragOffset);
  _dragItemColliderEnabler->EnableColliders(false);
}

Vector3 RaycastDragInstance::CalculateCurrentDragItemPosition(Vector3 expectedDragPosition) {
  return _beginDragReactiveTweener->UpdateTargetPosition(expectedDragPosition + _dragOffset);
}

void RaycastDragInstance::Dispose() {
  _dragItemColliderEnabler->EnableColliders(true);
  if (_beginDragReactiveTweener) _beginDragReactiveTweener->Destroy();
}

}  // namespace Ombrel::Reading::DragAndDrop
