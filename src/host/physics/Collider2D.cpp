/*
 * Answers questions about points for flat shapes made of a closed path and a radius around it. The
 * shape and its box are measured in the world on demand and kept until the pose version changes or
 * a field is set, so that each answer starts from current measures.
 */
#include "host/physics/Collider2D.h"

#include <algorithm>

#include "host/physics/Physics.h"

namespace Host {

// Counts the edges that a line from the point towards greater x crosses; an odd number means
// inside. This holds for concave paths too.
static bool Surrounds(const std::vector<Vector2>& corners, Vector2 point) {
  bool isInside = false;
  Vector2 a = corners.back();
  for (Vector2 b : corners) {
    // An edge counts only if its ends lie on different sides of the point's height. This leaves
    // out level edges, which would divide by zero, and counts a corner shared by two edges once.
    if ((a.y > point.y) != (b.y > point.y) && point.x < Lerp(a.x, b.x, (point.y - a.y) / (b.y - a.y)))
      isInside = !isInside;
    a = b;
  }
  return isInside;
}

static Vector2 ClosestOnBorder(const std::vector<Vector2>& corners, Vector2 point) {
  Vector2 a = corners.back(), closest = a;
  for (Vector2 b : corners) {
    // Equal ends, as in a disc's path of one corner, would divide zero by zero.
    float part = a == b ? 0 : std::clamp(glm::dot(point - a, b - a) / glm::dot(b - a, b - a), 0.0f, 1.0f);
    if (Vector2 here = Lerp(a, b, part); glm::distance(here, point) < glm::distance(closest, point)) closest = here;
    a = b;
  }
  return closest;
}

void Collider2D::Describe(Description<Collider2D>& d) { d.Field("offset", &Collider2D::_offset); }

bool Collider2D::Contains(Vector2 point) const {
  auto& box = Box();
  // The point takes the box's own depth, so that only x and y decide. The box spares most far
  // points the walk along the path.
  return box.Contains({point, box.Center.z}) && ClosestPoint(point) == point;
}

Vector2 Collider2D::ClosestPoint(Vector2 point) const {
  auto& [corners, radius] = Measured().Shape;
  if (Surrounds(corners, point)) return point;
  Vector2 onBorder = ClosestOnBorder(corners, point);
  float distance = glm::distance(onBorder, point);
  // Goes from the path towards the point by the radius: at distance 5 with radius 2, two fifths of
  // the way. A distance of 0 has returned the point already, so nothing is divided by zero.
  return distance <= radius ? point : Lerp(onBorder, point, radius / distance);
}

void Collider2D::OnEnabled() { The<Physics>().Colliders2D.Join(*this, _place); }

void Collider2D::OnDisabled() { The<Physics>().Colliders2D.Leave(_place); }

const Collider2D::Measures& Collider2D::Measured() const {
  auto& owner = Owner();
  if (owner.PoseVersion() == _measured.PoseVersion) return _measured;

  Outline shape = LocalOutline();
  // The functions above read the last corner, so a path needs at least one.
  if (shape.Corners.empty()) shape.Corners = {{0, 0}};
  Vector2 radii = glm::abs(owner.Scale() * shape.Radius);
  // A disc stays a disc under uneven scale and takes the larger factor: radius 0.5 at scale 2 by 3
  // becomes 1.5.
  shape.Radius = std::max(radii.x, radii.y);
  std::vector<Vector3> points;
  for (auto& corner : shape.Corners) {
    corner = owner.ToWorld({corner + _offset, 0});
    points.emplace_back(corner, owner.Position().z);
  }
  Bounds box = Bounds::Around(points);
  // The radius widens the box on both sides, but not in depth.
  box.Size += Vector3(shape.Radius, shape.Radius, 0) * 2.0f;
  return _measured = {owner.PoseVersion(), box, std::move(shape)};
}

}  // namespace Host
