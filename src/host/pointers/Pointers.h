#pragma once
#include <map>
#include <optional>
#include <vector>

#include "host/frame/Facility.h"
#include "host/pointers/Gesture.h"
#include "host/pointers/Raycaster.h"

namespace Host {

// The one door through which fingers and the mouse reach the scene, for the window and for tests alike.
// What is reported between frames is handled in the next one, in its order.
class Pointers final : public Facility {
 public:
  static constexpr float DragThreshold = 10;
  static float TapSlip();                  // so many pixels a child's finger slips in a tap
  static constexpr Duration OneTap{0.35};  // touches that follow each other so soon are meant as one

  Pointers();

  // The door. Positions are pixels, y up; `id` is a finger's number or `Pointer::Mouse`, which also
  // moves while it is not pressed.
  void Press(int id, Vector2 position);
  void Move(int id, Vector2 position);
  void Release(int id, Vector2 position);
  void Scroll(Vector2 notches);  // where the mouse is
  // The system took the touch away, or the mouse left: exit, up and end, but no click or drop.
  void Lose(int id);
  void LoseAll();
  void LoseAllNow();  // and not in the next frame: what that sets off has begun when this returns

  bool IsMultiTouchEnabled = true;  // off, a finger that comes down beside one at work counts for nothing

  // Fingers, not the mouse, nor one that only holds the tablet. One that was lifted counts until the frame ends.
  int TouchCount() const;
  bool IsTouched() const;  // by the mouse, too
  // The primary pointer is the mouse, or the finger that came down last.
  Vector2 Position() const { return _position; }  // the last known
  bool IsHeld() const;
  bool WentDown() const { return _wentDown; }  // in this frame
  bool WentUp() const { return _wentUp; }

  // Whether its press follows a tap on the same thing, so soon that a child means one tap.
  bool IsSecondTap(const Pointer& pointer) const;
  // Whether a restless finger has only touched what it drags. A piece that lay somewhere belongs there. With a scale,
  // a shorter way is a drag already.
  static bool IsNudge(const Pointer& pointer, float scale = 1);

  std::vector<PointerHit> HitsAt(Vector2 position);  // the front-most first

  Ref<SceneObject> Selected() const { return _selected; }
  void Select(Ref<SceneObject> object);  // or none

  Roster<Raycaster> Raycasters;  // those that are running

 private:
  struct Report {
    enum class Kind { Press, Move, Release, Scroll, Lose } What;
    int Id;
    Vector2 Value;
  };

  void OnFrame();
  void OnFocusChanged(bool hasFocus);
  void OnPauseChanged(bool isPaused);
  void Handle(const Report& report);
  void Lift(int id, bool isLost);
  void MakeWay(Vector2 position);

  bool FollowsTap(Vector2 position) const;
  bool HitsWhatHasCome(Vector2 position);
  Ref<SceneObject> ListenerAt(Vector2 position);
  void NoteTap(const Pointer& pointer);

  struct Tap {
    Duration Time;
    Vector2 Position;
    Ref<SceneObject> Listener;
  };

  std::vector<Report> _reports;
  std::optional<Tap> _lastTap;
  std::map<int, Gesture> _gestures;
  Ref<SceneObject> _selected;
  Vector2 _position{0};
  int _primary = Pointer::Mouse;
  int _liftedFingers = 0;
  bool _wentDown = false, _wentUp = false;
};

}  // namespace Host
