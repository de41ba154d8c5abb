#pragma once

#include "reading-kit/drag-and-drop/DragAndDropSchemaBase.h"
#include "reading-kit/drag-and-drop/DragItemColliderEnabler.h"
#include "word-layouts/sorting/pieces/SortingDropzone.h"

namespace Ombrel::WordLayouts::Widgets::Sorting {

struct SortingRaycastSchemaConfiguration : Reading::DragAndDrop::SchemaConfigData {
  Host::Duration TweenTime{0.25};  // of every change of scale, and of the way home
  float HoverScale = 1.15f, DragScale = 1.25f, DefaultScale = 1;
  bool DragItemsFromInitialPointerPosition = false;
};

// The rules of dragging cards into bins, one at a time. A card that is released anywhere but over a bin with room
// goes back to where it was taken from; one whose drag is cancelled goes to the tray.
class SortingDragAndDropSchema final : public Reading::DragAndDrop::DragAndDropSchemaBase {
 public:
  using Item = Host::Ref<Reading::DragAndDrop::IDragItem>;
  using Zone = Host::Ref<Reading::DragAndDrop::IDropZone>;

  void Initialize(Host::Ref<Host::SceneObject> dragParentTransform,
                  Host::Shared<Reading::DragAndDrop::SchemaConfigData> schemaConfigData) override;

  // The wrong cards fly to the tray and vanish there; the right ones stay for good.
  void ClearDropZones(const std::vector<Zone>& dropZones, Host::Callback<> onComplete) override;
  void CancelActiveDrags(Host::Callback<> onComplete) override;

  void OnDragItemDragBegin(Item item, Host::Pointer& pointer) override;
  void OnDragItemDrag(Item item, Host::Pointer& pointer) override;
  void OnDragItemDragEnd(Item item, Host::Pointer& pointer) override;
  void OnDragItemPointerEnter(Item item, Host::Pointer& pointer) override;
  void OnDragItemPointerExit(Item item, Host::Pointer& pointer) override;
  void OnDropZonePointerEnter(Zone zone, Host::Pointer& pointer) override;
  void OnDropZonePointerExit(Zone zone, Host::Pointer& pointer) override;

 private:
  struct Drag {
    Card Held;
    Host::Ref<SortingDropzone> SourceBin, HoveredBin;
    std::size_t SourceSlot = 0;
    std::unique_ptr<Reading::DragAndDrop::IDragItemColliderEnabler> Colliders;
    float Depth = 0;
    Host::Vector3 Offset{0};
    Host::Vector2 StartPosition{0};
  };

  Host::Task<> WatchForButtonUp(Host::CancelToken token);
  bool IsDrop(const Host::Pointer& pointer) const;
  void EndDrag();
  void ScaleTo(const Card& card, float scale) const { card->TweenScale(_configuration->TweenTime, scale); }

  Host::Shared<SortingRaycastSchemaConfiguration> _configuration;
  Drag _drag;
  Host::CancelSource _watch;
};

}  // namespace Ombrel::WordLayouts::Widgets::Sorting
