/*
 * Turns a pointer position into a ray and the colliders it meets into hits, and gives an object's
 * rectangle on the screen. Derived classes supply the colliders and boxes; without a running
 * camera there are no answers.
 */
#include "host/physics/CameraRaycaster.h"

namespace Host {

void CameraRaycaster::Cast(Vector2 position, std::vector<PointerHit>& hits) {
  auto camera = RunningCamera();
  if (!camera) return;
  Ray ray = camera->RayThrough(position);
  for (auto [object, distance] : Along(ray, camera->Layers)) {
    Vector3 point = ray.At(distance);
    // Hits carry the depth from the camera, not the length along the ray, and those beyond the far
    // limit are dropped.
    if (float depth = camera->DepthOf(point); depth <= camera->Lens.Far)
      hits.push_back({.Target = object, .Camera = camera, .Distance = depth, .WorldPoint = point});
  }
}

std::optional<Rect> CameraRaycaster::ScreenArea(const SceneObject& object) {
  auto camera = RunningCamera();
  auto box = camera && camera->Layers.Contains(object.Layer()) ? BoxOf(object) : std::nullopt;
  if (!box) return std::nullopt;
  // In the camera's space the box's extents along x and y are its half width and half height as
  // seen. Turned back into the world without their depth, they lead from the centre to two
  // opposite corners.
  Vector3 radii = box->Transformed(glm::inverse(camera->ToWorld())).Extents();
  Vector3 across = camera->Owner().Rotation() * Vector3(radii.x, radii.y, 0);
  Vector2 low = camera->WorldToScreen(box->Center - across), high = camera->WorldToScreen(box->Center + across);
  return Rect{low, high - low};
}

Ref<Camera> CameraRaycaster::RunningCamera() const {
  auto camera = Owner().Get<Camera>();
  return camera && camera->IsRunning() ? camera : nullptr;
}

}  // namespace Host
