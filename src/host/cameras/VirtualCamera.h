#pragma once
#include "host/cameras/Camera.h"

namespace Host {

// A place and a lens that a camera with a `CameraRig` takes on while this one has the highest priority.
class VirtualCamera final : public Component {
 public:
  static void Describe(Description<VirtualCamera>& d);
  static Ref<VirtualCamera> Leading();  // among equals the one switched on last; none if none is running

  int Priority = 10;
  Host::Lens Lens;

 protected:
  void OnEnabled() override;
  void OnDisabled() override;
};

}  // namespace Host
