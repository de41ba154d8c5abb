#pragma once
#include "reading-kit/drag-and-drop/DragAndDropSchemaBase.h"
#include "reading-kit/drag-and-drop/DragItemColliderEnabler.h"

namespace Ombrel::WordLayouts::Widgets::WordBreaker {

struct WordBreakerDragAndDropSchemaConfigData : Reading::DragAndDrop::SchemaConfigData {
  Host::Duration TweenTime{0.25};  // of every change of scale, and of the way home
  float HoverScale = 1.15f, DragScale = 1.25f, DefaultScale = 1;
  bool DragItemsFromInitialPointerPosition = false;  // the piece keeps the offset of the grab, not that of its data
};

// The rules for one piece that slides at its own height and stays where it is let go. There are no zones; only a
// cancelled drag sends it home.
class WorkBreakerDragAndDropSchema final : public Reading::DragAndDrop::DragAndDropSchemaBase {
 public:
  using Item = Host::Ref<Reading::DragAndDrop::IDragItem>;
  using Zone = Host::Ref<Reading::DragAndDrop::IDropZone>;

  void Initialize(Host::Ref<Host::SceneObject> dragParentTransform,
                  Host::Shared<Reading::DragAndDrop::SchemaConfigData> schemaConfigData) override;

  // With nothing to send home, neither completes.
  void ClearDropZones(const std::vector<Zone>&, Host::Callback<>) override {}
  void CancelActiveDrags(Host::Callback<> onComplete) override;

  void OnDragItemDragBegin(Item item, Host::Pointer& pointer) override;
  void OnDragItemDrag(Item item, Host::Pointer& pointer) override;
  void OnDragItemDragEnd(Item item, Host::Pointer&) override;
  void OnDragItemPointerEnter(Item item, Host::Pointer&) override;
  void OnDragItemPointerExit(Item item, Host::Pointer&) override;
  void OnDropZonePointerEnter(Zone, Host::Pointer&) override {}
  void OnDropZonePointerExit(Zone, Host::Pointer&) override {}

 private:
  void LetGo();
  void ClearDragState();
  void ScaleTo(const Item& item, float scale) const { item->TweenScale(_configuration->TweenTime, scale); }

  Host::Shared<WordBreakerDragAndDropSchemaConfigData> _configuration;
  Item _activeDragItem;
  std::unique_ptr<Reading::DragAndDrop::IDragItemColliderEnabler> _dragItemColliderEnabler;
  Host::Vector3 _dragOffset{0};
  float _dragItemDepth = 0;
};

}  // namespace Ombrel::WordLayouts::Widgets::WordBreaker
