/*
 * Answers ray and overlap questions from the roster of colliders, and drives bodies and triggers
 * in each fixed step. The simulation exists only while there are bodies that are not kinematic,
 * and it is dropped when the layers that may collide change.
 */
#include "host/physics/Physics.h"

#include <algorithm>

#include "host/frame/Frames.h"
#include "host/frame/Standstill.h"
#include "host/physics/Simulation.h"

namespace Host {

Physics::Physics() {
  The<Frames>().On(Phase::Outside).Add({this, &Physics::OnFrameBegun});
  The<Frames>().On(Phase::Bodies).Add({this, &Physics::OnFixedStep});
}

// Stands here because destroying the simulation needs its full type, which this file includes.
Physics::~Physics() = default;

bool Physics::Answers(const Collider& collider, LayerMask layers) const {
  // Destroyed colliders can still be met on the roster, so they are sorted out here.
  return layers.Contains(collider.Owner().Layer()) && !collider.IsDestroyed() && (HitsTriggers || !collider.IsTrigger);
}

std::vector<RayHit> Physics::CastAll(const Ray& ray, float length, LayerMask layers) {
  std::vector<RayHit> hits;
  Colliders.Walk([&](Collider& each) {
    auto passage = Answers(each, layers) ? each.Passage(ray) : std::nullopt;
    // A negative way in means that the ray begins inside the collider or past it; neither is a
    // hit.
    if (!passage || passage->In < 0 || passage->In > length) return;
    Vector3 point = ray.At(passage->In);
    hits.push_back({each, passage->In, point, each.Shape().NormalAt(point, ray.Direction)});
  });
  // Colliders at equal distances keep the order of the roster, so `Cast` picks the same one each
  // time.
  std::stable_sort(hits.begin(), hits.end(), [](auto& a, auto& b) { return a.Distance < b.Distance; });
  return hits;
}

std::optional<RayHit> Physics::Cast(const Ray& ray, float length, LayerMask layers) {
  auto hits = CastAll(ray, length, layers);
  return hits.empty() ? std::nullopt : std::optional(hits.front());
}

std::vector<Ref<Collider>> Physics::Overlapping(Vector3 center, float radius, LayerMask layers) {
  std::vector<Ref<Collider>> found;
  Colliders.Walk([&](Collider& each) {
    if (Answers(each, layers) && each.Shape().Overlaps({.Center = center, .Radius = radius})) found.emplace_back(each);
  });
  return found;
}

void Physics::SetCollide(Layer a, Layer b, bool collide) {
  // Setting what already holds must not cost the simulation its memory.
  if (Collide(a, b) == collide) return;
  // Each layer keeps its own mask, so the pair is entered both ways round. For a layer with
  // itself, the second round changes nothing.
  for (auto [one, other] : {std::pair(a, b), std::pair(b, a)}) {
    auto& ignored = _ignored[one.Number];
    ignored = collide ? ignored.Without(other) : ignored.With(other);
  }
  _simulation.reset();  // it remembers which pairs may touch
}

void Physics::OnFixedStep() {
  // Triggers rest along with the bodies here, as the return comes before both.
  if (!Simulates || The<Standstill>().IsOn()) return;
  std::vector<Body*> falling;
  Bodies.Walk([&](Body& each) {
    if (!each.IsKinematic()) falling.push_back(&each);
  });
  if (falling.empty()) {
    // With nothing left to move, what it remembers of earlier steps goes too; the next body starts
    // with a new one.
    _simulation.reset();
  } else {
    if (!_simulation) _simulation = std::make_unique<Simulation>();
    _simulation->Step(falling, Frames::FixedStep);
  }
  // Comes after the bodies have moved, so that overlaps are those of this step, and before the
  // report that tells of them.
  _triggers.Track();
  _triggers.Report();
}

}  // namespace Host
