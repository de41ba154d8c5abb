#pragma once
#include <string>

#include "app/analytics/IKeldraApplicationAnalyticsService.h"
#include "app/session/IUserSessionService.h"
#include "host/core/Event.h"
#include "shell/signin/ILoginService.h"
#include "shell/signin/LoginPayload.h"

namespace Ombrel::Shell {

// Talks to the platform's sign-in endpoints. A sign-in sets the session, gives its token to all later
// requests, and stores what the next start needs. Only the newest counts: the answer to an earlier one may come when
// somebody else plays already, so that task is cancelled.
class LoginAPIProcessor final : public Host::Object {
 public:
  static void Describe(Host::Description<LoginAPIProcessor>& d);

  Host::Task<LoginResponse> Login(std::string username, std::string password);
  Host::Task<LoginResponse> ValidatePassword(std::string username, std::string password);  // changes nothing
  Host::Task<LoginResponse> ValidateToken(std::string token);
  Host::Task<LoginResponse> ValidateHomeschoolUser(std::string token, std::string profileName, std::string profileId);
  Host::Task<LoginResponse> SSOLogin(std::string provider, std::string code);

  bool IsSigningOn() const { return !_signingOn.IsDone(); }  // an answer is awaited
  void ClearSessionToken();

  Host::Event<> SignInExpired;  // the platform no longer accepts the session's token

 private:
  struct Answer {
    LoginResponse Response;
    LoginPayload Payload;
  };

  void Listen(Host::Injected<Core::ServiceClient::ServiceClient> serviceClient);
  void OnReply(Core::ServiceClient::HostWebRequest& request, Core::ServiceClient::IServiceRequestHandler&);

  Host::Task<Answer> SignOn(std::string endpoint, RequestArguments arguments, std::string operation);
  Host::Task<Answer> Ask(std::string endpoint, RequestArguments arguments, std::string operation,
                         Host::CancelToken token = {});
  void SetUserSession(Host::Shared<IUserSession> session);
  void SetOwnUserSession(const LoginPayload& loginPayload);
  void SetSessionToken(Core::AnyValue token);
  void DispatchLoginEvent(const LoginPayload& loginPayload, const std::string& credentialType);

  Host::Injected<Core::ServiceClient::ServiceClient> _serviceClient;
  Host::Injected<IUserSessionService> _userSessionService;
  Host::Injected<IKeldraApplicationAnalyticsService> _keldraApplicationAnalyticsService;
  Host::CancelSource _signOn;
  Host::Task<> _signingOn;
};

}  // namespace Ombrel::Shell
