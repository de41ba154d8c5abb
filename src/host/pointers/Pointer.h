#pragma once
#include "host/scene/SceneObject.h"

namespace Host {

class Camera;

// Something under a position on the screen. Hits are ordered by these members, in their order.
struct PointerHit {
  Ref<SceneObject> Target;
  Ref<Host::Camera> Camera;  // the one that draws later is in front; none is an overlay, in front of all
  int SortingOrder = 0;      // of its canvas; the higher is in front
  float Distance = 0;        // from the camera; the same for everything on one canvas
  int Depth = 0;             // what is drawn later on its canvas has the higher, and is in front
  Vector3 WorldPoint{0};
};

// The live record of one finger, or of the mouse: the same object in every event of a gesture, kept
// current each frame. Handlers may keep it, and steer the gesture by writing to it.
class Pointer final : public Object {
 public:
  static constexpr int Mouse = -1;  // fingers count from 0

  explicit Pointer(int id = Mouse, Vector2 position = {0, 0}) : Id(id), Position(position) {}

  const int Id;
  Vector2 Position;     // pixels, y up
  Vector2 Movement{0};  // in this frame
  Vector2 Scroll{0};    // notches of the wheel in this frame; y is positive away from the user
  PointerHit Hit;       // the front-most now; without a target over nothing

  bool IsPressed = false;
  bool IsLost = false;  // the system took it away while it was pressed: what ends by that is no answer
  Vector2 PressPosition{0};
  Ref<Camera> PressCamera;   // none on an overlay
  Ref<SceneObject> Pressed;  // who heard the press and will hear the release

  Ref<SceneObject> Dragged;       // cleared: no drag and no end event; set to another: handed over
  bool IsDragging = false;        // while it is false, `Dragged` still waits for its begin event
  bool UsesDragThreshold = true;  // cleared in the potential drag, the first movement begins the drag
};

}  // namespace Host
