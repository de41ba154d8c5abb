#pragma once
#include "host/physics/CameraRaycaster.h"

namespace Host {

// Lets pointers reach a camera's 2D colliders, each at the depth of its object.
class ColliderRaycaster2D final : public CameraRaycaster {
 protected:
  std::vector<Touched> Along(const Ray& ray, LayerMask layers) override;
  std::optional<Bounds> BoxOf(const SceneObject& object) override;
};

}  // namespace Host
