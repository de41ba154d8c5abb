#pragma once
#include "host/core/Callback.h"
#include "host/tasks/Cancel.h"
#include "host/tasks/Task.h"
#include "host/tweens/RunningTween.h"

namespace Host {

// The handle of a change over time, which runs from its making (see Tweens.h) whether or not the handle
// is kept. An empty handle, or that of a tween which has ended, takes every call and does nothing.
//
//   _return = Tweens::Move(tile, home, 0.25s).With(Ease::OutBack).OnComplete({this, &Tray::OnHome});
//   co_await Tweens::Fade(_panel, 0, 0.3s);
class Tween {
 public:
  static constexpr int Endless = RunningTween::Endless;

  Tween() = default;
  explicit Tween(Shared<RunningTween> running);

  // Settings, for the call that makes it.
  Tween With(Ease ease) const;
  Tween With(Curve ease) const;  // over the times 0 to 1
  Tween After(Duration delay) const;
  Tween Repeated(int rounds) const;           // each from the start value
  Tween BackAndForth(int rounds) const;       // there and back are two
  Tween Relative() const;                     // the end value is added to the start value
  Tween Snapped() const;                      // it writes whole numbers only
  Tween Unscaled() const;                     // it ignores the time scale
  Tween Late() const;                         // it moves after the animators
  Tween For(Ref<const Object> target) const;  // with which it ends, and under which `KillAllOf` finds it

  Tween OnUpdate(Callback<> call) const;    // after each write
  Tween OnComplete(Callback<> call) const;  // it still counts as active in there
  Tween OnKilled(Callback<> call) const;    // by a call; neither after completing nor for a destroyed target

  bool IsActive() const { return _running && _running->IsActive(); }  // paused or not
  bool IsPlaying() const { return IsActive() && !_running->IsPaused && !_running->IsHeld; }
  void Pause() const;
  void Resume() const;
  void SetSpeed(double speed) const;
  void Complete() const;  // jumps to its end; an endless one to that of its present round
  void Kill() const;      // the value stays where it is

  // Ends without a failure however the tween ends. Cancelling ends the wait, not the tween.
  Task<> Done(CancelToken token = {}) const;
  auto operator co_await() const { return Done().operator co_await(); }

 private:
  friend class TweenSequence;
  template <class F>
  Tween Set(F change) const;

  Shared<RunningTween> _running;
};

}  // namespace Host
