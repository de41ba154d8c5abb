/*
 * Flattens the active objects under a root canvas into a drawing list and answers tint and hit
 * tests from it. Gather walks depth first and hands each object the canvases and the chain of
 * filters above it, so an entry needs no walk back up the tree. The list is rebuilt once the
 * version of `Canvases` has moved.
 */
#include "host/ui/CanvasContent.h"

#include "host/ui/Canvas.h"
#include "host/ui/Canvases.h"
#include "host/ui/Graphic.h"

namespace Host {

Color CanvasContent::Entry::Tint() const {
  auto tint = Color::White();
  for (auto filter = Filters; filter; filter = filter->Outer) tint = tint * filter->Own->TintOf(*Graphic);
  return tint;
}

bool CanvasContent::Entry::CatchesPixel(Vector2 pixel, const Ref<Camera>& camera) const {
  if (Graphic->IsDestroyed() || !Graphic->CatchesPointers()) return false;
  // Any filter in the chain can refuse pointers, while only those drawn by the same canvas clip.
  for (auto filter = Filters; filter; filter = filter->Outer)
    if (!filter->Own->AdmitsPointers()) return false;
  bool isInside = Graphic->Rectangle().ContainsPixel(pixel, camera);
  ForEachClipArea([&](const RectTransform& area) { isInside = isInside && area.ContainsPixel(pixel, camera); });
  return isInside;
}

const std::vector<CanvasContent::Entry>& CanvasContent::Of(const Canvas& root) {
  auto version = The<Canvases>().Version();
  if (std::exchange(_version, version) == version) return _entries;
  _entries.clear();
  _filters.clear();
  Gather(root.Owner(), {nullptr, &root, &root, nullptr});
  return _entries;
}

void CanvasContent::Gather(const SceneObject& object, Entry place) {
  if (!object.IsActiveInHierarchy()) return;
  if (auto canvas = object.Get<Canvas>()) {
    if (!canvas->IsRunning()) return;
    place.Nearest = canvas.Get();
    if (canvas->HasOwnSortingOrder()) place.DrawnBy = canvas.Get();
  }
  // Filters are collected before graphics, so that one also covers graphics that stand earlier on
  // the same object. Entries keep pointers into `_filters`, which a deque leaves valid when it
  // grows at the end.
  for (auto& component : object.ComponentList())
    if (auto filter = dynamic_cast<IGraphicFilter*>(component.Get()); filter && component->IsRunning())
      place.Filters = &_filters.emplace_back(Filter{filter, place.Filters, place.DrawnBy});
  for (auto& component : object.ComponentList())
    if ((place.Graphic = dynamic_cast<Graphic*>(component.Get())) && component->IsRunning()) _entries.push_back(place);
  // `place` goes by value, so a child's filters and canvases don't reach its siblings.
  for (auto& child : object.ChildList()) Gather(*child, place);
}

}  // namespace Host
