#pragma once
#include <optional>
#include <vector>

#include "host/pointers/Pointer.h"

namespace Host {

// Lets pointers reach what a canvas or a camera shows, while it is running.
class Raycaster : public Component {
 public:
  // Adds everything that catches pointers at that position on the screen, in any order.
  virtual void Cast(Vector2 position, std::vector<PointerHit>& hits) = 0;
  // The pixels that the object itself takes, if it is of this raycaster's kind and shown by its canvas or
  // camera, whether or not it catches pointers. A scripted finger aims by it.
  virtual std::optional<Rect> ScreenArea(const SceneObject& object) = 0;

 protected:
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  RosterPlace _place;
};

}  // namespace Host
