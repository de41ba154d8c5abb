#pragma once
#include <optional>

#include "host/core/Bounds.h"

namespace Host {

struct Plane {
  Vector3 Normal{0, 0, 1}, Point{0};
};

// Half a line.
struct Ray {
  // Where its whole line runs through a solid; behind the origin the distances are negative.
  struct Passage {
    float In, Out;
  };

  Vector3 Origin{0}, Direction{0, 0, 1};  // of length 1

  Vector3 At(float distance) const { return Origin + Direction * distance; }
  std::optional<float> DistanceTo(const Plane& plane) const;  // none if it is parallel, or not in front
  std::optional<float> DistanceTo(const Bounds& box) const;   // 0 from inside
  std::optional<Passage> Through(const Bounds& box) const;
};

}  // namespace Host
