#pragma once
#include <optional>

#include "reading-kit/drag-and-drop/DropZoneBase.h"

namespace Ombrel::Reading::DragAndDrop {

struct BinDropZoneData : DropZoneData {
  using DropZoneData::DropZoneData;
  std::optional<std::vector<Host::Ref<Host::SceneObject>>> AttachmentPoints;
};

// A zone for one piece at each of its attachment points. A piece takes the nearest free point, whatever
// the depth; in a full bin it pushes the nearest piece out. A bin without points gives the piece itself back.
class BinDropZone : public DropZoneBase {
 public:
  Host::Ref<IDragItem> AddDragItem(Host::Ref<IDragItem> item) override;
  void RemoveDragItem(Host::Ref<IDragItem> item) override;
  std::vector<Host::Ref<IDragItem>> GetDragItems() const override;
  Host::Ref<Host::SceneObject> GetDropTransform(Host::Ref<IDragItem> item) const override;  // none if it isn't held

 protected:
  void OnInit() override;
  bool CheckIfFull() const override;

 private:
  struct BinDropLocationData {
    Host::Ref<IDragItem> CurrentDragItem;
    Host::Ref<Host::SceneObject> PositionTransform;
  };

  void RegisterAttachPositions(const std::vector<Host::Ref<Host::SceneObject>>& attachLocations);
  BinDropLocationData* FindClosestAttachmentPoint(const IDragItem& item, bool onlyEmpty);

  std::vector<BinDropLocationData> _dropLocations;
};

}  // namespace Ombrel::Reading::DragAndDrop
