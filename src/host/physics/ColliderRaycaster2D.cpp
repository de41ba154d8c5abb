/*
 * Finds the 2D colliders under a pointer by meeting the flat plane of each with the ray, for the
 * base class to turn into hits.
 */
#include "host/physics/ColliderRaycaster2D.h"

#include "host/physics/Collider2D.h"
#include "host/physics/Physics.h"

namespace Host {

std::vector<CameraRaycaster::Touched> ColliderRaycaster2D::Along(const Ray& ray, LayerMask layers) {
  std::vector<Touched> touched;
  The<Physics>().Colliders2D.Walk([&](Collider2D& each) {
    auto& object = each.Owner();
    // Each object has its own depth, so under a perspective camera the same ray meets two objects'
    // planes at different x and y.
    auto distance = layers.Contains(object.Layer()) ? ray.DistanceTo(Plane{.Point = object.Position()}) : std::nullopt;
    if (distance && each.Contains(ray.At(*distance)) && !each.IsDestroyed()) touched.push_back({&object, *distance});
  });
  return touched;
}

std::optional<Bounds> ColliderRaycaster2D::BoxOf(const SceneObject& object) {
  auto collider = object.Get<Collider2D>();
  return collider ? std::optional(collider->Box()) : std::nullopt;
}

}  // namespace Host
