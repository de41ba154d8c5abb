#pragma once
#include <memory>
#include <vector>

#include "host/physics/Collider.h"
#include "host/physics/Collider2D.h"
#include "host/ui/Graphic.h"
#include "reading-kit/drag-and-drop/DragItemBase.h"

namespace Ombrel::Reading::DragAndDrop {

// Switches the parts of a piece that catch pointers, so that a finger that holds it reaches what lies beneath.
class IDragItemColliderEnabler {
 public:
  static std::unique_ptr<IDragItemColliderEnabler> For(const IDragItem& item);  // of the item's collider type

  virtual ~IDragItemColliderEnabler() = default;
  virtual void EnableColliders(bool enable) = 0;
};

// For the parts of one class, at and below an object, that catch pointers when it is made.
template <class Part>
class DragItemColliderEnabler final : public IDragItemColliderEnabler {
 public:
  explicit DragItemColliderEnabler(const Host::SceneObject& object);
  void EnableColliders(bool enable) override;

 private:
  std::vector<Host::Ref<Part>> _parts;
};

using DragItemColliderEnabler3D = DragItemColliderEnabler<Host::Collider>;
using DragItemColliderEnabler2D = DragItemColliderEnabler<Host::Collider2D>;
using DragItemColliderEnablerUiGraphic = DragItemColliderEnabler<Host::Graphic>;

}  // namespace Ombrel::Reading::DragAndDrop
