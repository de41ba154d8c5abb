#pragma once
#include "host/core/Geometry.h"

namespace Ombrel::Games::Common {

// Where a hand points at a creature or a tile: below its middle, so that its face or its letter stays in view.
Host::Vector3 BellyOf(const auto& figure) { return glm::mix(figure.RootPosition(), figure.CenterPosition(), 0.4f); }

}  // namespace Ombrel::Games::Common
