#include "host/ui/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "host/frame/Frames.h"
#include "host/ui/Layout.h"

namespace Host {

// Rates are per second: what is left after t is exp(-rate * t).
static constexpr float FrictionRate = 2.5f, SpringRate = 14, BrakeRate = 40, FlingRate = 25;
static constexpr float RestingSpeed = 5, RestingDistance = 0.1f;
static constexpr float Give = 0.5f;  // how far content follows a pull beyond its end, at first

void ScrollView::Describe(Description<ScrollView>& d) {
  d.Bases<RectComponent>()
      .Field("content", &ScrollView::_content)
      .Field("viewport", &ScrollView::_viewport)
      .Field("horizontal", &ScrollView::ScrollsHorizontally)
      .Field("vertical", &ScrollView::ScrollsVertically)
      .Field("edges", &ScrollView::Edges)
      .Field("inertia", &ScrollView::HasInertia)
      .Field("wheelStep", &ScrollView::WheelStep);
}

// Where the content is

Rect ScrollView::ContentBounds() const {
  auto corners = _content->WorldCorners();
  Vector2 a = Viewport().Owner().ToLocal(corners[0]), b = Viewport().Owner().ToLocal(corners[2]);
  auto size = glm::abs(b - a), lack = glm::max(Viewport().Size() - size, 0.0f);
  return {glm::min(a, b) - lack * _content->Pivot(), size + lack};
}

Vector2 ScrollView::Overshoot(Vector2 shift) const {
  auto bounds = ContentBounds(), view = Viewport().LocalRect();
  return (glm::max(bounds.Min + shift - view.Min, 0.0f) + glm::min(bounds.Max() + shift - view.Max(), 0.0f)) *
         FreeAxes();
}

Vector2 ScrollView::Position() const {
  Vector2 position{0, 1};
  if (!_content) return position;
  auto bounds = ContentBounds(), view = Viewport().LocalRect();
  for (int i : {0, 1})
    if (float hidden = bounds.Size[i] - view.Size[i]; hidden > RestingDistance)
      position[i] = (view.Min[i] - bounds.Min[i]) / hidden;
  return position;
}

void ScrollView::SetPosition(Axis axis, float position) {
  if (!_content) return;
  The<Layout>().RebuildAllChanged();
  auto bounds = ContentBounds(), view = Viewport().LocalRect();
  int at = Index(axis);
  Vector2 shift{0};
  shift[at] = (view.Min - (bounds.Size - view.Size) * position - bounds.Min)[at];
  Velocity[at] = 0;
  Shift(shift);
}

void ScrollView::Shift(Vector2 by) { _content->SetAnchoredPosition(_content->AnchoredPosition() + by); }

// Fingers and the wheel

void ScrollView::OnBeginDrag(Pointer& pointer) {
  auto point = Viewport().ScreenToLocal(pointer.Position, pointer.PressCamera);
  if (point && _content) _grip = Grip{&pointer, *point, Overshoot() * (1 / Give - 1)};
}

void ScrollView::OnDrag(Pointer& pointer) {
  auto point = Viewport().ScreenToLocal(pointer.Position, pointer.PressCamera);
  if (!_grip || _grip->Finger != &pointer || !point || !_content) return;
  auto pull = (*point - std::exchange(_grip->Point, *point)) * FreeAxes() + _grip->Slack;
  auto beyond = Overshoot(pull);
  Vector2 followed{0};
  if (Edges == ScrollEdges::Elastic)
    followed = beyond * Give / (1.0f + glm::abs(beyond) * Give / glm::max(Viewport().Size(), 1.0f));
  _grip->Slack = beyond - followed;
  _dragged += pull - _grip->Slack;
  Shift(pull - _grip->Slack);
}

void ScrollView::OnEndDrag(Pointer& pointer) {
  if (_grip && _grip->Finger == &pointer) _grip.reset();
}

void ScrollView::OnScroll(Pointer& pointer) {
  if (!_content) return;
  auto notches = -pointer.Scroll;
  if (!ScrollsVertically) notches.x += pointer.Scroll.y;
  auto shift = notches * WheelStep * FreeAxes();
  Velocity = {0, 0};
  Shift(shift - Overshoot(shift));
}

// By itself

void ScrollView::OnLateUpdate() {
  if (!_content) return;
  auto seconds = static_cast<float>(The<Frames>().UnscaledDelta().count());
  if (_grip && !_grip->Finger->IsDragging) _grip.reset();
  auto dragged = std::exchange(_dragged, Vector2(0));
  if (!_grip)
    Coast(seconds);
  else if (seconds > 0)
    Velocity = Lerp(dragged / seconds, Velocity, std::exp(-FlingRate * seconds));

  auto position = Position();
  if (std::exchange(_reportedPosition, position) != position) Moved.RaiseGuarded(position);
}

void ScrollView::Coast(float seconds) {
  Velocity *= HasInertia ? FreeAxes() : Vector2(0);
  auto shift = Velocity * seconds;
  auto beyond = Overshoot(shift);
  for (int i : {0, 1}) {
    bool isBeyond = std::abs(beyond[i]) > RestingDistance;
    Velocity[i] *= std::exp(-(isBeyond ? BrakeRate : FrictionRate) * seconds);
    if (std::abs(Velocity[i]) < RestingSpeed || (isBeyond && Edges == ScrollEdges::Clamped)) Velocity[i] = 0;
    if (isBeyond) shift[i] -= beyond[i] * (Edges == ScrollEdges::Clamped ? 1 : 1 - std::exp(-SpringRate * seconds));
  }
  Shift(shift);
}

void ScrollView::OnDisabled() {
  RectComponent::OnDisabled();
  _grip.reset();
  Velocity = {0, 0};
}

}  // namespace Host
