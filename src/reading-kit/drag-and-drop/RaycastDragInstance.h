#pragma once
#include "reading-kit/drag-and-drop/BeginDragReactiveTweener.h"
#include "reading-kit/drag-and-drop/DragItemColliderEnabler.h"

namespace Ombrel::Reading::DragAndDrop {

// One finger's hold on a piece. From its making until it is disposed, the piece glides to the finger and
// catches no pointers.
class RaycastDragInstance final : public Host::Object {
 public:
  RaycastDragInstance(const Host::Pointer& pointer, Host::Ref<IDragItem> dragItem, Host::Vector3 dragOffset,
                      Host::Vector3 startingTarget, float dragItemDepth, Host::Duration tweenTime);

  const int PointerId;
  const Host::Ref<IDragItem> ActiveDragItem;
  const float DragItemDepth;  // at the grab; the finger is taken to be as far from the camera
  const Host::Vector2 StartingPointerPosition;
  Host::Ref<IDropZone> SourceDropZone;  // from which the piece was taken, if it lay in one
  Host::Ref<IDropZone> HoveredDropZone;

  Host::Vector3 CalculateCurrentDragItemPosition(Host::Vector3 expectedDragPosition);
  void OnDropZoneHoverStateChanged(Host::Ref<IDropZone> zone) { HoveredDropZone = std::move(zone); }  // or none
  void EnableColliders(bool enable) { _dragItemColliderEnabler->EnableColliders(enable); }
  void CleanUpBeginDragTweener();
  void Dispose() override;

 private:
  const Host::Vector3 _dragOffset;
  std::unique_ptr<IDragItemColliderEnabler> _dragItemColliderEnabler;
  Host::Ref<BeginDragReactiveTweener> _beginDragReactiveTweener;
};

}  // namespace Ombrel::Reading::DragAndDrop
