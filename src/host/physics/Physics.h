#pragma once
#include <array>
#include <cmath>
#include <memory>
#include <vector>

#include "host/frame/Facility.h"
#include "host/physics/Body.h"
#include "host/physics/Triggers.h"

namespace Host {

class Collider2D;
class Simulation;

struct RayHit {
  Ref<Host::Collider> Collider;
  float Distance = 0;
  Vector3 Point{0}, Normal{0};
};

// Asks the colliders that are running, triggers among them, and in each fixed step moves the bodies and
// reports to the triggers. Every answer sees the moves of the same call.
class Physics final : public Facility {
 public:
  Physics();
  ~Physics() override;

  // Nearest first; among equals, the one that was switched on first. A ray misses what it starts in.
  std::vector<RayHit> CastAll(const Ray& ray, float length = INFINITY, LayerMask layers = LayerMask::Everything());
  std::optional<RayHit> Cast(const Ray& ray, float length = INFINITY, LayerMask layers = LayerMask::Everything());
  std::vector<Ref<Collider>> Overlapping(Vector3 center, float radius, LayerMask layers = LayerMask::Everything());

  // For bodies and triggers. At first every layer collides with every other.
  bool Collide(Layer a, Layer b) const { return !_ignored[a.Number].Contains(b); }
  void SetCollide(Layer a, Layer b, bool collide);

  Vector3 Gravity{0, -9.81f, 0};
  bool HitsTriggers = true;  // off, questions pass them over
  bool Simulates = true;     // off, no body moves and no trigger reports

  // Those that are running.
  Roster<Collider> Colliders;
  Roster<Collider2D> Colliders2D;
  Roster<Body> Bodies;

 private:
  void OnFrameBegun() { _triggers.Track(); }
  void OnFixedStep();
  bool Answers(const Collider& collider, LayerMask layers) const;

  std::array<LayerMask, Layer::Most> _ignored;
  Triggers _triggers;
  std::unique_ptr<Simulation> _simulation;  // only while a body can fall
};

}  // namespace Host
