/*
 * Turns a request that names a profile and an endpoint into an addressed web request, and its
 * answer into a typed envelope or an exception. Request and RequestResources both go through
 * Prepare and Send; they differ in that the second needs no endpoint table, since its answer is
 * what fills that table. The order is therefore SetHost, LoadProfiles, ResourceEnumerate or
 * ResourceCoalesce, and then Request. An enumeration of the default profile also sets the clock
 * offset that GetTimestamp adds.
 */
#include "legacy/web/api/ApiService.h"

#include "host/frame/WallClock.h"
#include "legacy/framework/contracts/WebRequestException.h"
#include "legacy/web/api/SecretMask.h"

using namespace Host;

namespace Ombrel::ApiServices {

using PromiseRelay::Converted;
using WebServices::Interfaces::V1::Exceptions::WebRequestException;

// Lookup failures come back as a failed promise, so callers handle them where they handle failed
// calls.
static IPromise<Shared<IWebResponse>> Refused(const std::string& message) {
  return Promise<Shared<IWebResponse>>::Failed(InvalidApiRequestException(message));
}

// The key can be dereferenced because both callers run Prepare first, which fills in the default
// key.
static IPromise<Shared<IWebResponse>> UnknownProfile(const IApiRequest& request) {
  return Refused("Could not find profile for key: " + *request.ApiProfileKey);
}

// Runs a read and turns its failure into one exception type that carries the response. The
// original error is kept as the inner one, and has to be fetched inside the catch block.
template <class F>
static auto Deserializing(const Shared<IWebResponse>& response, F read) {
  try {
    return read();
  } catch (const Exception&) {
    throw ApiUnexpectedResponseException(response, "Failed to Deserialize", Error::Current());
  }
}

static ApiUnexpectedResponseException NothingIn(const Shared<IWebResponse>& response) {
  return {response, "ApiResponse was null."};
}

ApiService::ApiService(Injected<IWebService> webService, Injected<IJsonService> jsonService,
                       Injected<ApiServiceConfigProvider> configProvider, Injected<ILogService> logService,
                       Injected<IUriProvider> uriProvider)
    : _webService(std::move(webService)),
      _jsonService(std::move(jsonService)),
      _configProvider(std::move(configProvider)),
      _logService(std::move(logService)),
      _uriProvider(std::move(uriProvider)) {}

void ApiService::SetHost(Address host) {
  // The provider gets the host first, as the next line moves it away.
  _uriProvider->Setup(host);
  _host = std::move(host);
}

void ApiService::LoadProfiles(std::string_view json) {
  try {
    ImportProfiles(ReadProfiles(json));
  } catch (const JsonServices::V1::Exceptions::JsonException&) {
    _logService->Fatal("ApiService: Could not import parse local payload");
  }
}

void ApiService::LoadProfiles(const Shared<IWebResponse>& response) {
  if (!response) return _logService->Fatal("Could not import parse payload => WebResponse was null");
  if (auto payload = ReadProfiles(response->GetText())) return ImportProfiles(payload);
  _logService->FatalFormat("ApiService: Could not import parse payload => {0}, {1}", response->StatusCode(),
                           WebServices::V1::SecretMask::InBody(response->GetText()));
}

std::optional<MobileConfigPayload> ApiService::ReadProfiles(std::string_view json) const {
  return _jsonService->Deserialize<std::optional<MobileConfigPayload>>(json);
}

void ApiService::ImportProfiles(const std::optional<MobileConfigPayload>& payload) {
  if (!payload) return _logService->Fatal("ApiService: Could not import profiles payload");
  for (auto& [key, target] : payload->Endpoints) {
    // A profile that is already loaded keeps its object and the endpoints it has learned, so
    // loading the same configuration again does not undo an enumeration. To replace profiles, call
    // ClearProfiles first.
    if (HasProfile(key))
      _logService->WarnFormat("ApiService: Loading profile failed, profile with key {0} already loaded: {1}", key,
                              _profiles[key]->ApiPath);
    else
      _profiles[key] = Make<ApiProfile>(key, target);
  }
}

Shared<IApiProfile> ApiService::GetProfile(const std::string& key) const {
  if (HasProfile(key)) return _profiles.at(key);
  _logService->Fatal("ApiService: Cannot find ApiProfile for key: " + key);
  return nullptr;
}

ApiService::Answer<IWebResponse> ApiService::Request(Shared<IApiRequest> request) {
  // Comes before both lookups, so a request middleware can still change the profile or endpoint
  // key.
  Prepare(*request);
  auto profile = GetProfile(*request->ApiProfileKey);
  if (!profile) return UnknownProfile(*request);
  auto path = profile->GetEndpointPath(request->EndpointKey);
  return path ? Send(request, *path) : Refused("Could not find endpoint for key: " + request->EndpointKey);
}

ApiService::Answer<Object> ApiService::RequestPayload(const TypeInfo& type, Shared<IApiRequest> request) {
  // The lambda keeps only a pointer to the type, so the TypeInfo must live until the answer has
  // been read.
  return Converted(this, Request(request),
                   [this, type = &type](const Shared<IWebResponse>& response) { return PayloadOf(response, *type); });
}

void ApiService::Prepare(IApiRequest& request) {
  if (!request.ApiProfileKey) request.ApiProfileKey = _configProvider->DefaultProfileKey;
  if (!request.Arguments.empty()) {
    // Arguments are written into this field, so a request that was already prepared with arguments
    // throws here instead of being sent again. The throw is direct, not a failed promise.
    if (request.Fields().contains("arguments")) throw ArgumentException("The request has its \"arguments\" already");
    request.Fields()["arguments"] = _jsonService->Serialize(request.Arguments);
  }
  // A default field overwrites the request's own field of that name. Middlewares run afterwards
  // and have the last word.
  for (auto& [name, value] : _defaultFields) request.Fields()[name] = value;
  for (auto& middleware : _requestMiddlewares) middleware->Execute(request);
}

ApiService::Answer<IWebResponse> ApiService::Send(const Shared<IApiRequest>& request, std::string_view path) {
  request->SetUri(GetFullUri(path));
  // Enumerations pass through here too, so response middlewares see their answers as well.
  return _webService->Request(request)->Then(this, [this](const Shared<IWebResponse>& response) {
    for (auto& middleware : _responseMiddlewares) middleware->Execute(response);
  });
}

Shared<IApiResponse<>> ApiService::EnvelopeOf(const Shared<IWebResponse>& response, const TypeInfo& type) {
  // The other failures carry the response; here there is none to carry, hence the different
  // exception.
  if (!response) throw WebRequestException("WebResponse was null.");
  auto envelope = Deserializing(response, [&] { return response->As(type); });
  if (!envelope) throw NothingIn(response);
  // The base type is enough to check Success. Accepted casts back to the full type afterwards.
  return envelope.As<IApiResponse<>>();
}

Shared<Object> ApiService::PayloadOf(const Shared<IWebResponse>& response, const TypeInfo& type) const {
  // The envelope is read with a raw payload first, so a refusal is noticed before the payload has
  // to fit the requested class.
  auto payload = Accepted<IApiResponse<Json>>(response)->Payload;
  // `[]` becomes `{}`, which can then be read as a record with no fields set.
  if (payload == Json::array()) payload = Json::object();  // the platform's empty record
  return Deserializing(response, [&] { return _jsonService->Deserialize(JsonText(payload), type); });
}

void ApiService::RefuseWithoutPayload(const Shared<IWebResponse>& response) {
  // Read as raw JSON so that a null payload shows whatever the real payload type is. Success is
  // not looked at yet, so a refusal with a null payload is reported as an unexpected response.
  // Past this check, the handlers can use the payload.
  auto envelope = EnvelopeOf(response, TypeInfo::Of<IApiResponse<Json>>()).As<IApiResponse<Json>>();
  if (envelope->Payload.is_null()) throw NothingIn(response);
}

// The profile's table may still be empty, so the path is not looked up.
ApiService::Answer<IWebResponse> ApiService::RequestResources(ProfileKey profileKey, const std::string& path,
                                                              Shared<Object> args) {
  auto request = ApiRequest::Post(path, args);
  request->ApiProfileKey = profileKey;
  Prepare(*request);
  auto profile = GetProfile(*request->ApiProfileKey);
  if (!profile) return UnknownProfile(*request);
  // OnEnumerated finds the profile again by the address of the response, so the entry must exist
  // before the request goes out. The key is taken from the profile because the caller's may be
  // none.
  _profileKeysByAddress[GetFullUri(profile->ApiPath + path).Escaped()] = profile->Key;
  return Send(request, profile->ApiPath + path);
}

void ApiService::OnEnumerated(const IWebResponse& response, const Shared<IResourceEnumeratePayload>& payload) {
  auto& key = _profileKeysByAddress.at(response.Uri().Escaped());
  // Looked up anew, since the profiles may have been cleared or reloaded while the request was
  // under way.
  auto profile = GetProfile(key);
  if (!profile) throw InvalidApiRequestException("Could not find profile for key: " + key);
  profile->Initialize(payload);
  TakeClockFrom(*profile);
}

ApiService::Answer<IApiResponse<IResourceCoalescePayload>> ApiService::ResourceCoalesce(
    ProfileKey profileKey, Shared<IResourceCoalesceArgs> args) {
  auto answer = RequestResources(profileKey, _configProvider->ResourceCoalesce, args);
  return Converted(this, answer, [this](const Shared<IWebResponse>& response) {
    auto envelope = Resources<IResourceCoalescePayload>(response);
    for (auto& [key, resources] : envelope->Payload) {
      auto profile = GetProfile(key);
      // An unknown profile is logged by GetProfile and skipped, so the others still get their
      // tables. A single enumeration fails in that case.
      if (!profile) continue;
      profile->Initialize(resources);
      TakeClockFrom(*profile);
    }
    return envelope;
  });
}

// Needs an initialised profile, as it reads the stored payload. If the server says 1050 when the
// local clock says 1000, the offset is 50, and a local 1010 later gives 1060. The local time is
// taken when the answer is handled, so the answer's travel time makes the offset slightly smaller.
void ApiService::TakeClockFrom(const IApiProfile& profile) {
  if (profile.Key != _configProvider->DefaultProfileKey) return;
  _lastServerTimestamp = profile.GetResourceEnumerate()->ReferenceTimestamp;
  _serverTimeOffset = _lastServerTimestamp - GetLocalUtcTimestamp();
}

// Whole-number division drops the rest: 1999 milliseconds give 1.
std::int64_t ApiService::GetLocalUtcTimestamp() const { return The<WallClock>().UnixMilliseconds() / 1000; }

}  // namespace Ombrel::ApiServices
