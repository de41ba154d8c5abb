/*
 * Keeps a list of slots, one per attachment point, each with the piece it holds or null. OnInit
 * fills the list from the registered data; adding, removing and looking up then work on the slots
 * alone.
 */
#include "reading-kit/drag-and-drop/BinDropZone.h"

#include "reading-kit/drag-and-drop/DragAndDropExceptions.h"

namespace Ombrel::Reading::DragAndDrop {

using namespace Host;

void BinDropZone::OnInit() {
  auto data = DropZoneDataCheck<BinDropZoneData>();
  // A missing list is an error, while an empty one is merely logged and leaves a bin that holds
  // nothing.
  if (!data->AttachmentPoints) throw BinDropZoneInitException(Name());
  RegisterAttachPositions(*data->AttachmentPoints);
}

void BinDropZone::RegisterAttachPositions(const std::vector<Ref<SceneObject>>& attachLocations) {
  _dropLocations.clear();
  if (attachLocations.empty()) Log::Error("No Attachment locations are being registered for BinDropZone {0}", Name());
  for (auto& point : attachLocations) _dropLocations.push_back({.PositionTransform = point});
}

Ref<IDragItem> BinDropZone::AddDragItem(Ref<IDragItem> item) {
  auto location = FindClosestAttachmentPoint(*item, !IsFull());
  if (!location) return item;
  item->SetCurrentDropZone(this);
  // Gives back the piece that was pushed out, or null if the slot was free.
  return std::exchange(location->CurrentDragItem, item);
}

void BinDropZone::RemoveDragItem(Ref<IDragItem> item) {
  for (auto& location : _dropLocations) {
    // Without the null test, a null item would match every free slot and then be dereferenced.
    if (!item || location.CurrentDragItem != item) continue;
    item->SetCurrentDropZone(nullptr);
    location.CurrentDragItem = nullptr;
  }
}

std::vector<Ref<IDragItem>> BinDropZone::GetDragItems() const {
  std::vector<Ref<IDragItem>> items;
  for (auto& location : _dropLocations)
    if (location.CurrentDragItem) items.push_back(location.CurrentDragItem);
  return items;
}

Ref<SceneObject> BinDropZone::GetDropTransform(Ref<IDragItem> item) const {
  for (auto& location : _dropLocations)
    if (location.CurrentDragItem == item) return location.PositionTransform;
  return nullptr;
}

bool BinDropZone::CheckIfFull() const { return GetDragItems().size() == _dropLocations.size(); }

BinDropZone::BinDropLocationData* BinDropZone::FindClosestAttachmentPoint(const IDragItem& item, bool onlyEmpty) {
  auto distanceTo = [&](const BinDropLocationData& location) {
    return glm::length(Vector2(location.PositionTransform->Position() - item.Transform()->Position()));
  };
  BinDropLocationData* closest = nullptr;
  for (auto& location : _dropLocations) {
    if (onlyEmpty && location.CurrentDragItem) continue;
    // Equal distances keep the earlier point. The result points into _dropLocations, so it is
    // valid only until that list changes.
    if (!closest || distanceTo(location) < distanceTo(*closest)) closest = &location;
  }
  return closest;
}

}  // namespace Ombrel::Reading::DragAndDrop
