#pragma once
#include <string>

#include "host/pointers/Keyboard.h"
#include "host/scene/SceneObject.h"
#include "host/tasks/Task.h"

namespace Host {

// Where a scripted finger goes: a position on the screen, an object, or the object of a component.
struct Spot {
  Spot(Vector2 position) : Position(position) {}
  Spot(float x, float y) : Position(x, y) {}
  Spot(Ref<SceneObject> object) : Target(*object) {}
  template <std::derived_from<Component> T>
  Spot(const Ref<T>& component) : Spot(Ref(component->Owner())) {}

  Vector2 Position{0};
  Ref<SceneObject> Target;
};

// A finger that a test or a journey moves, through the same doors as the window. Each task ends when the
// scene has heard what it did. To press an object it looks for a place where that object, or something below
// it, is the front-most hit, and fails with the name of what covers it if there is none.
class ScriptedFinger final : public Object {
 public:
  static constexpr int GlideFrames = 6;

  explicit ScriptedFinger(int id = 0, Vector2 position = {0, 0})
      : _id(id), _position(position) {}  // or `Pointer::Mouse`

  static Vector2 Middle(const Spot& spot);     // covered or not
  static Vector2 Uncovered(const Spot& spot);  // as near to the middle as can be
  Vector2 Position() const { return _position; }

  Task<> Press(Spot spot);
  Task<> MoveTo(Spot spot, int frames = GlideFrames);  // to its middle, in even steps
  Task<> Release();
  Task<> Tap(Spot spot);
  Task<> Drag(Spot from, Spot to, int frames = GlideFrames);
  Task<> Type(Spot field, std::string text);  // taps it first
  Task<> PressKey(Key key);

 private:
  int _id;
  Vector2 _position;
};

}  // namespace Host
