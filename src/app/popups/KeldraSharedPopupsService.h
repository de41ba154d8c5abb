#pragma once

#include "app/popups/IKeldraPopupService.h"
#include "app/session/IUserSessionService.h"
#include "host/Host.h"

namespace Ombrel::Shell {

// The popups that several activities share.
class KeldraSharedPopupsService final : public Host::Object {
 public:
  static void Describe(Host::Description<KeldraSharedPopupsService>& d);

  // Asks the child whether to leave the game, and ends when the question is shown.
  Host::Task<> DisplayActivityExitPopup(Host::Callback<> onConfirmation, Host::Callback<> onClose);

 private:
  std::string PlayerName() const;

  Host::Injected<IKeldraPopupService> _keldraPopupService;
  Host::Injected<IUserSessionService> _userSessionService;
};

}  // namespace Ombrel::Shell
