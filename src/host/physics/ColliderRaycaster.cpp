/*
 * Finds the 3D colliders along a pointer's ray for the base class, which turns them into hits.
 */
#include "host/physics/ColliderRaycaster.h"

#include "host/physics/Physics.h"
#include "host/pointers/PointerHandlers.h"
#include "host/scene/Delivery.h"

namespace Host {

static bool IsListenedTo(SceneObject& object) {
  return bool(NearestHandling<IPointerEnterHandler, IPointerDownHandler, IDragHandler, IPointerUpHandler, IClickHandler,
                              IDropHandler, IPointerExitHandler, IScrollHandler>(object));
}

std::vector<CameraRaycaster::Touched> ColliderRaycaster::Along(const Ray& ray, LayerMask layers) {
  std::vector<Touched> touched;
  The<Physics>().Colliders.Walk([&](Collider& each) {
    auto& object = each.Owner();
    auto passage = layers.Contains(object.Layer()) ? each.Passage(ray) : std::nullopt;
    // A collider wholly behind the ray's origin has a negative way out and is skipped. One that
    // surrounds the origin has only a negative way in, and counts. Triggers count only if a
    // pointer handler is found for their object.
    if (passage && passage->Out >= 0 && !each.IsDestroyed() && (!each.IsTrigger || IsListenedTo(object)))
      touched.push_back({&object, passage->In});
  });
  return touched;
}

std::optional<Bounds> ColliderRaycaster::BoxOf(const SceneObject& object) {
  // Unlike the ray, this asks neither whether the collider is a trigger nor whether it is running.
  auto collider = object.Get<Collider>();
  return collider ? std::optional(collider->Shape().Box()) : std::nullopt;
}

}  // namespace Host
