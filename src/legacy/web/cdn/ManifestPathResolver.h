#pragma once
#include <string>

#include "host/core/Object.h"
#include "host/core/Text.h"

namespace Ombrel::Keldra::Reading {

// Knows where on the content network an activity's manifest lies: "Game/77".
class ManifestPathResolver final : public Host::Object {
 public:
  std::string GetActivityManifestPath(std::string_view activityType, std::string_view activityId) const {
    return Host::Format("{0}/{1}", activityType, activityId);
  }
};

using IManifestPathResolver = ManifestPathResolver;

}  // namespace Ombrel::Keldra::Reading
