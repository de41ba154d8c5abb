#pragma once
#include "host/looks/Material.h"
#include "presentation/themes/ThemeService.h"
#include "word-layouts/sound-boxes/boxes/ElkoninStagingAreaView.h"

namespace Ombrel::WordLayouts {

// The two materials with which the toy draws one box. Their pictures have four looks, of which the offset chooses.
struct DropZoneHighlight {
  Host::Shared<Host::Material> Box, Funnel;

  void SetColorBlue() const { Shift(1, 0); }
  void SetColorPink() const { Shift(1, 0.5f); }
  void ToggleRing(bool isActive) const { Shift(0, isActive ? 0.5f : 0); }

 private:
  void Shift(int axis, float offset) const {
    for (auto& material : {Box, Funnel}) material->MapOf("_BaseMap").Offset[axis] = offset;
  }
};

// Colours the sound boxes: an empty one is pink; a full one, or one under a dragged Voxling, is blue. All wear a ring
// while a Voxling is dragged.
class BoxLights final : public Host::Object {
 public:
  explicit BoxLights(Host::Ref<ElkoninStagingAreaView> stagingArea) : _stagingArea(std::move(stagingArea)) {}

  Host::Task<> SetUp(Host::Injected<ThemeService::ThemeService> theme, Host::CancelToken token);
  void Follow(IDragItem& item);
  void EndDrag();  // also for one that was cancelled

 private:
  using Item = Host::Ref<IDragItem>;
  using Zone = Host::Ref<Reading::DragAndDrop::IDropZone>;

  void OnDragBegin(Item, Host::Ref<Host::Pointer>);
  void OnDragEnd(Item, Host::Ref<Host::Pointer>) { EndDrag(); }
  void OnPointerEnter(Zone box, Host::Ref<Host::Pointer>);
  void OnPointerExit(Zone box, Host::Ref<Host::Pointer>);
  void OnAdd(Item item);
  void OnRemove(Item item);
  const DropZoneHighlight& HighlightOf(const Zone& box) const;

  Host::Ref<ElkoninStagingAreaView> _stagingArea;
  std::vector<DropZoneHighlight> _dropZoneHighlights;
  bool _isDragging = false;
};

}  // namespace Ombrel::WordLayouts
