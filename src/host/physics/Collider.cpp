/*
 * Keeps a collider on the physics roster while it is enabled and answers from its measured shape,
 * which is taken anew only when the object's pose version differs from the one kept.
 */
#include "host/physics/Collider.h"

#include "host/physics/Physics.h"

namespace Host {

void Collider::Describe(Description<Collider>& d) { d.Field("isTrigger", &Collider::IsTrigger); }

Bounds Collider::WorldBounds() const { return IsRunning() ? Shape().Box() : Bounds{Owner().Position()}; }

std::optional<Ray::Passage> Collider::Passage(const Ray& ray) const {
  auto& measured = Measured();
  Vector3 aside = glm::cross(measured.Shape.Center - ray.Origin, ray.Direction);
  // For a ray direction of length 1, the cross product is as long as the centre's distance from
  // the ray's line. Rays that miss the surrounding ball are thus turned away before the costlier
  // test.
  if (glm::dot(aside, aside) > measured.Reach * measured.Reach) return std::nullopt;
  return measured.Shape.Passage(ray);
}

void Collider::OnEnabled() {
  ++_wakings;
  // A position from before it was switched off must not count as where it was last seen.
  _lastCenter.reset();
  The<Physics>().Colliders.Join(*this, _place);
}

void Collider::OnDisabled() { The<Physics>().Colliders.Leave(_place); }

const Collider::Measures& Collider::Measured() const {
  constexpr float Allowance = 1.001f;  // for rounding at the corners
  if (auto version = Owner().PoseVersion(); version != _measured.PoseVersion) {
    Volume shape = Measure();
    // The ball reaches to the box's corners, plus the rounding radius.
    _measured = {version, (glm::length(shape.HalfSize) + shape.Radius) * Allowance, shape};
  }
  return _measured;
}

}  // namespace Host
