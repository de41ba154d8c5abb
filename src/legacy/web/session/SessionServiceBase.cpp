#include "legacy/web/session/SessionServiceBase.h"

#include "legacy/framework/ioc/Attributes.h"

using namespace Host;

namespace Ombrel::SessionServices {

void SessionServiceBase::Describe(Description<SessionServiceBase>& d) {
  d.Bases<ISessionService>().Mark(
      Injects<&SessionServiceBase::_apiService, &SessionServiceBase::_tokenCache, &SessionServiceBase::_logService>());
}

IPromise<> SessionServiceBase::ContinueSession() {
  if (!CanContinueSession())
    return Promise<>::Failed(ContinueSessionException("Cannot continue session, no token present!"));
  Raise(AccountStateChangedEventType::SessionStarted);
  return Promise<>::Resolved();
}

void SessionServiceBase::OnSignedIn(std::optional<std::string> userUuid) {
  _tokenCache->SetIsAuthenticationToken(true);
  _userUuid = std::move(userUuid);
  Raise(AccountStateChangedEventType::SessionStarted);
}

void SessionServiceBase::OnSignedOut(const std::string& anonymousToken) {
  _userUuid.reset();
  if (anonymousToken.empty())
    ComplainOf("SessionService.OnEndSession expected a token but api response did not supply one.");
  else
    _tokenCache->Store({anonymousToken});
  _tokenCache->SetIsAuthenticationToken(false);
}

}  // namespace Ombrel::SessionServices
