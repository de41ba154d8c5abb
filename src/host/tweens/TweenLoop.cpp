/*
 * Walks the kept tweens twice a frame, first for those not marked late and then, at LateUpdate,
 * for the late ones. Whatever has ended or become a step of a sequence stays in the list, skipped,
 * until the late walk is over. The opening of a scene clears all holds.
 */
#include "host/tweens/TweenLoop.h"

#include "host/frame/Frames.h"
#include "host/scene/Scenes.h"

namespace Host {

static bool RunsByItself(const Shared<RunningTween>& tween) { return tween->IsActive() && !tween->IsStep; }

TweenLoop::TweenLoop() {
  The<Frames>().On(Phase::Tweens).Add([self = Ref(this)] { self->Advance(false); });
  The<Frames>().On(Phase::LateUpdate).Add([self = Ref(this)] { self->Advance(true); });
  The<Scenes>().Opened.Add([self = Ref(this)] { self->SetAllHeld(false); });
}

// The walks go by index and end with those that were there: callbacks make further tweens.
int TweenLoop::KillAllOf(const Object& target) {
  int killed = 0;
  for (std::size_t i = 0, end = _tweens.size(); i < end; ++i) {
    if (!RunsByItself(_tweens[i]) || _tweens[i]->Target.Get() != &target) continue;
    _tweens[i]->Kill();
    ++killed;
  }
  return killed;
}

void TweenLoop::SetAllHeld(bool isHeld) {
  for (auto& tween : _tweens) tween->IsHeld = isHeld;
}

std::vector<Shared<RunningTween>> TweenLoop::Running() const {
  auto running = _tweens;
  std::erase_if(running, std::not_fn(RunsByItself));
  return running;
}

void TweenLoop::Advance(bool isLate) {
  auto& frames = The<Frames>();
  for (std::size_t i = 0, end = _tweens.size(); i < end; ++i) {
    // Refers to the tween and not to its place in the list, which can move when a callback's new
    // tween makes the vector grow.
    auto& tween = *_tweens[i];
    if (tween.IsLate == isLate && RunsByItself(_tweens[i]))
      tween.Advance(tween.IsUnscaled ? frames.UnscaledDelta() : frames.Delta());
  }
  if (isLate) std::erase_if(_tweens, [](auto& tween) { return !RunsByItself(tween); });
}

}  // namespace Host
