#pragma once
#include "app/session/IUserSessionService.h"
#include "host/container/Injected.h"
#include "host/scene/Component.h"

namespace Ombrel::Shell {

// Puts the selected child's name in place of "{0}" in the label beside it.
class HubGreeting final : public Host::Component {
 public:
  static void Describe(Host::Description<HubGreeting>& d);

 private:
  void OnStart() override;

  std::string _withoutName;
  Host::Injected<IUserSessionService> _userSessionService;
};

}  // namespace Ombrel::Shell
