#include "host/core/Ray.h"

#include <algorithm>
#include <cmath>

namespace Host {

constexpr float Parallel = 1e-7f;

std::optional<float> Ray::DistanceTo(const Plane& plane) const {
  float approach = glm::dot(Direction, plane.Normal);
  if (std::abs(approach) < Parallel) return std::nullopt;
  float distance = glm::dot(plane.Point - Origin, plane.Normal) / approach;
  return distance > 0 ? std::optional(distance) : std::nullopt;
}

std::optional<float> Ray::DistanceTo(const Bounds& box) const {
  auto passage = Through(box);
  if (!passage || passage->Out < 0) return std::nullopt;
  return std::max(passage->In, 0.0f);
}

std::optional<Ray::Passage> Ray::Through(const Bounds& box) const {
  Passage passage{-INFINITY, INFINITY};
  Vector3 low = box.Min() - Origin, high = box.Max() - Origin;
  for (int axis = 0; axis < 3; ++axis) {
    if (std::abs(Direction[axis]) < Parallel) {
      if (low[axis] > 0 || high[axis] < 0) return std::nullopt;
      continue;
    }
    float a = low[axis] / Direction[axis], b = high[axis] / Direction[axis];
    passage = {std::max(passage.In, std::min(a, b)), std::min(passage.Out, std::max(a, b))};
  }
  return passage.In <= passage.Out ? std::optional(passage) : std::nullopt;
}

}  // namespace Host
