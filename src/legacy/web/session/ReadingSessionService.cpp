/*
 * Signs members in and out through endpoints whose calls may be repeated. Each operation makes a
 * promise for the caller and hands Send a handler; Send lets the shared attempts run the call, and
 * the handler of a good answer updates the token cache or session state and then resolves the
 * promise. Failures before the last are reported, and the last one fails the promise.
 */
#include "legacy/web/session/ReadingSessionService.h"

#include "host/frame/Chance.h"
#include "legacy/framework/ioc/Attributes.h"

using namespace Host;
using namespace Ombrel::ApiServices;
using namespace Ombrel::SessionServices;

namespace Ombrel::Keldra::Reading {

using Activities::Payloads::ErrorSeverity;

void ReadingSessionService::Describe(Description<ReadingSessionService>& d) {
  d.Bases<SessionServiceBase>().Mark(
      Injects<&ReadingSessionService::_activityService, &ReadingSessionService::_apiRetryHelper>());
}

// `onAnswer` gets the envelope and settles the result.
template <class Payload, class F>
void ReadingSessionService::Send(Operation operation, IPromise<> result, F onAnswer) {
  Attempts::Call call{.Prefix = operation.RetryPrefix, .Separator = " - "};
  // Builds a new request for each attempt, so that a repeated one can be signed with a token that
  // came in between.
  call.Send = [=, api = _apiService] {
    auto request = ApiRequest::Post(operation.EndpointKey);
    request->Arguments = operation.Arguments;
    return api->Request<IApiResponse<Payload>>(request)->Then(
        [onAnswer](const Shared<IApiResponse<Payload>>& envelope) { onAnswer(*envelope); });
  };
  // The caller holds the result and not the attempt, so a cancel has to be handed on to each
  // attempt as it is sent.
  if (operation.CanBeCancelled) call.OnSent = [result](auto& attempt) { PromiseRelay::PassCancel(result, attempt); };
  call.OnRetry = [self = Shared(this)](auto& message) { self->Report(ErrorSeverity::ERROR, message); };
  call.OnFinalFailure = [result](auto& error) { result->Fail(error); };
  _attempts->Begin(_apiRetryHelper, call);
}

// The token that counts is the payload's, not the envelope's.
IPromise<ReadingSessionService::Login> ReadingSessionService::StartSession(Shared<IAccountLoginRequest> request) {
  auto result = Make<Promise<Login>>();
  Operation login{"member_login", "Login attempt ", {request}};
  Send<IAccountLoginResponse>(login, result, [result, self = Shared(this)](auto& envelope) {
    // The call itself has succeeded here, so the missing token is reported and the result failed
    // by hand. Nothing is stored and nobody is signed in.
    if (!envelope.Payload || envelope.Payload->Token.empty()) {
      self->ComplainOf(NoLoginToken);
      return result->Fail(Exception(NoLoginToken));
    }
    self->StartWithLoginToken(envelope.Payload->Token);
    result->Resolve(envelope.Payload);
  });
  return result;
}

void ReadingSessionService::StartWithLoginToken(const std::string& token) {
  // The token is in the cache before OnSignedIn runs.
  _tokenCache->Store({token});
  OnSignedIn(The<Chance>().Guid());
}

IPromise<ReadingSessionService::Resumed> ReadingSessionService::ResumeSession(Shared<IResumeSessionRequest> request) {
  auto result = Make<Promise<Resumed>>();
  Operation resume{"member_resume_session", "Resume Session attempt ", {request}};
  Send<IResumeSessionResponse>(resume, result, [result, tokens = _tokenCache](auto& envelope) {
    tokens->SetIsAuthenticationToken(true);
    result->Resolve(envelope.Payload);
  });
  return result;
}

IPromise<> ReadingSessionService::EndSession(Shared<IEndSessionRequest> request) {
  auto result = Make<Promise<>>();
  // Nothing takes this back if the logout then fails, and OnSignedOut runs only on a good answer.
  Raise(AccountStateChangedEventType::SessionEnded);
  Operation logout{.EndpointKey = "member_logout", .RetryPrefix = "End Session attempt ", .CanBeCancelled = false};
  // An absent request leaves the arguments empty instead of adding a null.
  if (request) logout.Arguments.push_back(request);
  Send<void>(logout, result, [result, self = Shared(this)](auto& envelope) {
    self->OnSignedOut(envelope.Token);
    result->Resolve();
  });
  return result;
}

IPromise<> ReadingSessionService::ValidatePassword(Shared<IAccountValidatePasswordRequest>) {
  // Throws at the call itself, so the caller gets no promise to catch this on.
  throw NotImplementedException("The member endpoints validate no password");
}

void ReadingSessionService::Report(ErrorSeverity severity, const std::string& message) {
  _logService->Fatal(message);
  _activityService->ReportError(severity, message);
}

}  // namespace Ombrel::Keldra::Reading
