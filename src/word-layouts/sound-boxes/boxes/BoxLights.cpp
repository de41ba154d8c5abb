/*
 * Keeps the two materials of each sound box in step with what the box holds and with the drag in
 * progress. SetUp comes first: it loads one highlight per box, in the order of the row, and
 * subscribes to the boxes. Follow adds the items whose drags are to be heard. After that the
 * callbacks do the work, sharing _isDragging and finding a highlight by the index of its box.
 */
#include "word-layouts/sound-boxes/boxes/BoxLights.h"

#include <array>

namespace Ombrel::WordLayouts {
using namespace Host;

static constexpr std::array ToyDropZoneHighlightMaterialAddressableKeys{"Dropzone01_Elkonin", "Dropzone02_Elkonin",
                                                                        "Dropzone03_Elkonin", "Dropzone04_Elkonin"};
static constexpr std::array ToyDropZoneFunnelHighlightMaterialAddressableKeys{
    "DropzoneFunnel01_Elkonin", "DropzoneFunnel02_Elkonin", "DropzoneFunnel03_Elkonin", "DropzoneFunnel04_Elkonin"};

Task<> BoxLights::SetUp(Injected<ThemeService::ThemeService> theme, CancelToken token) {
  auto load = [&](const char* key) { return WaitFor(theme->LoadAssetAsync<Material>(key), token); };
  // Loops over a copy, because other code can run during the awaits and refill the row's own
  // vector.
  for (auto& box : std::vector(_stagingArea->DropZones())) {
    // The count so far is the index of this box: 0 for the first, which gets the keys ending in
    // 01. There are four keys of each kind, so at() throws for a fifth box.
    auto index = _dropZoneHighlights.size();
    DropZoneHighlight highlight;
    highlight.Box = co_await load(ToyDropZoneHighlightMaterialAddressableKeys.at(index));
    highlight.Funnel = co_await load(ToyDropZoneFunnelHighlightMaterialAddressableKeys.at(index));
    // Stored before the callbacks are registered, so that an event from this box finds its
    // highlight.
    _dropZoneHighlights.push_back(highlight);
    box->RegisterOnPointerEnterCallback({this, &BoxLights::OnPointerEnter});
    box->RegisterOnPointerExitCallback({this, &BoxLights::OnPointerExit});
    box->RegisterOnAdd({this, &BoxLights::OnAdd});
    box->RegisterOnRemove({this, &BoxLights::OnRemove});
  }
  // Gives the first colours, as boxes filled before the subscription sent no event to this object.
  EndDrag();
}

void BoxLights::Follow(IDragItem& item) {
  item.RegisterOnDragBeginCallback({this, &BoxLights::OnDragBegin});
  item.RegisterOnDragEndCallback({this, &BoxLights::OnDragEnd});
}

void BoxLights::OnDragBegin(Item, Ref<Pointer>) {
  _isDragging = true;
  for (auto& highlight : _dropZoneHighlights) highlight.ToggleRing(true);
}

// Reads the colours from what the boxes hold now, not from earlier events, so a box left blue by a
// hovering pointer turns pink again if nothing was dropped. It needs a highlight for every box.
void BoxLights::EndDrag() {
  _isDragging = false;
  for (auto& box : _stagingArea->DropZones()) {
    auto& highlight = HighlightOf(box);
    highlight.ToggleRing(false);
    box->IsFull() ? highlight.SetColorBlue() : highlight.SetColorPink();
  }
}

void BoxLights::OnPointerEnter(Zone box, Ref<Pointer>) {
  if (_isDragging && !box->IsFull()) HighlightOf(box).SetColorBlue();
}

void BoxLights::OnPointerExit(Zone box, Ref<Pointer>) {
  if (_isDragging && !box->IsFull()) HighlightOf(box).SetColorPink();
}

void BoxLights::OnAdd(Item item) {
  if (auto index = _stagingArea->TryGetDropZoneIndex(item)) {
    _dropZoneHighlights[*index].SetColorBlue();
    _dropZoneHighlights[*index].ToggleRing(false);
  }
}

void BoxLights::OnRemove(Item item) {
  // The box raises this before it lets go of the item, so the lookup still finds the index. An
  // item that is in no box changes nothing.
  if (auto index = _stagingArea->TryGetDropZoneIndex(item)) {
    _dropZoneHighlights[*index].SetColorPink();
    _dropZoneHighlights[*index].ToggleRing(false);
  }
}

const DropZoneHighlight& BoxLights::HighlightOf(const Zone& box) const {
  auto& boxes = _stagingArea->DropZones();
  // Boxes and highlights share their indices. A box from outside the row gives the index one past
  // the last, at which at() throws.
  return _dropZoneHighlights.at(std::find(boxes.begin(), boxes.end(), box.As<ElkoninDropZone>()) - boxes.begin());
}

}  // namespace Ombrel::WordLayouts
