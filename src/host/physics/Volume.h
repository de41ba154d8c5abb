#pragma once
#include <optional>

#include "host/core/Ray.h"

namespace Host {

// The room that a collider takes in the world: a turned box, or a ball if it has a radius. It is true to
// size, also without any depth, and touching counts as overlapping.
struct Volume {
  // A stretch of a way, in parts of it from 0 to 1.
  struct Stretch {
    float From, To;
  };

  Vector3 Center{0};
  Quaternion Rotation = NoRotation;
  Vector3 HalfSize{0};
  float Radius = 0;

  Bounds Box() const;
  float DistanceTo(Vector3 point) const;  // 0 inside
  Vector3 NormalAt(Vector3 surfacePoint, Vector3 seenAlong) const;
  std::optional<Ray::Passage> Passage(const Ray& ray) const;
  bool Overlaps(const Volume& other) const { return Meeting(other, Vector3(0)).has_value(); }
  // Where it touched `other` while it came straight to its place by `travel`.
  std::optional<Stretch> Meeting(const Volume& other, Vector3 travel) const;
  bool operator==(const Volume&) const = default;
};

}  // namespace Host
