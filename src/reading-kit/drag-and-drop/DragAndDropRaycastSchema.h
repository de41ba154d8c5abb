#pragma once
#include "reading-kit/drag-and-drop/PointerDragSchema.h"

namespace Ombrel::Reading::DragAndDrop {

struct RaycastSchemaConfiguration : PointerDragConfiguration {
  struct Axes {
    bool X = false, Y = false, Z = false;
  };
  Axes ConstrainedAxes;  // along these, in the world, a piece does not follow its finger
};

// The standard schema. If no zone is hovered at the release, it also searches the objects under the finger and all
// their children. A piece that was only nudged at home stays there.
class DragAndDropRaycastSchema : public PointerDragSchema {
 public:
  void Initialize(Host::Ref<Host::SceneObject> dragParentTransform,
                  Host::Shared<SchemaConfigData> schemaConfigData) override;

 protected:
  const RaycastSchemaConfiguration& Configuration() const override { return *_schemaConfiguration; }
  Host::Vector3 Target(const IDragItem& item, Host::Vector3 finger) const override;
  Host::Vector3 AllowedOffset(Host::Vector3 offset) const override;  // none on a constrained axis
  bool Accepts(RaycastDragInstance& drag, Host::Pointer& pointer) override;
  // If the axis, such as `&Axes::Y`, is constrained, `value` becomes `constrainedValue`.
  using Axes = RaycastSchemaConfiguration::Axes;
  void ConstrainAxisIfNecessary(bool Axes::* axis, float& value, float constrainedValue) const;

 private:
  Host::Shared<RaycastSchemaConfiguration> _schemaConfiguration;
};

}  // namespace Ombrel::Reading::DragAndDrop
