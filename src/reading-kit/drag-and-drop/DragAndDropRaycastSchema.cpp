#include "reading-kit/drag-and-drop/DragAndDropRaycastSchema.h"

#include "host/pointers/Pointers.h"

namespace Ombrel::Reading::DragAndDrop {

using namespace Host;

static Ref<IDropZone> ZoneAt(Vector2 position, int dropSetId) {
  for (auto& hit : The<Pointers>().HitsAt(position))
    for (auto& zone : hit.Target->GetAllBelow<IDropZone>())
      if (zone->IsOfSet(dropSetId)) return zone;
  return nullptr;
}

void DragAndDropRaycastSchema::Initialize(Ref<SceneObject> dragParentTransform,
                                          Shared<SchemaConfigData> schemaConfigData) {
  PointerDragSchema::Initialize(dragParentTransform, schemaConfigData);
  _schemaConfiguration =
      ConfigurationOf<RaycastSchemaConfiguration>(schemaConfigData, WarningMismatchingSchemaConfigData);
}

Vector3 DragAndDropRaycastSchema::Target(const IDragItem& item, Vector3 finger) const {
  auto constrained = Configuration().ConstrainedAxes;
  auto own = item.Transform()->Position();
  return {constrained.X ? own.x : finger.x, constrained.Y ? own.y : finger.y, constrained.Z ? own.z : finger.z};
}

bool DragAndDropRaycastSchema::Accepts(RaycastDragInstance& drag, Pointer& pointer) {
  if (!drag.HoveredDropZone) {
    if (auto zone = ZoneAt(pointer.Position, drag.ActiveDragItem->DropSetId())) {
      zone->OnPointerEnter(pointer);
      drag.HoveredDropZone = zone;
    }
  }
  auto way = pointer.Position - drag.StartingPointerPosition;
  bool hasMoved = glm::dot(way, way) >= 1e-10f;
  return hasMoved && PointerDragSchema::Accepts(drag, pointer);
}

}  // namespace Ombrel::Reading::DragAndDrop
