#include "shell/signin/LoginService.h"

namespace Ombrel::Shell {

using namespace Host;

void LoginService::Describe(Description<LoginService>& d) {
  d.Bases<ILoginService>().Inject(&LoginService::_processor);
}

// A copy is called: the handler may put another in its place.
void LoginService::TriggerLoginSuccess() { Callback<>{_onLoginSuccess}(); }

// The token goes last: the handler may still send a report.
void LoginService::TriggerLogoutSuccess() {
  Guarded([&] { Callback<>{_onLogoutSuccess}(); });
  _processor->ClearSessionToken();
}

Task<LoginResponse> LoginService::LoginWithCredentials(std::string username, std::string password) {
  return _processor->Login(username, password);
}

Task<LoginResponse> LoginService::VerifyLoginWithCredentials(std::string username, std::string password) {
  return _processor->ValidatePassword(username, password);
}

Task<LoginResponse> LoginService::VerifyToken(std::string token) { return _processor->ValidateToken(token); }

Task<LoginResponse> LoginService::VerifyHomeschoolToken(std::string token, std::string profileName,
                                                        std::string profileId) {
  return _processor->ValidateHomeschoolUser(token, profileName, profileId);
}

}  // namespace Ombrel::Shell
