/*
 * Gives the rectangle's four corners around the origin; the base class adds offset, scale and
 * position.
 */
#include "host/physics/BoxCollider2D.h"

namespace Host {

void BoxCollider2D::Describe(Description<BoxCollider2D>& d) {
  d.Bases<Collider2D>().Field("size", &BoxCollider2D::_size);
}

Collider2D::Outline BoxCollider2D::LocalOutline() const {
  // A negative size only changes the order of the corners.
  Vector2 half = _size * 0.5f;
  return {.Corners = {-half, {half.x, -half.y}, half, {-half.x, half.y}}};
}

}  // namespace Host
