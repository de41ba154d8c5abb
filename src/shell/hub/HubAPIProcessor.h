#pragma once
#include "app/session/IUserSessionService.h"
#include "host/container/Injected.h"
#include "shell/hub/HubInfoResponse.h"
#include "shell/hub/IHubAPIProcessor.h"

namespace Ombrel::Shell {

// Sends the hub's one request, anew for each visit, and turns the reply into plain records.
class HubAPIProcessor final : public Host::Object, public virtual IHubAPIProcessor {
 public:
  static void Describe(Host::Description<HubAPIProcessor>& d);

  Host::Task<HubInfo> Get(Host::CancelToken token) override;

 private:
  static HubInfo CreateHubInfo(const HubInfoResponse& response);

  Host::Injected<IUserSessionService> _userSessionService;
};

}  // namespace Ombrel::Shell
