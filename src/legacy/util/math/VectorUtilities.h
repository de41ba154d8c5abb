#pragma once
#include "host/core/Bounds.h"

namespace Ombrel {

// Vectors made from other vectors, and by chance.
namespace Keldra::Reading::Utilities::VectorUtilities {

inline Host::Vector3 WithX(Host::Vector3 source, float value) { return {value, source.y, source.z}; }
inline Host::Vector3 WithY(Host::Vector3 source, float value) { return {source.x, value, source.z}; }
inline Host::Vector3 WithZ(Host::Vector3 source, float value) { return {source.x, source.y, value}; }

Host::Vector3 GetRandom(Host::Vector3 inclusiveMin, Host::Vector3 exclusiveMax);  // draws x, then y, then z
Host::Vector3 GetRandomContainedPoint(const Host::Bounds& bounds);

// Points an object's negative x axis along the direction.
Host::Quaternion RotationWithXLookingAt(Host::Vector3 unitDirection, Host::Vector3 localUpDirection);

}  // namespace Keldra::Reading::Utilities::VectorUtilities

namespace VectorUtilities = Keldra::Reading::Utilities::VectorUtilities;

}  // namespace Ombrel
