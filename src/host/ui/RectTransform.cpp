#include "host/ui/RectTransform.h"

#include <cmath>

#include "host/cameras/Camera.h"
#include "host/ui/Canvases.h"
#include "host/ui/Layout.h"

namespace Host {

void RectTransform::Describe(Description<RectTransform>& d) {
  d.OnePerObject()
      .Field("anchor", &RectTransform::_anchors)
      .Field("pivot", &RectTransform::_pivot)
      .Field("position", &RectTransform::_anchoredPosition)
      .Field("size", &RectTransform::_sizeDelta)
      .Field("margin", &RectTransform::_margin)
      .Field("hasTakenPosition", &RectTransform::_hasTakenPosition);
}

// Writing

void RectTransform::SetAnchors(Vector2 min, Vector2 max) {
  Anchors anchors{min, max, CurrentAnchors().Pivot};
  if (std::exchange(_anchors, anchors) != anchors) Place();
}

void RectTransform::SetPivot(Vector2 pivot) {
  if (std::exchange(_pivot, pivot) != pivot) Reshape();
}

void RectTransform::SetAnchoredPosition(Vector2 position) {
  if (std::exchange(_anchoredPosition, position) != position) Reshape();
}

void RectTransform::SetSizeDelta(Vector2 delta) {
  if (_anchors && _sizeDelta == delta) return;
  CenterUnlessAnchored();
  _sizeDelta = delta;
  Reshape();
}

void RectTransform::SetSize(Vector2 size) {
  CenterUnlessAnchored();
  SetSizeDelta(size - AnchorSpan().Size);
}

void RectTransform::SetSize(Axis axis, float size) {
  if (!_anchors) {  // the other axis goes on filling the parent
    _anchors = Anchors::Stretched();
    _anchors->Min[Index(axis)] = _anchors->Max[Index(axis)] = 0.5f;
    Place();
  }
  auto delta = _sizeDelta;
  delta[Index(axis)] = size - AnchorSpan().Size[Index(axis)];
  SetSizeDelta(delta);
}

Vector2 RectTransform::OffsetMin() const {
  return _writtenOffsets ? _writtenOffsets->Min : _anchoredPosition - _sizeDelta * Pivot();
}

Vector2 RectTransform::OffsetMax() const {
  return _writtenOffsets ? _writtenOffsets->Max : _anchoredPosition + _sizeDelta * (1.0f - Pivot());
}

void RectTransform::SetOffsets(Vector2 min, Vector2 max) {
  _anchors = CurrentAnchors();
  _sizeDelta = max - min;
  _anchoredPosition = min + _sizeDelta * Pivot();
  _writtenOffsets = Offsets{min, max};
  Place();
}

void RectTransform::FillParent() {
  SetAnchors(Vector2(0), Vector2(1));
  SetOffsets(Vector2(0), Vector2(0));
}

void RectTransform::CenterUnlessAnchored() {
  if (_anchors) return;
  _anchors = Anchors();
  Place();
}

// Following fields, moves and parents

void RectTransform::OnFieldsSet() {
  if (!std::exchange(_hasTakenPosition, true)) _anchoredPosition += Vector2(Owner().LocalPosition());
  if (!_anchors && _sizeDelta != Vector2(0)) _anchors = Anchors();
  if (auto margin = std::exchange(_margin, std::nullopt)) TakeMargin(*margin);
  _isSetUp = true;
  Reshape();
}

// Along a stretched axis it is kept from both edges, else from the edge that the rectangle hangs on.
void RectTransform::TakeMargin(const Insets& margin) {
  auto anchors = *(_anchors = CurrentAnchors());
  for (int i : {0, 1}) {
    if (anchors.Min[i] != anchors.Max[i]) {
      _sizeDelta[i] = -margin.Total()[i];
      _anchoredPosition[i] = margin.Low()[i] + _sizeDelta[i] * Pivot()[i];
    } else if (anchors.Min[i] == 0) {
      _anchoredPosition[i] = margin.Low()[i] + _sizeDelta[i] * Pivot()[i];
    } else if (anchors.Min[i] == 1) {
      _anchoredPosition[i] = -margin.High()[i] - _sizeDelta[i] * (1 - Pivot()[i]);
    }
  }
}

void RectTransform::OnEnabled() {
  if (auto parent = Owner().Parent()) The<Layout>().MarkChanged(*parent);
}

void RectTransform::OnDisabled() { OnEnabled(); }

void RectTransform::OnMoved() {
  if (_isPlacing) return;
  // While a template is being read, its object's position stands for the anchored one.
  auto span = _isSetUp ? AnchorSpan() : Rect();
  _anchoredPosition = Vector2(Owner().LocalPosition()) - (span.Min + span.Size * Pivot());
  _writtenOffsets.reset();
}

void RectTransform::OnParentChanged(Keep kept) {
  if (kept == Keep::WorldPose) OnMoved();
  Place();
}

void RectTransform::Reshape() {
  _writtenOffsets.reset();
  Place();
}

void RectTransform::Place() {
  if (!_isSetUp) return;
  auto span = AnchorSpan();
  auto size = span.Size + _sizeDelta;
  _isPlacing = true;
  Owner().SetLocalPosition({span.Min + span.Size * Pivot() + _anchoredPosition, Owner().LocalPosition().z});
  _isPlacing = false;

  Rect rect{-size * Pivot(), size};
  if (std::exchange(_rect, rect) == rect) return;
  for (auto& child : Owner().Children())
    if (auto below = child->Get<RectTransform>()) below->Place();
  if (Owner().IsActiveInHierarchy()) {
    The<Canvases>().CountChange();
    The<Layout>().MarkResized(Owner());
  }
  Resized.RaiseGuarded();
}

// Reading

Ref<RectTransform> RectTransform::Parent() const {
  auto parent = Owner().Parent();
  return parent.IsThere() ? parent->Get<RectTransform>() : nullptr;
}

Rect RectTransform::AnchorSpan() const {
  auto parent = Parent();
  if (!parent.IsThere()) return {};
  auto& outer = parent->LocalRect();
  return {outer.Min + outer.Size * AnchorMin(), outer.Size * (AnchorMax() - AnchorMin())};
}

std::array<Vector3, 4> RectTransform::WorldCorners() const {
  auto min = _rect.Min, max = _rect.Max();
  auto corner = [&](float x, float y) { return Owner().ToWorld({x, y, 0}); };
  return {corner(min.x, min.y), corner(min.x, max.y), corner(max.x, max.y), corner(max.x, min.y)};
}

std::optional<Vector3> RectTransform::ScreenToWorld(Vector2 pixel, const Ref<Camera>& camera) const {
  auto ray = camera ? camera->RayThrough(pixel) : Ray{Vector3(pixel, 0), {0, 0, 1}};
  auto normal = Owner().Forward();
  float slope = glm::dot(normal, ray.Direction);
  if (std::abs(slope) < 1e-6f) return std::nullopt;
  float distance = glm::dot(normal, Owner().Position() - ray.Origin) / slope;
  if (camera && distance < 0) return std::nullopt;
  return ray.At(distance);
}

std::optional<Vector2> RectTransform::ScreenToLocal(Vector2 pixel, const Ref<Camera>& camera) const {
  auto point = ScreenToWorld(pixel, camera);
  return point ? std::optional<Vector2>(Owner().ToLocal(*point)) : std::nullopt;
}

Rect RectTransform::PixelBounds(const Ref<Camera>& camera) const {
  Vector2 min(INFINITY), max(-INFINITY);
  for (auto corner : WorldCorners()) {
    Vector2 pixel = camera ? camera->WorldToScreen(corner) : corner;
    min = glm::min(min, pixel);
    max = glm::max(max, pixel);
  }
  return {min, max - min};
}

bool RectTransform::ContainsPixel(Vector2 pixel, const Ref<Camera>& camera) const {
  auto point = ScreenToLocal(pixel, camera);
  auto scale = Owner().Scale();
  return point && scale.x != 0 && scale.y != 0 && _rect.Contains(*point);
}

}  // namespace Host
