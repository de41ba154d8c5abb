#pragma once
#include "reading-kit/drag-and-drop/PointerDragSchema.h"

namespace Ombrel::Reading::DragAndDrop {

struct RaycastSchemaConfiguration : PointerDragConfiguration {
  struct Axes {
    bool X = false, Y = false, Z = false;
  };
  Axes ConstrainedAxes;  // along these, in the world, a piece does not follow its finger
};

// The standard schema. A release over no hovered zone looks for one at or below what lies under the finger;
// a loose piece that is released at the very point of the grab is not dropped.
class DragAndDropRaycastSchema : public PointerDragSchema {
 public:
  void Initialize(Host::Ref<Host::SceneObject> dragParentTransform,
                  Host::Shared<SchemaConfigData> schemaConfigData) override;

 protected:
  const RaycastSchemaConfiguration& Configuration() const override { return *_schemaConfiguration; }
  Host::Vector3 Target(const IDragItem& item, Host::Vector3 finger) const override;
  Host::Vector3 AllowedOffset(Host::Vector3 offset) const override;  // none on a constrained axis
  bool Accepts(RaycastDragInstance& drag, Host::Pointer& pointer) override;
  // On a constrained axis, such as `&Axes::Y`, the value becomes the constrained one.
  using Axes = RaycastSchemaConfiguration::Axes;
  void ConstrainAxisIfNecessary(bool Axes::* axis, float& value, float constrainedValue) const;

 private:
  Host::Shared<RaycastSchemaConfiguration> _schemaConfiguration;
};

}  // namespace Ombrel::Reading::DragAndDrop
