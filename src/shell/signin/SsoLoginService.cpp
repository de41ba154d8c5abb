#include "shell/signin/SsoLoginService.h"

#include "app/config/PlayerPrefKeys.h"
#include "host/storage/Preferences.h"

namespace Ombrel::Shell {

using namespace Host;

using KeldraClientInfoConfiguration::PlayerPreferenceKeys::Data::PlayerPrefKeys;

SsoLoginService::SsoLoginService(Injected<LoginAPIProcessor> processor, Injected<ILoginService> loginService,
                                 Injected<IUserSessionService> userSessionService)
    : _processor(std::move(processor)),
      _loginService(std::move(loginService)),
      _userSessionService(std::move(userSessionService)) {}

bool SsoLoginService::SsoAttemptLogin(const std::string& deeplink) {
  auto link = ThirdPartyLoginLink::FromDeepLinkString(deeplink);
  if (link.Provider.empty()) return false;
  if (_userSessionService->GetUserSession()) _loginService->TriggerLogoutSuccess();
  SignOn(link).Forget();
  return true;
}

Task<> SsoLoginService::SignOn(ThirdPartyLoginLink link) {
  auto request = AskProvider(link);
  Error error = co_await request.Outcome();
  if (error) Log::Exception(error);
  if (error || !request.Result().succeeded) co_return SignOnFailed.Raise();
  SaveProviderInPrefs(link.Provider);
  _loginService->TriggerLoginSuccess();
}

Task<LoginResponse> SsoLoginService::AskProvider(ThirdPartyLoginLink link) {
  if (link.Provider == HomeschoolProvider) co_return co_await DoHomeschoolLogin(link);
  if (link.Provider == "clever" || link.Provider == "classlink") co_return co_await DoThirdPartyLogin(link);
  co_return LoginResponse();
}

Task<LoginResponse> SsoLoginService::DoHomeschoolLogin(ThirdPartyLoginLink link) {
  return _loginService->VerifyHomeschoolToken(link.Token, link.ProfileName, link.ProfileId);
}

Task<LoginResponse> SsoLoginService::DoThirdPartyLogin(ThirdPartyLoginLink link) {
  if (link.Code.empty()) throw Exception("Code not provided for SSO login");
  return _processor->SSOLogin(link.Provider, link.Code);
}

void SsoLoginService::SaveProviderInPrefs(const std::string& provider) {
  The<Preferences>().SetText(PlayerPrefKeys::PROVIDER, provider);
}

}  // namespace Ombrel::Shell
