#pragma once
#include "reading-kit/drag-and-drop/DropZoneBase.h"

namespace Ombrel::Reading::DragAndDrop {

// A zone for one piece: the next pushes it out.
class DefaultDropZone : public DropZoneBase {
 public:
  Host::Ref<IDragItem> AddDragItem(Host::Ref<IDragItem> item) override;
  void RemoveDragItem(Host::Ref<IDragItem> item) override;
  std::vector<Host::Ref<IDragItem>> GetDragItems() const override;

 protected:
  void OnInit() override { DropZoneDataCheck<DropZoneData>(); }
  bool CheckIfFull() const override { return bool(_currentDragItem); }

  Host::Ref<IDragItem> _currentDragItem;
};

}  // namespace Ombrel::Reading::DragAndDrop
