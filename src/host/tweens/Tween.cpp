/*
 * Passes the calls on a handle to the running tween that all its copies share. Settings go through
 * `Set`, which skips an empty or ended tween and returns the handle for the next call. Making a
 * handle from a running tween enters it in the loop at once.
 */
#include "host/tweens/Tween.h"

#include "host/tasks/Waits.h"
#include "host/tweens/TweenLoop.h"

namespace Host {

Tween::Tween(Shared<RunningTween> running) : _running(std::move(running)) {
  The<TweenLoop>().Add(_running);
  _running->Anticipate();
}

template <class F>
Tween Tween::Set(F change) const {
  if (IsActive()) change(*_running);
  return *this;
}

Tween Tween::With(Ease ease) const {
  return Set([&](auto& tween) { tween.Ease = ease; });
}

Tween Tween::With(Curve ease) const {
  return Set([&](auto& tween) { tween.EaseCurve = std::move(ease); });
}

Tween Tween::After(Duration delay) const {
  // The delay decides whether the tween takes any time at all, so a value already written in
  // advance is taken back first. A negative delay counts as none.
  return Set([&](auto& tween) { tween.Reconsider([&] { tween.Delay = std::max(delay, Duration()); }); });
}

Tween Tween::Repeated(int rounds) const {
  // Any negative count means endless, and 0 becomes 1.
  return Set([&](auto& tween) { tween.Rounds = rounds < 0 ? Endless : std::max(rounds, 1); });
}

Tween Tween::BackAndForth(int rounds) const {
  // Odd rounds, counted from 0, run backwards: 2 rounds end at the start value, 3 at the end
  // value.
  return Repeated(rounds).Set([](auto& tween) { tween.GoesBackAndForth = true; });
}

Tween Tween::Relative() const {
  return Set([](auto& tween) { tween.Reconsider([&] { tween.Manner.IsRelative = true; }); });
}

Tween Tween::Snapped() const {
  return Set([](auto& tween) { tween.Reconsider([&] { tween.Manner.IsSnapped = true; }); });
}

Tween Tween::Unscaled() const {
  return Set([](auto& tween) { tween.IsUnscaled = true; });
}

Tween Tween::Late() const {
  return Set([](auto& tween) { tween.IsLate = true; });
}

Tween Tween::For(Ref<const Object> target) const {
  return Set([&](auto& tween) { tween.Target = std::move(target); });
}

Tween Tween::OnUpdate(Callback<> call) const {
  return Set([&](auto& tween) { tween.OnUpdate.Add(std::move(call)); });
}

Tween Tween::OnComplete(Callback<> call) const {
  return Set([&](auto& tween) { tween.OnComplete.Add(std::move(call)); });
}

Tween Tween::OnKilled(Callback<> call) const {
  return Set([&](auto& tween) { tween.OnKilled.Add(std::move(call)); });
}

void Tween::Pause() const {
  Set([](auto& tween) { tween.IsPaused = true; });
}

void Tween::Resume() const {
  // Clears the hold too, so a single tween can be released from a hold on all.
  Set([](auto& tween) { tween.IsPaused = tween.IsHeld = false; });
}

void Tween::SetSpeed(double speed) const {
  Set([&](auto& tween) { tween.Speed = std::max(speed, 0.0); });
}

// The copy keeps it: a callback may overwrite this handle.
void Tween::Complete() const {
  if (auto running = _running) running->Complete();
}

void Tween::Kill() const {
  if (auto running = _running) running->Kill();
}

Task<> Tween::Done(CancelToken token) const {
  auto running = _running;
  // A tween without length is completed here rather than in the next pass. A step is left alone,
  // since its sequence moves it, and so is a paused tween.
  if (IsPlaying() && !running->IsStep && running->WholeLength() == 0s) running->Complete();
  return running && running->IsActive() ? WaitFor(running->Ended(), token) : Task<>();
}

}  // namespace Host
