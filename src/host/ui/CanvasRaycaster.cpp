/*
 * Turns a screen position into hits on the graphics of one canvas. Cast has RefreshCandidates
 * rebuild its list when the view has changed, brings outdated pixel bounds up to date, and asks
 * CatchesPixel last, once the cheaper bounds contain the position.
 */
#include "host/ui/CanvasRaycaster.h"

#include "host/ui/Canvases.h"
#include "host/ui/Graphic.h"

namespace Host {

// With a camera, that camera must be running too. Without one, a world canvas is not seen, while
// the other modes are.
static bool IsSeen(const Canvas& canvas, const Ref<Camera>& camera) {
  return canvas.IsRunning() && (camera ? camera->IsRunning() : canvas.Mode() != CanvasMode::World);
}

void CanvasRaycaster::Describe(Description<CanvasRaycaster>& d) {
  d.Bases<Raycaster>().OnePerObject().Requires<Canvas>();
}

void CanvasRaycaster::Cast(Vector2 position, std::vector<PointerHit>& hits) {
  auto canvas = Owner().Get<Canvas>();
  auto camera = canvas ? canvas->ViewCamera() : nullptr;
  if (!canvas || !IsSeen(*canvas, camera)) return;
  RefreshCandidates(*canvas, camera);
  auto& content = canvas->Content();
  for (auto& [depth, object, poseVersion, pixels] : _candidates) {
    // A move does not raise the canvases' version, so the list survives it and just this object's
    // bounds are worked out again.
    if (auto now = object->PoseVersion(); std::exchange(poseVersion, now) != now)
      pixels = content[depth].Graphic->Rectangle().PixelBounds(camera);
    if (!pixels.Contains(position) || !content[depth].CatchesPixel(position, camera)) continue;
    auto& graphic = *content[depth].Graphic;
    hits.push_back({.Target = graphic.Owner(),
                    .Camera = camera,
                    .SortingOrder = canvas->SortingOrder(),
                    .Distance = camera ? camera->DepthOf(canvas->Root().Owner().Position()) : 0,
                    .Depth = depth,
                    .WorldPoint = *graphic.Rectangle().ScreenToWorld(position, camera)});
  }
}

void CanvasRaycaster::RefreshCandidates(const Canvas& canvas, const Ref<Camera>& camera) {
  View view{.Version = The<Canvases>().Version(), .Camera = camera.Get()};
  if (camera) {
    view.CameraPose = camera->Owner().PoseVersion();
    view.Size = camera->ViewSize();
    view.WorldSize = camera->WorldSizeAt(1);
    view.IsOrthographic = camera->Lens.IsOrthographic;
  }
  if (std::exchange(_view, view) == view) return;
  _candidates.clear();
  for (int depth = 0; auto& entry : canvas.Content()) {
    // Depth also counts the entries skipped here, those of nested canvases, because Cast uses it
    // as an index into the whole content.
    if (entry.Nearest == &canvas) _candidates.push_back({depth, &entry.Graphic->Owner()});
    ++depth;
  }
}

std::optional<Rect> CanvasRaycaster::ScreenArea(const SceneObject& object) {
  auto rectangle = object.Get<RectTransform>();
  auto canvas = object.GetAbove<Canvas>();
  if (!rectangle || !canvas || &canvas->Owner() != &Owner()) return std::nullopt;
  auto camera = canvas->ViewCamera();
  return IsSeen(*canvas, camera) ? std::optional(rectangle->PixelBounds(camera)) : std::nullopt;
}

}  // namespace Host
