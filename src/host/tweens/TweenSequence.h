#pragma once
#include "host/tweens/Tween.h"

namespace Host {

// Tweens, pauses and calls in a row, as one tween. A step reads its start value when its turn comes;
// if its target is gone by then, the whole sequence ends quietly.
//
//   co_await TweenSequence().Then(Tweens::Scale(star, 1.2f, 0.2s)).Wait(1s).Then(Tweens::Scale(star, 0, 0.2s));
class TweenSequence : public Tween {
 public:
  TweenSequence();

  TweenSequence Then(const Tween& step) const;
  TweenSequence Wait(Duration time) const;
  TweenSequence Call(Callback<> call) const;

 private:
  class Steps;
  Steps& Content() const;
};

}  // namespace Host
