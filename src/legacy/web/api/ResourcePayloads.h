#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "host/core/OrderedMap.h"
#include "legacy/framework/json/IDynamicObject.h"

namespace Ombrel::ApiServices {

using TextMap = Host::OrderedMap<std::string, std::string>;

// One profile of the profile document.
struct MobileConfigPayloadPair {
  static void Describe(Host::Description<MobileConfigPayloadPair>& d);

  std::string Key;
  std::string Target;  // its API path
};

// The profile document.
struct MobileConfigPayload {
  static void Describe(Host::Description<MobileConfigPayload>& d);

  std::vector<MobileConfigPayloadPair> Endpoints;
};

// For whom the resources are to be listed.
class ResourceEnumerateArgs final : public Host::Object {
 public:
  static void Describe(Host::Description<ResourceEnumerateArgs>& d);
  ResourceEnumerateArgs() = default;
  ResourceEnumerateArgs(std::string platform, std::string environment)
      : Platform(std::move(platform)), Environment(std::move(environment)) {}

  std::string Platform = "default_platform";
  std::string Environment = "dev";
};

// What the platform has for one profile.
class ResourceEnumeratePayload : public Host::Object {
 public:
  static void Describe(Host::Description<ResourceEnumeratePayload>& d);

  TextMap ApiEndpoints;  // paths that follow the profile's API path
  TextMap ApiDomains;    // absolute addresses, by `DomainKey`
  TextMap WebPages;
  std::string ContentHash;
  std::int64_t ReferenceTimestamp = 0;  // the server's clock, in seconds since 1970
};

// The same with the platform's wishes for retries: "delay" and "limit".
class ReadingResourceEnumeratePayload final : public ResourceEnumeratePayload {
 public:
  static void Describe(Host::Description<ReadingResourceEnumeratePayload>& d);

  Host::OrderedMap<std::string, Host::Json> Retry;
};

// An enumerate payload for each of several profiles.
using ResourceCoalescePayload =
    Host::OrderedMap<std::string, Host::Shared<JsonServices::V1::Interfaces::IDynamicObject>>;
using ResourceCoalesceArgs = ResourceEnumerateArgs;

using IResourceEnumerateArgs = ResourceEnumerateArgs;
using IResourceEnumeratePayload = ResourceEnumeratePayload;
using IResourceCoalesceArgs = ResourceCoalesceArgs;
using IResourceCoalescePayload = ResourceCoalescePayload;

namespace DomainKey {
inline constexpr auto SiteRootUrl = "site_root_url";
inline constexpr auto CdnRootUrl = "cdn_root_url";
inline constexpr auto RealCdnRootUrl = "real_cdn_root_url";
inline constexpr auto CdnContentRootUrl = "cdn_content_root_url";
inline constexpr auto UserArtRootUrl = "userart_root_url";
inline constexpr auto ApiRootUrl = "api_root_url";
inline constexpr auto MemberRootUrl = "member_root_url";
}  // namespace DomainKey

}  // namespace Ombrel::ApiServices
