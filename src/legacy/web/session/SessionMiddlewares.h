#pragma once
#include <optional>
#include <string>

#include "host/container/Injected.h"
#include "legacy/framework/logging/ILogService.h"
#include "legacy/web/api/ApiRequest.h"
#include "legacy/web/session/PreferencesTokenCache.h"

namespace Ombrel::SessionServices {

// What the platform has said of this run of the app.
class SessionInfoService final : public Host::Object {
 public:
  std::optional<std::string> AppSessionId;
};

using ISessionInfoService = SessionInfoService;

// Adds the stored token to every request.
class SessionSignRequestMiddleware final : public Host::Object, public virtual ApiServices::IApiRequestMiddleware {
 public:
  explicit SessionSignRequestMiddleware(Host::Injected<ITokenCache> tokenCache) : _tokenCache(std::move(tokenCache)) {}

  void Execute(ApiServices::IApiRequest& request) override;

 private:
  Host::Injected<ITokenCache> _tokenCache;
};

// Takes the app's session id from every answer, and the new token from one that refuses the old. That call still
// fails; its next attempt is signed with the new token.
class SessionInfoResponseMiddleware final : public Host::Object, public virtual ApiServices::IApiResponseMiddleware {
 public:
  using ILogService = LogServices::Interfaces::V1::Interfaces::ILogService;
  SessionInfoResponseMiddleware(Host::Injected<ITokenCache> tokenCache,
                                Host::Injected<ISessionInfoService> sessionInfoService,
                                Host::Injected<ILogService> logService);

  void Execute(const Host::Shared<ApiServices::IWebResponse>& response) override;

 private:
  void ReplaceToken(const std::string& token);

  Host::Injected<ITokenCache> _tokenCache;
  Host::Injected<ISessionInfoService> _sessionInfoService;
  Host::Injected<ILogService> _logService;
};

}  // namespace Ombrel::SessionServices
