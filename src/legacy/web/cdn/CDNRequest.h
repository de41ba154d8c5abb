#pragma once
#include <optional>
#include <string>

#include "host/core/Object.h"
#include "host/core/OrderedMap.h"

namespace Ombrel::CDNServices::V1 {
namespace Core {

// Values for the paths of the content network, by their names with the braces: "{platform}".
using PathVariables = Host::OrderedMap<std::string, std::string>;

// Asks for the asset that a manifest lists under a key.
struct CDNRequest {
  CDNRequest(std::string path, std::string key, std::optional<PathVariables> variables = {})
      : Path(std::move(path)), Key(std::move(key)), Variables(std::move(variables)) {}

  std::string Path;  // of the manifest
  std::string Key;
  int CachePriority = 0;
  std::optional<PathVariables> Variables;  // these go before the service's own

  bool Equals(const CDNRequest& other) const;  // which may have more variables, or none
  std::string PromiseKey() const { return Path + "/" + Key; }
  std::string PromiseName(std::string_view operation) const;
};

// Makes plain requests.
class CDNRequestFactory final : public Host::Object {
 public:
  CDNRequest Create(std::string manifestPath, std::string key) const {
    return {std::move(manifestPath), std::move(key)};
  }
};

}  // namespace Core

namespace Interfaces {
using ICDNRequest = Core::CDNRequest;
using ICDNRequestFactory = Core::CDNRequestFactory;
}  // namespace Interfaces

}  // namespace Ombrel::CDNServices::V1
