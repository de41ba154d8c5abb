#include "host/physics/SphereCollider.h"

#include <algorithm>

namespace Host {

void SphereCollider::Describe(Description<SphereCollider>& d) {
  d.Bases<Collider>().Field("radius", &SphereCollider::_radius).Field("center", &SphereCollider::_center);
}

void SphereCollider::SetRadius(float radius) {
  _radius = radius;
  ForgetShape();
}

Volume SphereCollider::Measure() const {
  Vector3 radii = glm::abs(Owner().Scale() * _radius);
  return {.Center = Owner().ToWorld(_center), .Radius = std::max({radii.x, radii.y, radii.z})};
}

}  // namespace Host
