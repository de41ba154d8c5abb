#pragma once
#include <string>

#include "shell/signin/SsoLoginService.h"

namespace Ombrel::Shell {

// Remembers the last link that opened the app, and hands links to single sign-on once start-up allows that.
class DeepLinkReceiver final : public Host::Object {
 public:
  explicit DeepLinkReceiver(Host::Injected<SsoLoginService> ssoLoginService);
  void Dispose() override;

  const std::string& DeepLink() const { return _deepLink; }  // empty until one comes
  void StartRouting() { _isRouting = true; }                 // those that come from now on

 private:
  void EngineDeepLinkReceived(std::string link);

  std::string _deepLink;
  bool _isRouting = false;
  Host::Injected<SsoLoginService> _ssoLoginService;
};

}  // namespace Ombrel::Shell
