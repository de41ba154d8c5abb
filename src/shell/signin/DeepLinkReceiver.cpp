#include "shell/signin/DeepLinkReceiver.h"

#include "host/device/DeepLinks.h"

namespace Ombrel::Shell {

using namespace Host;

DeepLinkReceiver::DeepLinkReceiver(Injected<SsoLoginService> ssoLoginService)
    : _deepLink(The<DeepLinks>().LaunchAddress), _ssoLoginService(std::move(ssoLoginService)) {
  The<DeepLinks>().Activated.Add({this, &DeepLinkReceiver::EngineDeepLinkReceived});
}

void DeepLinkReceiver::Dispose() {
  The<DeepLinks>().Activated.Remove({this, &DeepLinkReceiver::EngineDeepLinkReceived});
}

void DeepLinkReceiver::EngineDeepLinkReceived(std::string link) {
  _deepLink = std::move(link);
  if (_isRouting) _ssoLoginService->SsoAttemptLogin(_deepLink);
}

}  // namespace Ombrel::Shell
