#include "host/cameras/VirtualCamera.h"

#include <vector>

#include "host/frame/Facility.h"

namespace Host {

namespace {

struct VirtualCameras final : Facility {
  std::vector<Ref<VirtualCamera>> Running;
};

}  // namespace

void VirtualCamera::Describe(Description<VirtualCamera>& d) {
  d.Field("priority", &VirtualCamera::Priority).Field("lens", &VirtualCamera::Lens);
}

Ref<VirtualCamera> VirtualCamera::Leading() {
  Ref<VirtualCamera> leading;
  for (auto& each : The<VirtualCameras>().Running)
    if (each && (!leading || each->Priority >= leading->Priority)) leading = each;
  return leading;
}

void VirtualCamera::OnEnabled() { The<VirtualCameras>().Running.push_back(this); }

void VirtualCamera::OnDisabled() { std::erase(The<VirtualCameras>().Running, Ref(this)); }

}  // namespace Host
