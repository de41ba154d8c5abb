#pragma once
#include <algorithm>
#include <cmath>

#include "host/core/Geometry.h"

namespace Ombrel::Keldra::Reading::Jostleblocks {

// The pendulum of the crane's hook. While it is pulled it leans and gains by the crane's sideways speed; then it swings
// out, down to a slight stir.
class CraneSway {
 public:
  void Pull() { _beingPulledTime = PullTime; }

  // Gives the swing, from -1 to 1. `movingDirection` is +1 toward -x, -1 toward +x, or 0.
  float Step(float travelled, float movingDirection, float deltaTime) {
    _beingPulledTime = std::max(_beingPulledTime - deltaTime, 0.f);
    _beingPulledTime > 0 ? Lean(travelled, movingDirection, deltaTime) : SwingOut(deltaTime);
    _swayIntensity = std::clamp(_swayIntensity, MinIntensity, MaxIntensity);
    return _swayAmount * _swayIntensity;
  }

 private:
  static constexpr float PullTime = 0.25f, MinIntensity = 0.025f, MaxIntensity = 1;

  void Lean(float travelled, float movingDirection, float deltaTime) {
    _swayIntensity += std::abs(travelled) * deltaTime * 200;
    _swayDirection = movingDirection;
    _swayAmount = Host::Lerp(_swayAmount * 0.9f, movingDirection, std::min(deltaTime * 2.5f, 1.f));
    _swayAmountDeg = glm::degrees(std::asin(_swayAmount));
    _resistance = 0.6f;
  }
  void SwingOut(float deltaTime) {
    _resistance = Host::Lerp(_resistance, 1.f, std::min(deltaTime * 3, 1.f));
    _swayAmountDeg -= 300 * _swayDirection * _resistance * deltaTime;
    _swayAmount = std::sin(glm::radians(_swayAmountDeg));
    _swayIntensity -= 0.2f * deltaTime;
  }

  float _swayAmount = 0, _swayAmountDeg = 0, _swayIntensity = 0, _swayDirection = -1;
  float _resistance = 0, _beingPulledTime = 0;
};

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
