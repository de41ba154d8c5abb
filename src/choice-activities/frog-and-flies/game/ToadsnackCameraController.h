/*
 * Picks one of three virtual cameras by priority and lets the rig blend to it. Each public method
 * goes through TransitionTo, which sets the blend time, then the priorities, and then waits for
 * the same time.
 */
#pragma once
#include "host/Host.h"
#include "host/cameras/CameraRig.h"
#include "host/cameras/VirtualCamera.h"

namespace Ombrel::Toadsnack {

// Moves the view between the whole island, the chain of lily pads and the celebrating frog. A task lasts as long as
// its move.
class ToadsnackCameraController final : public Host::Component {
 public:
  static void Describe(Host::Description<ToadsnackCameraController>& d) {
    using Self = ToadsnackCameraController;
    d.Field("_defaultCamera", &Self::_defaultCamera)
        .Field("_chainCamera", &Self::_chainCamera)
        .Field("_celebrationCamera", &Self::_celebrationCamera)
        .Field("_blender", &Self::_blender);
  }

  Host::Task<> TransitionToChainCamera() { return TransitionTo(_chainCamera, ChainTransitionTime); }
  Host::Task<> TransitionToCelebrationCamera(Host::Duration time) { return TransitionTo(_celebrationCamera, time); }
  // Nobody can wait for this move, so a caller that needs its end must time it alike.
  void TransitionToDefaultCamera(Host::Duration time) { TransitionTo(_defaultCamera, time).Forget(); }

 private:
  static constexpr Host::Duration ChainTransitionTime{1};

  Host::Task<> TransitionTo(Host::Ref<Host::VirtualCamera> target, Host::Duration time) {
    // Set before the priorities change, so that the blend they cause already has this length.
    _blender->BlendTime = time;
    // The target alone gets 1 and the other two 0, whichever camera led before.
    for (auto& camera : {_defaultCamera, _chainCamera, _celebrationCamera}) camera->Priority = camera == target ? 1 : 0;
    co_await Host::Delay(time, _lifetime);
  }

  Host::Ref<Host::VirtualCamera> _defaultCamera, _chainCamera, _celebrationCamera;
  Host::Ref<Host::CameraRig> _blender;
};

}  // namespace Ombrel::Toadsnack
