/*
 * Keeps a body on the physics roster while it is enabled, and finds the colliders that move with
 * it.
 */
#include "host/physics/Body.h"

#include "host/physics/Physics.h"

namespace Host {

void Body::Axes::Describe(Description<Axes>& d) { d.Field("x", &Axes::X).Field("y", &Axes::Y).Field("z", &Axes::Z); }

void Body::Describe(Description<Body>& d) {
  d.OnePerObject()
      .Field("isKinematic", &Body::_isKinematic)
      .Field("usesGravity", &Body::UsesGravity)
      .Field("mass", &Body::Mass)
      .Field("frozen", &Body::Frozen);
}

void Body::SetKinematic(bool isKinematic) {
  // Only a real change clears the motion; setting the same value again keeps the velocity and just
  // wakes the body.
  if (std::exchange(_isKinematic, isKinematic) != isKinematic) BeginAnew();
  Wake();
}

std::vector<Collider*> Body::Colliders() const {
  std::vector<Collider*> own;
  // A collider below a nested body has that one as its nearest, so it is left out here.
  for (auto& each : Owner().GetAllBelow<Collider>())
    if (each->IsRunning() && each->Owner().GetAbove<Body>() == this) own.push_back(each.Get());
  return own;
}

void Body::OnEnabled() {
  BeginAnew();
  The<Physics>().Bodies.Join(*this, _place);
}

void Body::OnDisabled() { The<Physics>().Bodies.Leave(_place); }

void Body::BeginAnew() {
  _velocity = _spin = Vector3(0);
  Wake();
}

}  // namespace Host
