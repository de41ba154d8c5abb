/*
 * Tells the JSON layer which members of the resource payloads to read and write. The names given
 * here correspond to snake_case keys in the JSON: "ApiEndpoints" is filled from "api_endpoints". A
 * member that isn't listed here takes no part in the conversion.
 */
#include "legacy/web/api/ResourcePayloads.h"

using namespace Host;

namespace Ombrel::ApiServices {

void MobileConfigPayloadPair::Describe(Description<MobileConfigPayloadPair>& d) {
  d.Field("Key", &MobileConfigPayloadPair::Key).Field("Target", &MobileConfigPayloadPair::Target);
}

void MobileConfigPayload::Describe(Description<MobileConfigPayload>& d) {
  d.Field("Endpoints", &MobileConfigPayload::Endpoints);
}

void ResourceEnumerateArgs::Describe(Description<ResourceEnumerateArgs>& d) {
  d.Field("Platform", &ResourceEnumerateArgs::Platform).Field("Environment", &ResourceEnumerateArgs::Environment);
}

void ResourceEnumeratePayload::Describe(Description<ResourceEnumeratePayload>& d) {
  d.Field("ApiEndpoints", &ResourceEnumeratePayload::ApiEndpoints)
      .Field("ApiDomains", &ResourceEnumeratePayload::ApiDomains)
      .Field("WebPages", &ResourceEnumeratePayload::WebPages)
      .Field("ContentHash", &ResourceEnumeratePayload::ContentHash)
      .Field("ReferenceTimestamp", &ResourceEnumeratePayload::ReferenceTimestamp);
}

void ReadingResourceEnumeratePayload::Describe(Description<ReadingResourceEnumeratePayload>& d) {
  // Takes in the base's fields first; without that, this type would read "retry" but lose the
  // endpoints, domains and reference timestamp.
  d.Bases<ResourceEnumeratePayload>().Field("Retry", &ReadingResourceEnumeratePayload::Retry);
}

}  // namespace Ombrel::ApiServices
