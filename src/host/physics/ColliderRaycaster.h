#pragma once
#include "host/physics/CameraRaycaster.h"

namespace Host {

// Lets pointers reach a camera's 3D colliders. It looks through triggers that nobody listens to. Of boxes
// so deep that the camera stands in them, the one that reaches furthest back is in front.
class ColliderRaycaster final : public CameraRaycaster {
 protected:
  std::vector<Touched> Along(const Ray& ray, LayerMask layers) override;
  std::optional<Bounds> BoxOf(const SceneObject& object) override;
};

}  // namespace Host
