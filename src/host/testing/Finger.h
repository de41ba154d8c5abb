#pragma once
#include <string>

#include "host/pointers/Pointers.h"
#include "host/pointers/ScriptedFinger.h"
#include "host/testing/HostTest.h"

namespace Host::Testing {

// A scripted finger that steps its test's frames until the scene has heard it. Pressing an object that
// is covered or hidden throws, and says why.
//
//   Finger finger(*this);
//   finger.Tap(Find("Submit"));
//   finger.Drag(Find("Tile"), {400, 300});
class Finger {
 public:
  static constexpr int GlideFrames = ScriptedFinger::GlideFrames;

  explicit Finger(HostTest& test, int id = 0) : _test(test), _id(id) {}  // or `Pointer::Mouse`

  Vector2 Position() const { return _position; }

  void Press(Spot spot) { Run(&ScriptedFinger::Press, spot); }
  void MoveTo(Spot spot, int frames = GlideFrames) { Run(&ScriptedFinger::MoveTo, spot, frames); }
  void MoveBy(Vector2 pixels, int frames = 1) { MoveTo(_position + pixels, frames); }
  void Release() { Run(&ScriptedFinger::Release); }
  void Lose() {  // as when the app is put away
    The<Pointers>().Lose(_id);
    _test.Step();
  }
  void Tap(Spot spot) { Run(&ScriptedFinger::Tap, spot); }
  void Drag(Spot from, Spot to, int frames = GlideFrames) { Run(&ScriptedFinger::Drag, from, to, frames); }
  void Type(Spot field, std::string text) { Run(&ScriptedFinger::Type, field, text); }  // taps it first
  void PressKey(Key key) { Run(&ScriptedFinger::PressKey, key); }

 private:
  // It keeps no object of the host, so a fixture can hold it across a restart.
  template <class Action, class... Arguments>
  void Run(Action action, Arguments... arguments) {
    auto finger = Make<ScriptedFinger>(_id, _position);
    _test.Await((*finger.*action)(arguments...));
    _position = finger->Position();
  }

  HostTest& _test;
  int _id;
  Vector2 _position{0};
};

}  // namespace Host::Testing
