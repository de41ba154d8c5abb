#pragma once
#include "legacy/web/api/ApiService.h"
#include "legacy/web/session/ISessionService.h"
#include "legacy/web/session/PreferencesTokenCache.h"
#include "legacy/web/session/SubAccountPayloads.h"

namespace Ombrel::SessionServices {

using SubAccountStateChangedEventType = AccountStateChangedEventType;
using SubAccountStateChangedEventArgs = AccountStateChangedEventArgs;
using SubAccountStateChangedHandler = AccountStateChangedHandler;

// For callers; the service itself passes the API's errors on.
// clang-format off
struct SubAccountCreationException : Host::Exception { using Exception::Exception; };
struct SubAccountEnumerateException : Host::Exception { using Exception::Exception; };
// clang-format on

// The children's accounts below that of a signed-in parent. A child's token takes the place of the session's.
class SubAccountService final : public Host::Object {
 public:
  template <class T>
  using Answer = IPromise<Host::Shared<T>>;
  using ILogService = ApiServices::IApiService::ILogService;

  SubAccountService(Host::Injected<ApiServices::IApiService> apiService, Host::Injected<ITokenCache> tokenCache,
                    Host::Injected<ILogService> logService);

  const std::optional<std::string>& SubAccountId() const { return _subAccountId; }  // of the last to sign in
  AccountStateChangedEvent StateChanged;

  Answer<ISubAccountCreateResponse> CreateSubAccount(Host::Shared<ISubAccountCreateRequest> request);
  IPromise<> DeleteSubAccount(Host::Shared<ISubAccountDeleteRequest> request);
  Answer<ISubAccountEnumeratePayload> EnumerateSubAccounts();

  Answer<ISubAccountLoginResponse> LoginSubAccount(Host::Shared<ISubAccountLoginRequest> request);
  Answer<ISubAccountProfileResponse> GetProfile();  // asked once for each login, unless that fails
  Answer<ISubAccountLogoutResponse> Logout(Host::Shared<ISubAccountLogoutRequest> request);  // which may be absent
  [[deprecated("Pass a request.")]] auto Logout() { return Logout(nullptr); }

 private:
  using OnAnswer = Host::Callback<const ApiServices::IApiResponse<>&>;

  template <class T>
  Answer<T> Call(std::string endpointKey, Host::Shared<Host::Object> argument = nullptr, OnAnswer onAnswer = nullptr);
  void ChangeSession(const std::string& token, std::string_view complaintIfNone, AccountStateChangedEventType type);

  Host::Injected<ApiServices::IApiService> _apiService;
  Host::Injected<ITokenCache> _tokenCache;
  Host::Injected<ILogService> _logService;
  std::optional<std::string> _subAccountId;
  Answer<ISubAccountProfileResponse> _profile;
};

using ISubAccountService = SubAccountService;

}  // namespace Ombrel::SessionServices
