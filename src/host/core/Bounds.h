#pragma once
#include <span>

#include "host/core/Geometry.h"

namespace Host {

// A box whose sides follow the axes.
struct Bounds {
  Vector3 Center{0}, Size{0};

  static Bounds Between(Vector3 a, Vector3 b) { return {(a + b) * 0.5f, glm::abs(b - a)}; }
  static Bounds Around(std::span<const Vector3> points);

  Vector3 Extents() const { return Size * 0.5f; }
  Vector3 Min() const { return Center - Extents(); }
  Vector3 Max() const { return Center + Extents(); }
  bool Contains(Vector3 point) const { return Overlaps({point}); }
  bool Overlaps(const Bounds& other) const;  // touching counts
  Bounds With(const Bounds& other) const { return Between(glm::min(Min(), other.Min()), glm::max(Max(), other.Max())); }
  Bounds Transformed(const Matrix& matrix) const;  // the box around this one, moved, turned and scaled
  bool operator==(const Bounds&) const = default;
};

}  // namespace Host
