/*
 * Sizes, places and draws a tree of graphics, with mode, camera and scale taken from the outermost
 * canvas. Root finds that canvas and caches it against the version of `Canvases`, so whatever
 * alters the nesting or sorting must count a change there. Fit makes the root's rectangle cover
 * the view and does nothing on a nested canvas. For drawing, the root gathers one list of entries,
 * from which each canvas draws those assigned to it.
 */
#include "host/ui/Canvas.h"

#include <algorithm>
#include <cmath>

#include "host/scene/Scenes.h"
#include "host/ui/CanvasListener.h"
#include "host/ui/Canvases.h"
#include "host/ui/Graphic.h"
#include "host/window/Screen.h"

namespace Host {

void Canvas::Describe(Description<Canvas>& d) {
  d.Bases<Drawable>()
      .OnePerObject()
      .Requires<RectTransform>()
      .Field("mode", &Canvas::_mode)
      .Field("camera", &Canvas::_camera)
      .Field("distance", &Canvas::_distance)
      .Field("sortingOrder", &Canvas::_sortingOrder)
      .Field("referenceSize", &Canvas::_referenceSize)
      .Field("match", &Canvas::_match);
}

void Canvas::SetMode(CanvasMode mode) {
  _mode = mode;
  Fit();
}

void Canvas::SetWorldCamera(Ref<Camera> camera) {
  _camera = std::move(camera);
  Fit();
}

void Canvas::SetReferenceSize(Vector2 size) {
  _referenceSize = size;
  Fit();
}

void Canvas::SetMatch(std::optional<float> match) {
  _match = match;
  Fit();
}

void Canvas::SetSortingOrder(std::optional<int> order) {
  _sortingOrder = order;
  The<Canvases>().CountChange();
}

int Canvas::SortingOrder() const {
  for (auto& canvas : Owner().GetAllAbove<Canvas>())
    if (canvas->_sortingOrder) return *canvas->_sortingOrder;
  return 0;
}

Canvas& Canvas::Root() const {
  auto version = The<Canvases>().Version();
  // The lookup is repeated when the version has moved or the cached reference is empty. Outer
  // canvases fill their own caches on the way up.
  if (std::exchange(_versionOfRoot, version) != version || !_root) {
    auto parent = Owner().Parent();
    auto outer = parent ? parent->GetAbove<Canvas>() : nullptr;
    _root = outer ? outer->Root() : const_cast<Canvas&>(*this);
  }
  return *_root;
}

bool Canvas::IsOverlay() const {
  return Mode() == CanvasMode::Overlay || (Mode() == CanvasMode::Camera && !WorldCamera());
}

Ref<Camera> Canvas::ViewCamera() const {
  if (IsOverlay()) return nullptr;
  if (auto camera = WorldCamera()) return camera;
  // Only a World canvas gets here, since one in Camera mode without a camera counts as an overlay.
  for (auto& camera : The<Scenes>().FindAll<Camera>())
    if (camera->IsRunning() && !camera->Target && camera->Layers.Contains(Owner().Layer())) return camera;
  return nullptr;
}

// Fitting

void Canvas::OnFieldsSet() {
  The<Canvases>().CountChange();
  Fit();
}

void Canvas::OnEnabled() {
  Drawable::OnEnabled();
  The<Canvases>().Running.Join(*this, _place);
  Fit();
  TellSwitched();
}

void Canvas::OnDisabled() {
  Drawable::OnDisabled();
  The<Canvases>().Running.Leave(_place);
  TellSwitched();
}

void Canvas::TellSwitched() {
  // The change is counted before the listeners are told, so that one asking for the root or the
  // content gets a fresh answer.
  The<Canvases>().CountChange();
  for (auto& listener : Owner().GetAllBelow<ICanvasListener>()) listener->OnCanvasChanged();
}

Vector2 Canvas::ViewSize() const {
  // At least 1 by 1, since callers divide by it. A World canvas may have no camera to ask;
  // ScaleFactor and Fit return before they come here for one.
  return glm::max(Vector2(1), IsOverlay() ? The<Screen>().Size() : WorldCamera()->ViewSize());
}

float Canvas::ScaleFactor() const {
  auto& root = Root();
  if (root._mode == CanvasMode::World || root._referenceSize.x <= 0 || root._referenceSize.y <= 0) return 1;
  // With a view of 2560 by 720 and a reference of 1280 by 720 the ratios are 2 and 1: no match
  // gives 1, a match of 0 gives 2, and 0.5 gives about 1.41.
  auto ratio = ViewSize() / root._referenceSize;
  if (!root._match) return std::min(ratio.x, ratio.y);
  return std::pow(ratio.x, 1 - *root._match) * std::pow(ratio.y, *root._match);
}

Canvas::Pose Canvas::WantedPose() const {
  if (IsOverlay()) return {Vector3(ViewSize() / 2.0f, 0), NoRotation, ScaleFactor(), Owner().PoseVersion()};
  auto& eye = _camera->Owner();
  float unitsPerPixel = _camera->WorldSizeAt(_distance).y / ViewSize().y;
  return {eye.Position() + eye.Forward() * _distance, eye.Rotation(), unitsPerPixel * ScaleFactor(),
          Owner().PoseVersion()};
}

void Canvas::Fit() {
  if (_mode == CanvasMode::World || &Root() != this || !Owner().Scene()) return;
  auto& rectangle = Rectangle();
  rectangle.SetPivot(Vector2(0.5f));
  // The size is in units, so that size times scale fills the view: 2560 by 720 at a factor of 2
  // makes 1280 by 360.
  rectangle.SetSize(ViewSize() / ScaleFactor());

  auto pose = WantedPose();
  if (pose == _pose) return;
  Owner().SetRotation(pose.Rotation);
  Owner().SetScale(Vector3(pose.Scale));
  Owner().SetPosition(pose.Position);
  // Asked again because setting the pose changes the object's pose version; with the older one
  // stored, each Fit would set it anew. A move from elsewhere changes the version too, and the
  // next Fit undoes it.
  _pose = WantedPose();
}

// Showing

const std::vector<CanvasContent::Entry>& Canvas::Content() const {
  auto& root = Root();
  return root._content.Of(root);
}

DrawOrder Canvas::Order() const {
  return {.SortingOrder = SortingOrder(),
          .Position = IsOverlay() ? Vector3(0) : Root().Owner().Position(),
          .IsOnScreen = IsOverlay(),
          .OnlyCamera = Mode() == CanvasMode::Camera ? WorldCamera().Get() : nullptr};
}

void Canvas::Draw(DrawList& list) {
  for (auto& entry : Content()) {
    if (entry.DrawnBy != this) continue;
    auto tint = entry.Tint();
    if (tint.A <= 0) continue;
    list.SetClip(std::nullopt);
    // Each area's rectangle is in that area's own space, so its transform is placed first. The
    // graphic's own comes last, for its Draw.
    entry.ForEachClipArea([&](const RectTransform& area) {
      list.Place(area.Owner().LocalToWorld());
      list.NarrowClip(area.LocalRect());
    });
    list.Place(entry.Graphic->Owner().LocalToWorld());
    entry.Graphic->Draw(list, tint);
  }
}

}  // namespace Host
