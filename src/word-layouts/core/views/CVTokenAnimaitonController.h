#pragma once
#include "host/animators/Animator.h"
#include "host/tasks/Waits.h"
#include "word-layouts/core/views/Motions.h"

namespace Ombrel::WordLayouts {

// Lets a consonant or vowel token gleam and wiggle. It only ever raises the animator's flag; the chart lowers it.
class CVTokenAnimaitonController final : public Host::Component {
 public:
  using Self = CVTokenAnimaitonController;
  static void Describe(Host::Description<Self>& d) {
    d.Field("_gleamObject", &Self::_gleamObject).Field("_animator", &Self::_animator);
  }

  Host::Ref<Host::Animator> Anim() const { return _animator; }

  Host::Task<> PlayGleam(Host::Duration playLength) {
    Gleam(*_gleamObject, playLength);
    co_await Host::Delay(playLength, _lifetime);
  }
  Host::Task<> PlayWiggle(Host::Duration playLength) {
    _animator->SetBool(Flag, true);
    co_await Host::Delay(playLength, _lifetime);
    PlayIdle();
  }
  void PlayIdle() { _animator->SetBool(Flag, true); }

 private:
  static constexpr auto Flag = "Gleam";

  void OnCreated() override {
    if (!_animator) _animator = Owner().Get<Host::Animator>();
  }

  Host::Ref<Host::Renderer> _gleamObject;
  Host::Ref<Host::Animator> _animator;
};

}  // namespace Ombrel::WordLayouts
