#pragma once
#include "host/core/Geometry.h"

namespace Host {

// Half a line.
struct Ray {
  Vector3 Origin{0}, Direction{0, 0, 1};  // of length 1

  Vector3 At(float distance) const { return Origin + Direction * distance; }
};

}  // namespace Host
