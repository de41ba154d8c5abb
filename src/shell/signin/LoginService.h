#pragma once
#include <string>

#include "shell/signin/ILoginService.h"
#include "shell/signin/LoginAPIProcessor.h"

namespace Ombrel::Shell {

// The face of the sign-in web API, with the handlers of the state flow.
class LoginService final : public Host::Object, public virtual ILoginService {
 public:
  static void Describe(Host::Description<LoginService>& d);

  void OnLoginSuccess(Host::Callback<> onLoginSuccess) override { _onLoginSuccess = std::move(onLoginSuccess); }
  void TriggerLoginSuccess() override;
  void OnLogoutSuccess(Host::Callback<> onLogoutSuccess) override { _onLogoutSuccess = std::move(onLogoutSuccess); }
  void TriggerLogoutSuccess() override;

  Host::Task<LoginResponse> LoginWithCredentials(std::string username, std::string password) override;
  Host::Task<LoginResponse> VerifyLoginWithCredentials(std::string username, std::string password) override;
  Host::Task<LoginResponse> VerifyToken(std::string token) override;
  Host::Task<LoginResponse> VerifyHomeschoolToken(std::string token, std::string profileName,
                                                  std::string profileId) override;

 private:
  Host::Injected<LoginAPIProcessor> _processor;
  Host::Callback<> _onLoginSuccess, _onLogoutSuccess;
};

}  // namespace Ombrel::Shell
