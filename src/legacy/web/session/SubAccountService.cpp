#include "legacy/web/session/SubAccountService.h"

using namespace Host;
using namespace Ombrel::ApiServices;

namespace Ombrel::SessionServices {

SubAccountService::SubAccountService(Injected<IApiService> apiService, Injected<ITokenCache> tokenCache,
                                     Injected<ILogService> logService)
    : _apiService(std::move(apiService)), _tokenCache(std::move(tokenCache)), _logService(std::move(logService)) {}

template <class T>
SubAccountService::Answer<T> SubAccountService::Call(std::string endpointKey, Shared<Object> argument,
                                                     OnAnswer onAnswer) {
  return _apiService->Request<IApiResponse<T>>(ApiRequest::Post(std::move(endpointKey), argument))
      ->Then([onAnswer](const Shared<IApiResponse<T>>& envelope) {
        onAnswer(*envelope);
        return envelope->Payload;
      });
}

SubAccountService::Answer<ISubAccountCreateResponse> SubAccountService::CreateSubAccount(
    Shared<ISubAccountCreateRequest> request) {
  return Call<ISubAccountCreateResponse>("user_create_subaccount", request);
}

IPromise<> SubAccountService::DeleteSubAccount(Shared<ISubAccountDeleteRequest> request) {
  return _apiService->Request<IApiResponse<>>(ApiRequest::Post("user_delete_subaccount", request));
}

SubAccountService::Answer<ISubAccountEnumeratePayload> SubAccountService::EnumerateSubAccounts() {
  return Call<ISubAccountEnumeratePayload>("user_enumerate_subaccounts");
}

SubAccountService::Answer<ISubAccountLoginResponse> SubAccountService::LoginSubAccount(
    Shared<ISubAccountLoginRequest> request) {
  _profile = nullptr;
  auto onAnswer = [self = Shared(this), id = request->UserUuid](const IApiResponse<>& envelope) {
    self->_subAccountId = id;
    self->ChangeSession(envelope.Token,
                        "SubAccountService.OnLoginSubAccount expected a token but api response did not supply one.",
                        AccountStateChangedEventType::SessionStarted);
  };
  return Call<ISubAccountLoginResponse>("user_login_subaccount", request, onAnswer);
}

SubAccountService::Answer<ISubAccountProfileResponse> SubAccountService::GetProfile() {
  if (!_profile || _profile->State() == PromiseState::Failed)
    _profile = Call<ISubAccountProfileResponse>("user_get_my_profile");
  return _profile;
}

SubAccountService::Answer<ISubAccountLogoutResponse> SubAccountService::Logout(
    Shared<ISubAccountLogoutRequest> request) {
  _profile = nullptr;
  return Call<ISubAccountLogoutResponse>("user_logout", request, [self = Shared(this)](const IApiResponse<>& envelope) {
    self->ChangeSession(envelope.Token,
                        "SubAccountService.OnLogout expected a token but api response did not supply one.",
                        AccountStateChangedEventType::SessionEnded);
  });
}

void SubAccountService::ChangeSession(const std::string& token, std::string_view complaintIfNone,
                                      AccountStateChangedEventType type) {
  if (token.empty())
    _logService->Fatal(complaintIfNone);
  else
    _tokenCache->Store({token});
  StateChanged.Raise(this, {type});
}

}  // namespace Ombrel::SessionServices
