#pragma once
#include "host/scene/Component.h"

namespace Host {

class Camera;
class DrawList;

// Who shows a drawable, and what it covers there.
struct DrawOrder {
  int SortingOrder = 0;                // the higher on top; among equals the nearer, then the later in the hierarchy
  Vector3 Position{0};                 // in the world: the point whose depth counts
  bool IsOnScreen = false;             // over all cameras, in a world whose units are the screen's pixels
  const Camera* OnlyCamera = nullptr;  // this one shows it, whatever its layer; else all that draw its layer
};

// Base of whatever takes part in the picture while it is running: a canvas, a text in the world, a sprite.
//
// It need not say that it changed. Each shown frame asks it what it looks like, and only what differs from
// the frame before is painted. So `Draw` must be cheap, and must leave the scene as it is.
class Drawable : public Component {
 public:
  virtual DrawOrder Order() const = 0;
  virtual void Draw(DrawList& list) = 0;  // the list is placed at its object and has no clip

 protected:
  // Overrides call these.
  void OnEnabled() override;
  void OnDisabled() override;
};

}  // namespace Host
