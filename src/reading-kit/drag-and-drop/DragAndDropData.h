#pragma once
#include "host/core/Geometry.h"
#include "host/core/Object.h"

namespace Ombrel::Reading::DragAndDrop {

// Which parts of a piece catch pointers.
enum class DragDropColliderType { Collider_3D, Collider_2D, Collider_UIGraphic };

// What a piece is registered with. A kind of piece may ask for a subclass.
struct DragItemData : Host::Object {
  using ColliderType = DragAndDrop::DragDropColliderType;
  explicit DragItemData(ColliderType colliderType = ColliderType::Collider_UIGraphic)
      : DragDropColliderType(colliderType) {}

  ColliderType DragDropColliderType;  // these are off while it is dragged
  Host::Vector3 DragOffset{0};        // from the pointer, unless the schema keeps the offset of the grab
  int DropSetId = 0;                  // it drops only into zones of the same set
};

// What a zone is registered with. A kind of zone may ask for a subclass.
struct DropZoneData : Host::Object {
  using ColliderType = DragAndDrop::DragDropColliderType;
  explicit DropZoneData(ColliderType colliderType = ColliderType::Collider_UIGraphic)
      : DragDropColliderType(colliderType) {}

  ColliderType DragDropColliderType;
  int DropSetId = 0;
};

// Base of the schemas' settings.
struct SchemaConfigData : Host::Object {
 protected:
  SchemaConfigData() = default;
};

}  // namespace Ombrel::Reading::DragAndDrop
