/*
 * Drags one piece at a time across x and z, keeps its own height and leaves it where it is
 * released. The start of a drag records the piece, its depth from the camera and its offset from
 * the pointer, and each later move reuses them. Initialize has to run first, since every change of
 * scale reads the configuration.
 */
#include "word-layouts/word-parts/breaker/WorkBreakerDragAndDropSchema.h"

namespace Ombrel::WordLayouts::Widgets::WordBreaker {
using namespace Host;
using namespace Reading::DragAndDrop;

constexpr auto WarningMismatchingSchemaConfigData =
    "Mismatching <color=lime>SchemaConfigData</color> passed to Initialize for "
    "<color=lime>WorkBreakerDragAndDropSchema</color> It should be of type "
    "<color=lime>WorkBreakerDragAndDropSchemaConfigData</color>";

void WorkBreakerDragAndDropSchema::Initialize(Ref<SceneObject> dragParentTransform,
                                              Shared<SchemaConfigData> schemaConfigData) {
  DragAndDropSchemaBase::Initialize(dragParentTransform, schemaConfigData);
  _configuration =
      ConfigurationOf<WordBreakerDragAndDropSchemaConfigData>(schemaConfigData, WarningMismatchingSchemaConfigData);
}

void WorkBreakerDragAndDropSchema::OnDragItemDragBegin(Item item, Pointer& pointer) {
  // A drag still open is closed first, so the earlier piece gets its scale and colliders back
  // before its state is overwritten.
  if (_activeDragItem) LetGo();
  _activeDragItem = item;
  _dragItemColliderEnabler = IDragItemColliderEnabler::For(*item);
  ScaleTo(item, _configuration->DragScale);
  // The depth comes before the offset, whose calculation may need it.
  _dragItemDepth = CalculateDragItemDepthFromCamera(*item, pointer);
  _dragOffset = _configuration->DragItemsFromInitialPointerPosition
                    ? CalculateCurrentDragOffset(*item, pointer, _dragItemDepth)
                    : item->DragOffset();
  _dragItemColliderEnabler->EnableColliders(false);
  // One move runs at once, so the piece takes its place under the pointer without waiting for the
  // next event.
  OnDragItemDrag(item, pointer);
}

void WorkBreakerDragAndDropSchema::OnDragItemDrag(Item item, Pointer& pointer) {
  if (!_activeDragItem) return;
  Vector3 target = ConvertScreenPointerPositionToWorldPosition(pointer, _dragItemDepth) + _dragOffset;
  // A piece at height 2 with a target of (5, 7, 1) goes to (5, 2, 1).
  item->MoveTo({target.x, item->Transform()->Position().y, target.z});
}

void WorkBreakerDragAndDropSchema::OnDragItemDragEnd(Item item, Pointer&) {
  // An end that follows a cancelled drag, or belongs to another piece, changes nothing.
  if (!_activeDragItem || item != _activeDragItem) return;
  item->SetInteractable(true);
  LetGo();
}

void WorkBreakerDragAndDropSchema::CancelActiveDrags(Callback<> onComplete) {
  if (!_activeDragItem) return;
  // The way home starts before LetGo, which clears _activeDragItem.
  ReturnDragItemToOrigin(_activeDragItem, _configuration->TweenTime, std::move(onComplete));
  LetGo();
}

void WorkBreakerDragAndDropSchema::LetGo() {
  // Scale and colliders are restored before the state that reaches them is dropped.
  ScaleTo(_activeDragItem, _configuration->DefaultScale);
  _dragItemColliderEnabler->EnableColliders(true);
  ClearDragState();
}

void WorkBreakerDragAndDropSchema::ClearDragState() {
  _activeDragItem = nullptr;
  _dragItemColliderEnabler.reset();
  _dragOffset = Vector3(0);
}

void WorkBreakerDragAndDropSchema::OnDragItemPointerEnter(Item item, Pointer&) {
  if (item != _activeDragItem) ScaleTo(item, _configuration->HoverScale);
}

void WorkBreakerDragAndDropSchema::OnDragItemPointerExit(Item item, Pointer&) {
  if (item != _activeDragItem) ScaleTo(item, _configuration->DefaultScale);
}

}  // namespace Ombrel::WordLayouts::Widgets::WordBreaker
