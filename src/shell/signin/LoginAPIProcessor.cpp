#include "shell/signin/LoginAPIProcessor.h"

#include "app/config/PlayerPrefKeys.h"
#include "backend/service-client/Exceptions.h"
#include "backend/service-client/OmbrelApiRequestHandler.h"
#include "host/storage/Preferences.h"
#include "host/storage/Secrets.h"
#include "host/web/Address.h"
#include "host/web/WebRequest.h"
#include "shell/signin/SessionMapping.h"

namespace Ombrel::Shell {

using namespace Host;

using Core::ServiceClient::HostWebRequest, Core::ServiceClient::IServiceRequestHandler;
using Core::ServiceClient::OmbrelApiRequestHandler, Core::ServiceClient::ServiceClient;
using Core::ServiceClient::Exceptions::ServiceClientException;
using KeldraClientInfoConfiguration::PlayerPreferenceKeys::Data::PlayerPrefKeys;

constexpr auto LoginEndpoint = "/User/Login/";
constexpr auto ValidateTokenEndpoint = "/User/ValidateLogin/";
constexpr auto ValidateHomeschoolTokenEndpoint = "/User/ValidateToken/";
constexpr auto SSOLoginEndpoint = "/User/SsoLogin/";

constexpr auto CredentialKey = "credential";
constexpr auto UsernameTypeEmail = "email";
constexpr auto ProviderKey = "provider";
constexpr auto SSOUserCodeKey = "code";
constexpr auto ProfileIdKey = "profile_id";
constexpr auto ProfileNameKey = "profile_name";
constexpr auto HomeschoolTokenKey = "token", TokenKey = "token";

constexpr auto LoginTypeCredentialsAnalyticsMessage = "credentials";
constexpr auto LoginTypeTokenAnalyticsMessage = "token";

static RequestArguments CredentialArguments(const std::string& username, const std::string& password) {
  return {
      {CredentialKey, LoginCredentials{.Username = username, .Password = password, .UsernameType = UsernameTypeEmail}}};
}

// Whether the platform itself has refused. An error of a gateway before it (502 to 504), or the sign-in page of a
// public network, says nothing about the password.
static bool IsRefusal(const Error& error) {
  bool isRefusal = false;
  error.As<ServiceClientException>([&](const ServiceClientException& failure) {
    failure.Inner.As<WebException>([&](const WebException& web) {
      bool isWhole = web.Result == WebResult::Success || web.Result == WebResult::ProtocolError;
      isRefusal = isWhole && (web.Status < 502 || web.Status > 504);
    });
  });
  return isRefusal;
}

void LoginAPIProcessor::Describe(Description<LoginAPIProcessor>& d) {
  d.Inject(&LoginAPIProcessor::_serviceClient, &LoginAPIProcessor::_userSessionService,
           &LoginAPIProcessor::_keldraApplicationAnalyticsService);
  d.Inject(&LoginAPIProcessor::Listen);
}

void LoginAPIProcessor::Listen(Injected<ServiceClient> serviceClient) {
  serviceClient->GetMiddleware(ServiceClient::DefaultProfile)->AddResponseHook({this, &LoginAPIProcessor::OnReply});
}

// A 401 may also mean a wrong password, so the token is checked before the user is signed out.
void LoginAPIProcessor::OnReply(HostWebRequest& request, IServiceRequestHandler&) {
  auto session = _userSessionService->GetUserSession();
  if (request.Status() != 401 || !session || request.Form().Find(TokenKey) != session->Token()) return;
  if (request.Url().ends_with(ValidateTokenEndpoint))
    SignInExpired.Raise();
  else
    Ask(ValidateTokenEndpoint, {}, "ValidateToken").Forget();
}

Task<LoginResponse> LoginAPIProcessor::Login(std::string username, std::string password) {
  Answer answer = co_await SignOn(LoginEndpoint, CredentialArguments(username, password), "Login");
  if (answer.Response.Succeeded) {
    SetOwnUserSession(answer.Payload);
    DispatchLoginEvent(answer.Payload, LoginTypeCredentialsAnalyticsMessage);
    The<Preferences>().SetText(PlayerPrefKeys::USER_EMAIL_PLAYERPREF, username);
  }
  co_return answer.Response;
}

Task<LoginResponse> LoginAPIProcessor::ValidatePassword(std::string username, std::string password) {
  Answer answer = co_await Ask(LoginEndpoint, CredentialArguments(username, password), "Login");
  co_return answer.Response;
}

Task<LoginResponse> LoginAPIProcessor::ValidateToken(std::string token) {
  SetSessionToken(token);
  Answer answer = co_await SignOn(ValidateTokenEndpoint, {}, "ValidateToken");
  if (answer.Response.Succeeded) {
    SetOwnUserSession(answer.Payload);
    DispatchLoginEvent(answer.Payload, LoginTypeTokenAnalyticsMessage);
  }
  co_return answer.Response;
}

// The platform gets the name as the link wrote it, the child sees it decoded.
Task<LoginResponse> LoginAPIProcessor::ValidateHomeschoolUser(std::string token, std::string profileName,
                                                              std::string profileId) {
  RequestArguments arguments{{HomeschoolTokenKey, token}, {ProfileIdKey, profileId}, {ProfileNameKey, profileName}};
  Answer answer = co_await SignOn(ValidateHomeschoolTokenEndpoint, arguments, "ValidateHomeschoolToken");
  if (answer.Response.Succeeded) {
    SetUserSession(MapHomeschoolLoginPayloadToUserInfo(answer.Payload, Address::Unescape(profileName), profileId));
    DispatchLoginEvent(answer.Payload, LoginTypeTokenAnalyticsMessage);
  }
  co_return answer.Response;
}

Task<LoginResponse> LoginAPIProcessor::SSOLogin(std::string provider, std::string code) {
  RequestArguments arguments{{ProviderKey, provider}, {SSOUserCodeKey, code}};
  Answer answer = co_await SignOn(SSOLoginEndpoint, arguments, "Login");
  if (answer.Response.Succeeded) {
    DispatchLoginEvent(answer.Payload, provider);
    SetUserSession(MapLoginPayloadToUserInfo(answer.Payload, /*isSSOLogin=*/true));
  }
  co_return answer.Response;
}

Task<LoginAPIProcessor::Answer> LoginAPIProcessor::SignOn(std::string endpoint, RequestArguments arguments,
                                                          std::string operation) {
  auto answer = Ask(endpoint, arguments, operation, _signOn.Renew());
  _signingOn = answer;
  return answer;
}

Task<LoginAPIProcessor::Answer> LoginAPIProcessor::Ask(std::string endpoint, RequestArguments arguments,
                                                       std::string operation, CancelToken token) {
  auto request = _serviceClient->Request<LoginPayload>(endpoint, arguments, ServiceClient::DefaultProfile, token);
  Error error = co_await request.Outcome();
  if (!error) co_return Answer{{.Succeeded = true}, request.Result()};
  if (error.Is<OperationCancelledException>()) error.Throw();
  Log::Error("Logging exception [{0}] in LoginAPIProcessor:{1}", error.Text(), operation);
  co_return Answer{{.ErrorMessage = error.Message(), .IsUnanswered = !IsRefusal(error)}};
}

void LoginAPIProcessor::SetUserSession(Shared<IUserSession> session) {
  _userSessionService->SetUserSession(session);
  SetSessionToken(session->Token());
}

// For accounts that need no outside provider: the stored token signs them in again at the next start. It is stored
// last, because the reply may not make a session.
void LoginAPIProcessor::SetOwnUserSession(const LoginPayload& loginPayload) {
  SetUserSession(MapLoginPayloadToUserInfo(loginPayload, /*isSSOLogin=*/false));
  The<Secrets>().SetText(PlayerPrefKeys::USER_TOKEN_PLAYERPREF, loginPayload.Token);
  The<Preferences>().Delete(PlayerPrefKeys::PROVIDER);
}

void LoginAPIProcessor::ClearSessionToken() { SetSessionToken(nullptr); }

void LoginAPIProcessor::SetSessionToken(Core::AnyValue token) {
  auto handler = _serviceClient->GetHandler(ServiceClient::DefaultProfile).As<OmbrelApiRequestHandler>();
  handler->SetContextVariable(TokenKey, std::move(token));
}

void LoginAPIProcessor::DispatchLoginEvent(const LoginPayload& loginPayload, const std::string& credentialType) {
  auto& user = loginPayload.LoginUserInfo;
  _keldraApplicationAnalyticsService->DispatchApplicationLoginEvent(user.UserID, user.UserType, true, credentialType);
}

}  // namespace Ombrel::Shell
