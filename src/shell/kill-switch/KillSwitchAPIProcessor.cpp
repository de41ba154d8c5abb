/*
 * Requests the kill switch's mode and turns a failure of the service client into an empty answer.
 */
#include "shell/kill-switch/KillSwitchAPIProcessor.h"

namespace Ombrel::KillSwitch::API {

constexpr auto EnumerateEndpoint = "/Resource/Enumerate/";

Host::Task<std::optional<KillSwitchResponse>> KillSwitchAPIProcessor::CheckKillSwitch() {
  try {
    co_return co_await _serviceClient->Request<KillSwitchPayload>(EnumerateEndpoint);
  } catch (const Core::ServiceClient::Exceptions::ServiceClientException&) {
    // Other exceptions pass through and fail the task; FetchMode logs them.
    co_return std::nullopt;
  }
}

}  // namespace Ombrel::KillSwitch::API
