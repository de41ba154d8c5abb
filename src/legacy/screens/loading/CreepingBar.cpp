/*
 * Moves the progress bar by a routine that runs from Start until the target reaches 1, while
 * SetStep only changes the numbers it reads on its next frame.
 */
#include "legacy/screens/loading/CreepingBar.h"

#include <algorithm>

#include "host/tweens/Tweens.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::LoadingScreen {

static constexpr Duration CreepTime = 7s;
static constexpr float CreepShare = 0.9f;  // of a step
static constexpr float NearlyFull = 0.95f;

static float Clamp01(float value) { return std::clamp(value, 0.0f, 1.0f); }

void CreepingBar::Start() {
  _target = _nextStepAmount = 0;
  _stepTime = {};
  _completion.Kill();
  _slider->SetValue(0);
  _filling.Run(Fill());
  _follower->Start();
}

void CreepingBar::Stop() {
  _filling.Stop();
  _follower->Stop();
}

void CreepingBar::SetStep(int step, int max) {
  float steps = max == 0 ? 1 : max;
  _target = Clamp01(step / steps);
  // For step 1 of 4 the target is 0.25 and this is 1.9 / 4 - 0.25 = 0.225, so the bar creeps
  // towards 0.475 and stays short of step 2.
  _nextStepAmount = Clamp01((step + CreepShare) / steps) - _target;
  _stepTime = {};
}

Routine CreepingBar::Fill() {
  float value = 0;
  while (_target < 1) {
    Duration frame = The<Frames>().Delta();
    _stepTime += frame;
    // Each frame closes a share of the gap equal to its length in seconds: 0.02 s closes 2 %.
    value = Lerp(value, _target + _nextStepAmount * Clamp01(_stepTime / CreepTime), Clamp01(frame.count()));
    _slider->SetValue(std::clamp(value, 0.0f, NearlyFull));
    co_yield 0s;
  }
  _completion = Tweens::Property(_slider, &Slider::Value, &Slider::SetValue, 1, 0.3s);
}

}  // namespace Ombrel::Keldra::Reading::LoadingScreen
