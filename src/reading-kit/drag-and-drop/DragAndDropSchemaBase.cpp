/*
 * Supplies the steps that concrete schemas share: conversions between screen and world, and the
 * moves of pieces into zones and back home. Each move reparents the piece and raises the matching
 * event.
 */
#include "reading-kit/drag-and-drop/DragAndDropSchemaBase.h"

namespace Ombrel::Reading::DragAndDrop {

using namespace Host;

void DragAndDropSchemaBase::Initialize(Ref<SceneObject> dragParentTransform, Shared<SchemaConfigData>) {
  _dragParentTransform = std::move(dragParentTransform);
}

float DragAndDropSchemaBase::CalculateDragItemDepthFromCamera(const IDragItem& item, const Pointer& pointer) {
  return pointer.PressCamera->DepthOf(item.Transform()->Position());
}

Vector3 DragAndDropSchemaBase::ConvertScreenPointerPositionToWorldPosition(const Pointer& pointer, float depth) {
  return pointer.PressCamera->ScreenToWorld({pointer.Position, depth});
}

Vector3 DragAndDropSchemaBase::CalculateCurrentDragOffset(const IDragItem& item, const Pointer& pointer, float depth) {
  return item.Transform()->Position() - pointer.PressCamera->ScreenToWorld({pointer.PressPosition, depth});
}

void DragAndDropSchemaBase::ParentDragItemToDropZone(Ref<IDragItem> item, Ref<IDropZone> zone) {
  // The zone must already hold the piece: a BinDropZone, for instance, has no transform for one
  // that it doesn't.
  item->ParentTo(zone->GetDropTransform(item));
  OnInputChanged.Raise(item, zone);
}

void DragAndDropSchemaBase::ReturnDragItemToOrigin(Ref<IDragItem> item, Duration tweenTime, Callback<> onComplete) {
  item->ParentTo(_dragParentTransform);
  // The piece joins its origin parent on arrival, not before. The lambda holds the schema so that
  // it still exists by then.
  item->TweenTo(tweenTime, item->OriginParent(), item->OriginLocalOffset(), [self = Shared(this), item, onComplete] {
    self->ReturnDragItemToOriginParent(item);
    onComplete();
  });
}

void DragAndDropSchemaBase::ReturnDragItemsToOrigin(const std::vector<Ref<IDragItem>>& items, Duration tweenTime,
                                                    Callback<> onComplete) {
  // Without pieces nothing would ever count down, and the completion would be lost.
  if (items.empty()) return onComplete();
  // Copies of the lambda share one counter: three pieces count 2, 1, 0, and the last arrival
  // completes.
  auto onArrival = [underWay = std::make_shared<std::size_t>(items.size()), onComplete] {
    if (--*underWay == 0) onComplete();
  };
  for (auto& item : items) ReturnDragItemToOrigin(item, tweenTime, onArrival);
}

void DragAndDropSchemaBase::ReturnDragItemToOriginParent(Ref<IDragItem> item) {
  item->ParentTo(item->OriginParent());
  OnDragItemReturnedToOrigin.Raise(item);
}

}  // namespace Ombrel::Reading::DragAndDrop
