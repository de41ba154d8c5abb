#pragma once
#include <algorithm>

#include "host/animators/Animator.h"
#include "host/frame/Frames.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::Keldra::Reading::Tonesled {

// The arrows of a lane: they gather speed while the creature is aimed at it, and run down when it is not.
class TonesledBooster final : public Host::Component {
 public:
  void ToggleOn(bool turnOn) { _isOn = turnOn; }

 private:
  static constexpr float Acceleration = 5, TopSpeed = 1.5f;

  void OnCreated() override { _anim = Owner().Get<Host::Animator>(); }
  void OnUpdate() override {
    float change = Acceleration * Host::DeltaSeconds();
    _speed = std::clamp(_speed + (_isOn ? change : -change), 0.f, TopSpeed);
    _anim->Speed = _speed;
  }

  Host::Ref<Host::Animator> _anim;
  bool _isOn = false;
  float _speed = 0;
};

}  // namespace Ombrel::Keldra::Reading::Tonesled
