/*
 * Finds where screen points and rays meet planes, boxes and interface rectangles. For planes and
 * boxes a screen point first becomes a ray through the camera, and a miss comes back as none or
 * false. Rectangles do their own conversion, and a miss there becomes a zero vector.
 */
#include "legacy/util/math/CameraVectorUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Utilities::CameraVectorUtilities {

std::optional<Vector3> GetIntersectionOnPlane(const Ray& ray, const Plane& plane) {
  auto distance = ray.DistanceTo(plane);
  return distance ? std::optional(ray.At(*distance)) : std::nullopt;
}

std::optional<Vector3> GetScreenPointProjectionOnPlane(Ref<Camera> camera, Vector2 screenPoint, const Plane& plane) {
  return GetIntersectionOnPlane(camera->RayThrough(screenPoint), plane);
}

bool IsIntersectingBounds(const Ray& ray, const Bounds& bounds) { return ray.DistanceTo(bounds).has_value(); }

bool IsScreenPointProjectionOnBounds(Ref<Camera> camera, Vector2 screenPoint, const Bounds& bounds) {
  return IsIntersectingBounds(camera->RayThrough(screenPoint), bounds);
}

Vector2 ScreenToRectLocalPoint(Ref<Camera> camera, Ref<RectTransform> rect, Vector2 screenPoint) {
  // The converted point is relative to the rectangle, so its owner's position is added to reach
  // the parent's space. For an unturned, unscaled card at (2, 1), a local (1, -2) becomes (3, -1).
  return rect->ScreenToLocal(screenPoint, camera).value_or(Vector2(0)) + Vector2(rect->Owner().LocalPosition());
}

Vector2 WorldToRectPoint(Ref<Camera> camera, Ref<RectTransform> rect, Vector3 worldPoint) {
  return ScreenToRectLocalPoint(camera, rect, Vector2(camera->WorldToScreen(worldPoint)));
}

Vector3 ScreenToRectWorldPoint(Ref<Camera> camera, Ref<RectTransform> rect, Vector2 screenPoint) {
  return rect->ScreenToWorld(screenPoint, camera).value_or(Vector3(0));
}

}  // namespace Ombrel::Keldra::Reading::Utilities::CameraVectorUtilities
