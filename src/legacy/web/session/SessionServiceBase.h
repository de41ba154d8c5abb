#pragma once
#include "legacy/web/api/ApiService.h"
#include "legacy/web/session/ISessionService.h"
#include "legacy/web/session/PreferencesTokenCache.h"

namespace Ombrel::SessionServices {

// What the session services share: the state of a session, and how it begins, goes on and ends on this device.
class SessionServiceBase : public Host::Object, public virtual ISessionService {
 public:
  using ILogService = ApiServices::IApiService::ILogService;
  static void Describe(Host::Description<SessionServiceBase>& d);

  AccountStateChangedEvent& StateChanged() override { return _stateChanged; }
  std::optional<std::string> UserUuid() const override { return _userUuid; }
  bool CanContinueSession() override { return _tokenCache->HasToken(); }
  IPromise<> ContinueSession() override;

 protected:
  static constexpr auto NoLoginToken =
      "SessionService.OnStartSession expected a token but api response did not supply one.";

  void Raise(AccountStateChangedEventType type) { _stateChanged.Raise(this, {type}); }
  void OnSignedIn(std::optional<std::string> userUuid);
  void OnSignedOut(const std::string& anonymousToken);
  virtual void ComplainOf(const std::string& message) { _logService->Fatal(message); }

  Host::Injected<ApiServices::IApiService> _apiService;
  Host::Injected<ITokenCache> _tokenCache;
  Host::Injected<ILogService> _logService;

 private:
  AccountStateChangedEvent _stateChanged;
  std::optional<std::string> _userUuid;
};

}  // namespace Ombrel::SessionServices
