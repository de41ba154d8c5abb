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

// Any web page can open a link, so one that can't sign anybody in must not sign anybody out.
static bool MaySignOn(const ThirdPartyLoginLink& link) {
  if (link.Provider == SsoLoginService::HomeschoolProvider) return !link.Token.empty();
  return (link.Provider == "clever" || link.Provider == "classlink") && !link.Code.empty();
}

bool SsoLoginService::SsoAttemptLogin(const std::string& deeplink) {
  auto link = ThirdPartyLoginLink::FromDeepLinkString(deeplink);
  if (!MaySignOn(link)) return false;
  if (_userSessionService->GetUserSession()) _loginService->TriggerLogoutSuccess();
  SignOn(link).Forget();
  return true;
}

Task<> SsoLoginService::SignOn(ThirdPartyLoginLink link) {
  auto request = AskProvider(link);
  Error error = co_await request.Outcome();
  if (error.Is<OperationCancelledException>()) co_return;  // a newer sign-on goes on from here
  if (error) Log::Exception(error);
  if (!error && request.Result().IsUnanswered) co_return SignOnUnanswered.Raise(link);
  HasRefusedLink = error || !request.Result().Succeeded;
  if (HasRefusedLink) co_return SignOnFailed.Raise();
  SaveProviderInPrefs(link.Provider);
  _loginService->TriggerLoginSuccess();
}

Task<LoginResponse> SsoLoginService::AskProvider(ThirdPartyLoginLink link) {
  if (link.Provider == HomeschoolProvider)
    return _loginService->VerifyHomeschoolToken(link.Token, link.ProfileName, link.ProfileId);
  return _processor->SSOLogin(link.Provider, link.Code);
}

void SsoLoginService::SaveProviderInPrefs(const std::string& provider) {
  The<Preferences>().SetText(PlayerPrefKeys::PROVIDER, provider);
}

}  // namespace Ombrel::Shell
