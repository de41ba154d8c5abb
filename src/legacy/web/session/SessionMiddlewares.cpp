/*
 * Signs requests with the stored token and learns from the answers. The first middleware adds the
 * token as a field; the second reads the envelope, replaces a token that was refused and notes the
 * app's session id. They meet in the token cache, where a replacement is found by the next
 * request.
 */
#include "legacy/web/session/SessionMiddlewares.h"

#include "legacy/web/api/ApiResponse.h"

using namespace Host;
using namespace Ombrel::ApiServices;

namespace Ombrel::SessionServices {

static Shared<IApiResponse<>> EnvelopeIfReadable(const IWebResponse& response) {
  try {
    return response.As<IApiResponse<>>();
  } catch (const Exception&) {
    return nullptr;  // the call itself fails with that
  }
}

void SessionSignRequestMiddleware::Execute(IApiRequest& request) {
  // An empty stored token counts as one and is sent as an empty field.
  if (_tokenCache->HasToken()) request.Fields()["token"] = _tokenCache->Get().Value;
}

SessionInfoResponseMiddleware::SessionInfoResponseMiddleware(Injected<ITokenCache> tokenCache,
                                                             Injected<ISessionInfoService> sessionInfoService,
                                                             Injected<ILogService> logService)
    : _tokenCache(std::move(tokenCache)),
      _sessionInfoService(std::move(sessionInfoService)),
      _logService(std::move(logService)) {}

void SessionInfoResponseMiddleware::Execute(const Shared<IWebResponse>& response) {
  auto envelope = response && response->Success() ? EnvelopeIfReadable(*response) : nullptr;
  if (!envelope) return;
  if (!envelope->Success) {
    auto refusal = ApiErrorPayload::Of(*response);
    // A refusal that names no error is left alone, session id included. With any other code the
    // token stays, but the id is still taken.
    if (!refusal || !refusal->Error) return;
    if (refusal->Error->Code == ApiErrorCodes::InvalidToken) ReplaceToken(envelope->Token);
  }
  // An answer without an id keeps the one known before.
  if (!envelope->AppSessionId.empty()) _sessionInfoService->AppSessionId = envelope->AppSessionId;
}

void SessionInfoResponseMiddleware::ReplaceToken(const std::string& token) {
  if (!token.empty()) return _tokenCache->Store({token});
  _logService->FatalFormat(
      "SessionInfoResponseMiddleware expected a new token after api request failed with code {0}, but api response "
      "did not supply one.",
      ApiErrorCodes::InvalidToken);
}

}  // namespace Ombrel::SessionServices
