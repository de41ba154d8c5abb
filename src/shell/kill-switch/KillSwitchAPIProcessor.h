#pragma once
#include <optional>
#include <string>

#include "backend/service-client/ServiceClient.h"
#include "host/types/Description.h"

namespace Ombrel::KillSwitch::API {

// What the platform says of this version of the app: "none", "soft" or "hard".
struct KillSwitchPayload {
  static void Describe(Host::Description<KillSwitchPayload>& d) {
    d.Field("KillSwitchMode", &KillSwitchPayload::KillSwitchMode).Named("kill_switch_mode");
  }

  std::string KillSwitchMode;
};

using KillSwitchResponse = KillSwitchPayload;

// Asks the platform for the kill switch's mode.
class KillSwitchAPIProcessor final : public Host::Object {
 public:
  static void Describe(Host::Description<KillSwitchAPIProcessor>& d) {
    d.Inject(&KillSwitchAPIProcessor::_serviceClient);
  }

  // None if the platform refuses or can't be reached. A reply that can't be read fails the task.
  Host::Task<std::optional<KillSwitchResponse>> CheckKillSwitch();

 private:
  Host::Injected<Core::ServiceClient::ServiceClient> _serviceClient;
};

}  // namespace Ombrel::KillSwitch::API
