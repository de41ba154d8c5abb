#pragma once
#include <optional>
#include <string>

#include "host/core/Callback.h"
#include "legacy/framework/Cast.h"
#include "legacy/web/api/ApiResponse.h"
#include "legacy/web/api/ResourcePayloads.h"

namespace Ombrel::ApiServices {

// One API of the platform. It knows no endpoint until the platform has enumerated them.
class ApiProfile final : public Host::Object {
 public:
  using IDynamicObject = JsonServices::V1::Interfaces::IDynamicObject;
  ApiProfile(std::string key, std::string apiPath) : Key(std::move(key)), ApiPath(std::move(apiPath)) {}

  std::string Key;
  std::string ApiPath;  // in front of each of its endpoints
  TextMap Endpoints, Domains;

  // Both replace the two tables.
  void Initialize(Host::Shared<IResourceEnumeratePayload> payload);
  void Initialize(Host::Shared<IDynamicObject> payload);

  // What it was last initialised from; none before.
  template <std::derived_from<IResourceEnumeratePayload> T = IResourceEnumeratePayload>
  Host::Shared<T> GetResourceEnumerate() const {
    return _dynamicPayload ? _dynamicPayload->ToObject<T>() : Host::Shared<T>(Cast<T>(_payload.Get()));
  }
  std::optional<std::string> GetEndpointPath(const std::string& endpointKey) const;
  std::optional<Host::Address> GetDomain(const std::string& domainKey) const;
  std::optional<std::string> GetDomainAsString(const std::string& domainKey) const;

 private:
  Host::Shared<IResourceEnumeratePayload> _payload;
  Host::Shared<IDynamicObject> _dynamicPayload;
};

using IApiProfile = ApiProfile;

// For those who pass on what came of an enumeration. The service itself only settles its promise.
struct ResourceEnumeratedEventArgs {
  Host::Shared<IApiProfile> ApiProfile;
  Host::Shared<IApiResponse<IResourceEnumeratePayload>> Payload;
};

struct ResourceEnumerateFailedEventArgs {
  std::string ApiProfileKey;
};

using ResourceEnumeratedHandler = Host::Callback<Host::Ref<Host::Object>, ResourceEnumeratedEventArgs>;
using ResourceEnumerateFailedHandler = Host::Callback<Host::Ref<Host::Object>, ResourceEnumerateFailedEventArgs>;

}  // namespace Ombrel::ApiServices
