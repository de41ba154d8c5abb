#pragma once
#include "host/tweens/Tween.h"
#include "host/ui/Slider.h"
#include "legacy/screens/loading/Motions.h"

namespace Ombrel::Keldra::Reading::LoadingScreen {

// A progress bar that never stands still: it eases to the step that was reported, and then creeps most of the way
// to the next. Only the last step fills it.
class CreepingBar final : public Host::Object {
 public:
  explicit CreepingBar(Host::Ref<Host::Slider> slider)
      : _slider(slider), _follower(Host::Make<DragFollower>(slider->Owner())) {}

  void Start();  // empty
  void Stop();
  void SetStep(int step, int max);
  void Complete() { SetStep(1, 1); }

 private:
  Host::Routine Fill();

  Host::Ref<Host::Slider> _slider;
  Host::Shared<DragFollower> _follower;
  RoutineSlot _filling;
  Host::Tween _completion;

  float _target = 0;
  float _nextStepAmount = 0;  // how far it may creep beyond the target
  Host::Duration _stepTime{};
};

}  // namespace Ombrel::Keldra::Reading::LoadingScreen
