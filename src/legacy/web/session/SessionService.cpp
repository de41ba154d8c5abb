/*
 * Signs users in and out with one call per operation and no repeats of its own. The token comes
 * from the envelope, not the payload, and the handlers store it before they announce a login.
 * Validation changes no session state.
 */
#include "legacy/web/session/SessionService.h"

using namespace Host;
using namespace Ombrel::ApiServices;

namespace Ombrel::SessionServices {

void SessionService::Describe(Description<SessionService>& d) { d.Bases<SessionServiceBase>(); }

IPromise<Shared<IAccountLoginResponse>> SessionService::StartSession(Shared<IAccountLoginRequest> request) {
  using Envelope = IApiResponse<IAccountLoginResponse>;
  return _apiService->Request<Envelope>(ApiRequest::Post("user_login", request))
      ->Then(this, [this](const Shared<Envelope>& envelope) {
        // A missing token is reported, but the login still goes through, and whatever token was
        // stored before stays.
        if (envelope->Token.empty())
          ComplainOf(NoLoginToken);
        else
          _tokenCache->Store({envelope->Token});
        // Without a payload the user counts as signed in with no id, and the caller's promise
        // gives null.
        OnSignedIn(envelope->Payload ? std::optional(envelope->Payload->UserUuid) : std::nullopt);
        return envelope->Payload;
      });
}

IPromise<Shared<IResumeSessionResponse>> SessionService::ResumeSession(Shared<IResumeSessionRequest> request) {
  using Envelope = IApiResponse<IResumeSessionResponse>;
  return _apiService->Request<Envelope>(ApiRequest::Post("user_resume_session", request))
      ->Then(this, [this](const Shared<Envelope>& envelope) {
        _tokenCache->SetIsAuthenticationToken(true);
        return envelope->Payload;
      });
}

// A logout can't be cancelled.
IPromise<> SessionService::EndSession(Shared<IEndSessionRequest> request) {
  auto result = Make<Promise<>>();
  Raise(AccountStateChangedEventType::SessionEnded);
  auto answer = _apiService->Request<IApiResponse<>>(ApiRequest::Post("user_logout", request));
  answer->Then(this, [result, this](const Shared<IApiResponse<>>& envelope) {
    OnSignedOut(envelope->Token);
    result->Resolve();
  });
  // The result is a promise of its own, so that cancelling it does not reach the request. For the
  // same reason a failure must be passed on here, or the caller would wait forever.
  PromiseRelay::PassFailure(answer, result);
  return result;
}

IPromise<> SessionService::ValidatePassword(Shared<IAccountValidatePasswordRequest> request) {
  return _apiService->Request<IApiResponse<>>(ApiRequest::Post("user_validate_password", request));
}

}  // namespace Ombrel::SessionServices
