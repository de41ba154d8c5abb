#include "host/physics/PolygonCollider2D.h"

namespace Host {

void PolygonCollider2D::Describe(Description<PolygonCollider2D>& d) {
  d.Bases<Collider2D>().Field("path", &PolygonCollider2D::_path);
}

Collider2D::Outline PolygonCollider2D::LocalOutline() const { return {.Corners = _path}; }

}  // namespace Host
