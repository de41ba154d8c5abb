#pragma once
#include <vector>

#include "host/frame/Facility.h"
#include "host/tweens/RunningTween.h"

namespace Host {

// Keeps the tweens that run and moves them once a frame, in the order of their making: of two on one
// property the later has the last word.
class TweenLoop final : public Facility {
 public:
  TweenLoop();
  void Dispose() override { _tweens.clear(); }

  void Add(Shared<RunningTween> tween) { _tweens.push_back(std::move(tween)); }
  int KillAllOf(const Object& target);
  void SetAllHeld(bool isHeld);
  std::vector<Shared<RunningTween>> Running() const;  // paused ones too; not the steps of sequences

 private:
  void Advance(bool isLate);

  std::vector<Shared<RunningTween>> _tweens;
};

}  // namespace Host
