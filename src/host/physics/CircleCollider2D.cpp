/*
 * Describes a disc as one corner at the origin with a radius around it; the base class places and
 * scales it.
 */
#include "host/physics/CircleCollider2D.h"

namespace Host {

void CircleCollider2D::Describe(Description<CircleCollider2D>& d) {
  d.Bases<Collider2D>().Field("radius", &CircleCollider2D::_radius);
}

Collider2D::Outline CircleCollider2D::LocalOutline() const { return {.Corners = {Vector2(0)}, .Radius = _radius}; }

}  // namespace Host
