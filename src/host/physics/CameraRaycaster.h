#pragma once
#include "host/cameras/Camera.h"
#include "host/pointers/Raycaster.h"

namespace Host {

// Base of the raycasters that stand on a camera's object and let pointers reach the colliders that it draws.
class CameraRaycaster : public Raycaster {
 public:
  void Cast(Vector2 position, std::vector<PointerHit>& hits) final;
  std::optional<Rect> ScreenArea(const SceneObject& object) final;

 protected:
  struct Touched {
    SceneObject* Object;
    float Distance;
  };
  virtual std::vector<Touched> Along(const Ray& ray, LayerMask layers) = 0;
  virtual std::optional<Bounds> BoxOf(const SceneObject& object) = 0;

 private:
  Ref<Camera> RunningCamera() const;
};

}  // namespace Host
