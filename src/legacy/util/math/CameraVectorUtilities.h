#pragma once
#include <optional>

#include "host/cameras/Camera.h"
#include "host/ui/RectTransform.h"

namespace Ombrel {

// Where a finger on the screen is in the world.
namespace Keldra::Reading::Utilities::CameraVectorUtilities {

// None if the ray is parallel to the plane, starts on it or leads away from it.
std::optional<Host::Vector3> GetIntersectionOnPlane(const Host::Ray& ray, const Host::Plane& plane);
std::optional<Host::Vector3> GetScreenPointProjectionOnPlane(Host::Ref<Host::Camera> camera, Host::Vector2 screenPoint,
                                                             const Host::Plane& plane);

bool IsIntersectingBounds(const Host::Ray& ray, const Host::Bounds& bounds);
bool IsScreenPointProjectionOnBounds(Host::Ref<Host::Camera> camera, Host::Vector2 screenPoint,
                                     const Host::Bounds& bounds);

// In the space of the rectangle's parent. A view that misses the rectangle's plane gives the rectangle's own place.
Host::Vector2 ScreenToRectLocalPoint(Host::Ref<Host::Camera> camera, Host::Ref<Host::RectTransform> rect,
                                     Host::Vector2 screenPoint);
Host::Vector2 WorldToRectPoint(Host::Ref<Host::Camera> camera, Host::Ref<Host::RectTransform> rect,
                               Host::Vector3 worldPoint);
// The origin, for a view that misses the rectangle's plane.
Host::Vector3 ScreenToRectWorldPoint(Host::Ref<Host::Camera> camera, Host::Ref<Host::RectTransform> rect,
                                     Host::Vector2 screenPoint);

}  // namespace Keldra::Reading::Utilities::CameraVectorUtilities

namespace CameraVectorUtilities = Keldra::Reading::Utilities::CameraVectorUtilities;

}  // namespace Ombrel
