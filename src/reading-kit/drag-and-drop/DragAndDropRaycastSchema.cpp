/*
 * Adds three things to the pointer-driven schema: axes that stay fixed, a search for a zone at the
 * release, and a refusal of mere nudges. The settings chosen in Initialize are read by the axis
 * methods, so it has to run first.
 */
#include "reading-kit/drag-and-drop/DragAndDropRaycastSchema.h"

#include <algorithm>

#include "host/pointers/Pointers.h"
#include "host/window/Screen.h"

namespace Ombrel::Reading::DragAndDrop {

using namespace Host;

// The first match wins, in the order in which the hits and their children are listed.
static Ref<IDropZone> ZoneAt(Vector2 position, int dropSetId) {
  for (auto& hit : The<Pointers>().HitsAt(position))
    for (auto& zone : hit.Target->GetAllBelow<IDropZone>())
      if (zone->Interactable() && zone->IsOfSet(dropSetId)) return zone;
  return nullptr;
}

// On an upright screen the slots lie nearer to the pieces' homes.
static bool IsNudgeAtHome(const Pointer& pointer) {
  auto screen = The<Screen>().Size();
  // A screen of 1080 by 1920 gives 0.5625; one that is wider than high gives 1.
  return Pointers::IsNudge(pointer, std::min(1.0f, screen.x / screen.y));
}

void DragAndDropRaycastSchema::Initialize(Ref<SceneObject> dragParentTransform,
                                          Shared<SchemaConfigData> schemaConfigData) {
  PointerDragSchema::Initialize(dragParentTransform, schemaConfigData);
  _schemaConfiguration =
      ConfigurationOf<RaycastSchemaConfiguration>(schemaConfigData, WarningMismatchingSchemaConfigData);
}

// With Y constrained, a finger at (3, 5, 0) and a piece at (1, 2, 0) give (3, 2, 0).
Vector3 DragAndDropRaycastSchema::Target(const IDragItem& item, Vector3 finger) const {
  auto own = item.Transform()->Position();
  ConstrainAxisIfNecessary(&Axes::X, finger.x, own.x);
  ConstrainAxisIfNecessary(&Axes::Y, finger.y, own.y);
  ConstrainAxisIfNecessary(&Axes::Z, finger.z, own.z);
  return finger;
}

Vector3 DragAndDropRaycastSchema::AllowedOffset(Vector3 offset) const {
  ConstrainAxisIfNecessary(&Axes::X, offset.x, 0);
  ConstrainAxisIfNecessary(&Axes::Y, offset.y, 0);
  ConstrainAxisIfNecessary(&Axes::Z, offset.z, 0);
  return offset;
}

void DragAndDropRaycastSchema::ConstrainAxisIfNecessary(bool Axes::* axis, float& value, float constrainedValue) const {
  if (Configuration().ConstrainedAxes.*axis) value = constrainedValue;
}

bool DragAndDropRaycastSchema::Accepts(RaycastDragInstance& drag, Pointer& pointer) {
  if (!drag.SourceDropZone && IsNudgeAtHome(pointer)) return false;
  if (!drag.HoveredDropZone) {
    if (auto zone = ZoneAt(pointer.Position, drag.ActiveDragItem->DropSetId())) {
      // The zone found late is reported as hovered before the base class decides about the drop.
      zone->OnPointerEnter(pointer);
      drag.OnDropZoneHoverStateChanged(zone);
    }
  }
  return PointerDragSchema::Accepts(drag, pointer);
}

}  // namespace Ombrel::Reading::DragAndDrop
