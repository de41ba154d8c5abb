/*
 * Keeps a profile's endpoint and domain tables in step with the payload they came from, and
 * answers lookups by key with no value when the key is unknown.
 */
#include "legacy/web/api/ApiProfile.h"

using namespace Host;

namespace Ombrel::ApiServices {

void ApiProfile::Initialize(Shared<IResourceEnumeratePayload> payload) {
  Endpoints = payload->ApiEndpoints;
  Domains = payload->ApiDomains;
  // Moved last, because the tables are read from it first.
  _payload = std::move(payload);
  _dynamicPayload = nullptr;
}

void ApiProfile::Initialize(Shared<IDynamicObject> payload) {
  Initialize(payload->ToObject<IResourceEnumeratePayload>());
  // Set after the typed overload, which clears it.
  _dynamicPayload = std::move(payload);
}

std::optional<std::string> ApiProfile::GetEndpointPath(const std::string& endpointKey) const {
  if (!Endpoints.contains(endpointKey)) return std::nullopt;
  // Plain joining, with no slash added: "/v1" and "/user/get" give "/v1/user/get".
  return ApiPath + Endpoints.at(endpointKey);
}

std::optional<Address> ApiProfile::GetDomain(const std::string& domainKey) const {
  auto text = GetDomainAsString(domainKey);
  return text ? std::optional(Address(*text)) : std::nullopt;
}

std::optional<std::string> ApiProfile::GetDomainAsString(const std::string& domainKey) const {
  if (!Domains.contains(domainKey)) return std::nullopt;
  return Domains.at(domainKey);
}

}  // namespace Ombrel::ApiServices
