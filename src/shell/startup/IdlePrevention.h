#pragma once
#include "host/device/Device.h"
#include "host/scene/Component.h"

namespace Ombrel::Shell {

// Keeps the screen from dimming or locking while the app runs: a child who listens touches nothing.
class IdlePrevention final : public Host::Component {
  void OnCreated() override { Host::The<Host::Device>().SetKeepsScreenAwake(true); }
};

}  // namespace Ombrel::Shell
