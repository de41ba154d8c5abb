#include "host/core/Bounds.h"

namespace Host {

Bounds Bounds::Around(std::span<const Vector3> points) {
  if (points.empty()) return {};
  Vector3 min = points[0], max = min;
  for (auto point : points) {
    min = glm::min(min, point);
    max = glm::max(max, point);
  }
  return Between(min, max);
}

bool Bounds::Overlaps(const Bounds& other) const {
  return glm::all(glm::lessThanEqual(Min(), other.Max())) && glm::all(glm::lessThanEqual(other.Min(), Max()));
}

Bounds Bounds::Transformed(const Matrix& matrix) const {
  Vector3 size(0);
  for (int axis = 0; axis < 3; ++axis) size += glm::abs(Vector3(matrix[axis]) * Size[axis]);
  return {matrix * Vector4(Center, 1), size};
}

}  // namespace Host
