/*
 * Measures a box in the world from its own size and centre, or from what its object's renderer
 * shows if no size is set.
 */
#include "host/physics/BoxCollider.h"

#include "host/looks/Renderer.h"

namespace Host {

void BoxCollider::Describe(Description<BoxCollider>& d) {
  d.Bases<Collider>().Field("size", &BoxCollider::_size).Field("center", &BoxCollider::_center);
}

Volume BoxCollider::Measure() const {
  auto& owner = Owner();
  // The absolute value keeps half sizes positive when the size or the scale is negative.
  return {owner.ToWorld(Center()), owner.Rotation(), glm::abs(Size() * owner.Scale()) * 0.5f};
}

Bounds BoxCollider::Box() const {
  if (_size) return {_center, *_size};
  auto renderer = Owner().Get<Renderer>();
  Bounds shown = renderer ? renderer->LocalBounds() : Bounds{};
  // Nothing to fit, or something without extent, gives a cube of size 1.
  return shown.Size == Vector3(0) ? Bounds{_center, Vector3(1)} : Bounds{_center + shown.Center, shown.Size};
}

void BoxCollider::SetBox(Bounds box) {
  _size = box.Size;
  _center = box.Center;
  // The pose has not changed, so the kept measures would otherwise stay in use.
  ForgetShape();
}

}  // namespace Host
