#pragma once
#include <optional>

#include "host/core/Duration.h"
#include "host/core/Event.h"
#include "host/core/Pending.h"
#include "host/tasks/Task.h"
#include "host/tweens/Curve.h"

namespace Host {

// How a tween takes its end value and writes its values.
struct TweenManner {
  bool IsRelative = false, IsSnapped = false;
};

// What stands behind a `Tween`: its settings, its clock, its rounds and its end. A subclass shows one round.
class RunningTween : public Object, private Pending {
 public:
  static constexpr int Endless = -1;

  bool IsActive() const { return !_hasEnded; }
  Duration WholeLength() const;  // with its delay and all rounds
  Task<> Ended();

  void Advance(Duration passed);
  void Complete();
  void Kill();
  void End();  // without a callback; whoever waits goes on

  // One that takes no time has its end value from its making on, and completes in the next pass.
  virtual void Anticipate() {}
  // For a setting that bears on that: takes the value back, makes the change, and anticipates anew.
  void Reconsider(const std::function<void()>& change);

  // For its sequence. False if it can't be shown, because its target is gone.
  bool GoTo(Duration time);
  void Rewind();

  Ref<const Object> Target;
  Host::Ease Ease = DefaultEase;
  Curve EaseCurve;  // instead of the ease, unless it is empty
  TweenManner Manner;
  Duration Delay{};
  int Rounds = 1;
  double Speed = 1;
  bool GoesBackAndForth = false, IsUnscaled = false, IsLate = false;
  bool IsPaused = false, IsHeld = false;  // by its handle; with all the others
  bool IsStep = false;                    // a sequence moves it
  Event<> OnUpdate, OnComplete, OnKilled;

 protected:
  virtual Duration RoundLength() const = 0;
  virtual bool Show(Duration timeInRound) = 0;  // false if it can't go on
  virtual void OnRewind() {}                    // another round begins from the start
  virtual void TakeBack() {}                    // what it anticipated
  virtual void LetGo() = 0;                     // of all that it keeps

 private:
  void Drop() override;
  bool HasLostTarget() const { return Target.IsSet() && !Target; }
  bool ShowRound(Duration played);

  Duration _time{};
  int _round = 0;
  bool _isUnderWay = false, _isOver = false, _hasEnded = false;
  std::optional<TaskSource<>> _ended;
};

}  // namespace Host
