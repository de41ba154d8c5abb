/*
 * Compares requests for assets and builds the names of their promises.
 */
#include "legacy/web/cdn/CDNRequest.h"

#include "host/core/Text.h"

namespace Ombrel::CDNServices::V1::Core {

bool CDNRequest::Equals(const CDNRequest& other) const {
  if (Path != other.Path || Key != other.Key || CachePriority != other.CachePriority) return false;
  // A request without variables matches whatever the other has. Otherwise {a} equals {a, b} but
  // not the reverse, so the order of the operands matters.
  if (!Variables || !other.Variables) return true;
  return std::all_of(Variables->begin(), Variables->end(), [&](auto& variable) {
    return std::find(other.Variables->begin(), other.Variables->end(), variable) != other.Variables->end();
  });
}

std::string CDNRequest::PromiseName(std::string_view operation) const {
  return Host::Format("CdnServices: {0}, manifestPath: {1}, key: {2}", operation, Path, Key);
}

}  // namespace Ombrel::CDNServices::V1::Core
