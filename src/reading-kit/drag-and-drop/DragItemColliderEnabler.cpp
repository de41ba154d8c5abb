#include "reading-kit/drag-and-drop/DragItemColliderEnabler.h"

namespace Ombrel::Reading::DragAndDrop {

using namespace Host;

static bool Catches(const Component& collider) { return collider.IsEnabled(); }
static bool Catches(const Graphic& graphic) { return graphic.IsEnabled() && graphic.CatchesPointers(); }
static void SetCatches(Component& collider, bool catches) { collider.SetEnabled(catches); }
static void SetCatches(Graphic& graphic, bool catches) { graphic.SetCatchesPointers(catches); }

template <class Part>
DragItemColliderEnabler<Part>::DragItemColliderEnabler(const SceneObject& object) : _parts(object.GetAllBelow<Part>()) {
  std::erase_if(_parts, [](auto& part) { return !Catches(*part); });
}

template <class Part>
void DragItemColliderEnabler<Part>::EnableColliders(bool enable) {
  for (auto& part : _parts)
    if (part) SetCatches(*part, enable);
}

template class DragItemColliderEnabler<Collider>;
template class DragItemColliderEnabler<Collider2D>;
template class DragItemColliderEnabler<Graphic>;

std::unique_ptr<IDragItemColliderEnabler> IDragItemColliderEnabler::For(const IDragItem& item) {
  switch (item.DragDropColliderType()) {
    case DragDropColliderType::Collider_3D:
      return std::make_unique<DragItemColliderEnabler3D>(item.Owner());
    case DragDropColliderType::Collider_2D:
      return std::make_unique<DragItemColliderEnabler2D>(item.Owner());
    default:
      return std::make_unique<DragItemColliderEnablerUiGraphic>(item.Owner());
  }
}

}  // namespace Ombrel::Reading::DragAndDrop
