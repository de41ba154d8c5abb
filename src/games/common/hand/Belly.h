#pragma once
#include "host/core/Geometry.h"

namespace Ombrel::Games::Common {

// Where a hand points at a creature: below its middle, so that its face stays in view.
Host::Vector3 BellyOf(const auto& creature) {
  return glm::mix(creature.RootPosition(), creature.CenterPosition(), 0.4f);
}

}  // namespace Ombrel::Games::Common
