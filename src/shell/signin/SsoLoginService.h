#pragma once
#include <string>

#include "host/core/Event.h"
#include "shell/signin/LoginAPIProcessor.h"
#include "shell/signin/ThirdPartyLoginLink.h"

namespace Ombrel::Shell {

// Signs in whoever a link from the platform's web pages names.
class SsoLoginService final : public Host::Object {
 public:
  static constexpr auto HomeschoolProvider = "homeschool";

  SsoLoginService(Host::Injected<LoginAPIProcessor> processor, Host::Injected<ILoginService> loginService,
                  Host::Injected<IUserSessionService> userSessionService);

  // False if the link names no known provider, or lacks the code or token that its provider needs. Otherwise the
  // present user is signed out and `SignOn` begins.
  bool SsoAttemptLogin(const std::string& deeplink);
  // In this call or later the login service announces a sign-in or one of the events is raised, unless a newer sign-on
  // has begun.
  Host::Task<> SignOn(ThirdPartyLoginLink link);
  Host::Event<> SignOnFailed;
  Host::Event<ThirdPartyLoginLink> SignOnUnanswered;  // the platform was not reached, so the link may be good
  bool HasRefusedLink = false;                        // until the sign-in page has said so

 private:
  Host::Task<LoginResponse> AskProvider(ThirdPartyLoginLink link);
  static void SaveProviderInPrefs(const std::string& provider);

  Host::Injected<LoginAPIProcessor> _processor;
  Host::Injected<ILoginService> _loginService;
  Host::Injected<IUserSessionService> _userSessionService;
};

}  // namespace Ombrel::Shell
