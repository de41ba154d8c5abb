/*
 * Draws random points one axis at a time, and turns a viewing rotation so that another axis leads.
 */
#include "legacy/util/math/VectorUtilities.h"

#include "legacy/util/math/MathUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Utilities::VectorUtilities {

Vector3 GetRandom(Vector3 inclusiveMin, Vector3 exclusiveMax) {
  Vector3 drawn;
  for (int axis = 0; axis < 3; ++axis) drawn[axis] = MathUtilities::GetRandom(inclusiveMin[axis], exclusiveMax[axis]);
  return drawn;
}

Vector3 GetRandomContainedPoint(const Bounds& bounds) { return GetRandom(bounds.Min(), bounds.Max()); }

// The quarter turn about y acts first, as the right-hand factor: it lays the negative x axis where
// the look rotation expects the forward axis.
Quaternion RotationWithXLookingAt(Vector3 unitDirection, Vector3 localUpDirection) {
  return LookRotation(unitDirection, localUpDirection) * FromEuler({0, 90, 0});
}

}  // namespace Ombrel::Keldra::Reading::Utilities::VectorUtilities
