#pragma once
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "legacy/framework/contracts/IWebService.h"
#include "legacy/framework/json/IJsonService.h"
#include "legacy/framework/logging/ILogService.h"
#include "legacy/web/PromiseRelay.h"
#include "legacy/web/api/ApiExceptions.h"
#include "legacy/web/api/ApiProfile.h"
#include "legacy/web/api/ApiRequest.h"
#include "legacy/web/api/UriProvider.h"

namespace Ombrel::ApiServices {

// What the service knows before the platform has told it anything.
class ApiServiceConfigProvider final : public Host::Object {
 public:
  std::string DefaultProfileKey = "default";
  std::string ResourceEnumerate = "/Resource/Enumerate/init";
  std::string ResourceCoalesce = "/Resource/Coalesce/init";
};

// The client of the platform's legacy API. Give it a host and its profiles, and enumerate a profile's endpoints;
// then they can be called by key:
//
//   api->Request<IApiResponse<Balance>>(ApiRequest::Post("user_get_balance", record))
//
// A call fails with one of the API exceptions, or with the web service's error. It is never sent twice.
class ApiService final : public Host::Object {
 public:
  using IJsonService = JsonServices::V1::Interfaces::IJsonService;
  using ILogService = LogServices::Interfaces::V1::Interfaces::ILogService;
  using IWebService = WebServices::V1::Interfaces::IWebService;
  using ProfileKey = std::optional<std::string>;  // none is the default profile
  template <class T>
  using Answer = IPromise<Host::Shared<T>>;

  ApiService(Host::Injected<IWebService> webService, Host::Injected<IJsonService> jsonService,
             Host::Injected<ApiServiceConfigProvider> configProvider, Host::Injected<ILogService> logService,
             Host::Injected<IUriProvider> uriProvider);

  std::string Platform = "default_platform";  // for callers

  const std::optional<Host::Address>& Host() const { return _host; }
  void SetHost(Host::Address host);
  Host::Address GetFullUri(std::string_view path) const { return _uriProvider->GetFullUri(path); }

  // For every request from now on. Middlewares run in the order in which they came.
  void AddDefaultField(const std::string& key, std::string value) { _defaultFields[key] = std::move(value); }
  void RemoveDefaultField(const std::string& key) { _defaultFields.erase(key); }
  void RegisterMiddleware(Host::Shared<IApiRequestMiddleware> middleware) { _requestMiddlewares.push_back(middleware); }
  void RegisterMiddleware(Host::Shared<IApiResponseMiddleware> middleware) {
    _responseMiddlewares.push_back(middleware);
  }

  // Of two profiles with one key, the first counts.
  void LoadProfiles(std::string_view json);
  void LoadProfiles(const Host::Shared<IWebResponse>& response);
  void ClearProfiles() { _profiles.clear(); }
  bool HasProfile(const std::string& key) const { return _profiles.contains(key); }
  Host::Shared<IApiProfile> GetProfile(const std::string& key) const;  // none is logged

  Answer<IWebResponse> Request(Host::Shared<IApiRequest> request);  // whatever its envelope says
  template <std::derived_from<IApiResponse<>> T>
  Answer<T> Request(Host::Shared<IApiRequest> request) {
    return PromiseRelay::Converted(this, Request(request), &Accepted<T>);
  }
  // Gives just the payload, as a class that is known at run time.
  Answer<Host::Object> RequestPayload(const Host::TypeInfo& type, Host::Shared<IApiRequest> request);

  // These read an answer as the requests do, and throw what those would fail with.
  template <std::derived_from<IApiResponse<>> T>
  static Host::Shared<T> Accepted(const Host::Shared<IWebResponse>& response) {
    auto envelope = EnvelopeOf(response, Host::TypeInfo::Of<T>());
    if (!envelope->Success) throw ApiRequestFailedException(response);
    return envelope.template As<T>();
  }
  Host::Shared<Host::Object> PayloadOf(const Host::Shared<IWebResponse>& response, const Host::TypeInfo& type) const;

  // Asks for a profile's endpoints and domains. That of the default profile also sets the server's clock.
  template <std::derived_from<IResourceEnumeratePayload> T = IResourceEnumeratePayload>
  Answer<IApiResponse<T>> ResourceEnumerate(ProfileKey profileKey, Host::Shared<IResourceEnumerateArgs> args) {
    auto answer = RequestResources(profileKey, _configProvider->ResourceEnumerate, args);
    return PromiseRelay::Converted(this, answer, [this](const Host::Shared<IWebResponse>& response) {
      auto envelope = Resources<T>(response);
      OnEnumerated(*response, envelope->Payload);
      return envelope;
    });
  }
  // The same for all the profiles that the platform names in its answer.
  Answer<IApiResponse<IResourceCoalescePayload>> ResourceCoalesce(ProfileKey profileKey,
                                                                  Host::Shared<IResourceCoalesceArgs> args);

  // In whole seconds since 1970.
  std::int64_t GetLocalUtcTimestamp() const;
  std::int64_t GetTimestamp() const { return GetLocalUtcTimestamp() + _serverTimeOffset; }
  std::int64_t GetServerAdjustedLocalUtcTimestamp() const { return GetTimestamp(); }
  std::int64_t GetLastServerTimestamp() const { return _lastServerTimestamp; }

 private:
  static Host::Shared<IApiResponse<>> EnvelopeOf(const Host::Shared<IWebResponse>& response,
                                                 const Host::TypeInfo& type);
  static void RefuseWithoutPayload(const Host::Shared<IWebResponse>& response);
  template <class T>
  static Host::Shared<IApiResponse<T>> Resources(const Host::Shared<IWebResponse>& response) {
    RefuseWithoutPayload(response);
    return Accepted<IApiResponse<T>>(response);
  }

  void Prepare(IApiRequest& request);
  Answer<IWebResponse> Send(const Host::Shared<IApiRequest>& request, std::string_view path);
  Answer<IWebResponse> RequestResources(ProfileKey profileKey, const std::string& path,
                                        Host::Shared<Host::Object> args);
  void OnEnumerated(const IWebResponse& response, const Host::Shared<IResourceEnumeratePayload>& payload);
  void TakeClockFrom(const IApiProfile& profile);
  std::optional<MobileConfigPayload> ReadProfiles(std::string_view json) const;
  void ImportProfiles(const std::optional<MobileConfigPayload>& payload);

  Host::Injected<IWebService> _webService;
  Host::Injected<IJsonService> _jsonService;
  Host::Injected<ApiServiceConfigProvider> _configProvider;
  Host::Injected<ILogService> _logService;
  Host::Injected<IUriProvider> _uriProvider;

  std::optional<Host::Address> _host;
  Host::OrderedMap<std::string, Host::Shared<IApiProfile>> _profiles;
  TextMap _defaultFields;
  std::vector<Host::Shared<IApiRequestMiddleware>> _requestMiddlewares;
  std::vector<Host::Shared<IApiResponseMiddleware>> _responseMiddlewares;
  std::map<std::string, std::string> _profileKeysByAddress;  // of the enumerations that were sent
  std::int64_t _lastServerTimestamp = 0, _serverTimeOffset = 0;
};

using IApiService = ApiService;
using IApiServiceConfigProvider = ApiServiceConfigProvider;

}  // namespace Ombrel::ApiServices
