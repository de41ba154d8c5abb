#pragma once
#include <optional>

#include "legacy/util/math/CameraVectorUtilities.h"

namespace Ombrel::Games::Common {

// Where a finger on the screen is in the world, as a service of a game's container. A ray that is parallel to a plane,
// starts on it or leads away from it has no point on it.
class CameraVectorResolver final : public Host::Object {
 public:
  using Hit = std::optional<Host::Vector3>;
  using View = Host::Ref<Host::Camera>;

  Hit GetScreenPointProjectionOnPlane(View camera, Host::Vector2 screenPoint, const Host::Plane& plane) const {
    return CameraVectorUtilities::GetScreenPointProjectionOnPlane(std::move(camera), screenPoint, plane);
  }
  Hit GetRayIntersectionOnPlane(const Host::Ray& ray, const Host::Plane& plane) const {
    return CameraVectorUtilities::GetIntersectionOnPlane(ray, plane);
  }
  bool IsRayIntersectingBounds(const Host::Ray& ray, const Host::Bounds& bounds) const {
    return CameraVectorUtilities::IsIntersectingBounds(ray, bounds);
  }
  bool IsScreenPointProjectionOnBounds(View camera, Host::Vector2 screenPoint, const Host::Bounds& bounds) const {
    return CameraVectorUtilities::IsScreenPointProjectionOnBounds(std::move(camera), screenPoint, bounds);
  }
};

using ICameraVectorResolver = CameraVectorResolver;

}  // namespace Ombrel::Games::Common
