#pragma once
#include <string>

#include "legacy/web/activities/payloads/ReadingResponses.h"
#include "promises/IPromise.h"

namespace Ombrel {
namespace Keldra::Reading::Features {

// The one way to launch a game or the results screen. It logs and reports what fails.
class IFeatureInvocationFacade {
 public:
  virtual ~IFeatureInvocationFacade() = default;

  virtual IPromise<> LoadGame(std::string activityId, std::string pretestSingleColorCidOrEmpty) = 0;
  virtual IPromise<> LoadResultsScene(
      Host::Shared<Activities::Payloads::ReadingActivityStartResponse<>> startResponse) = 0;
};

}  // namespace Keldra::Reading::Features

using Keldra::Reading::Features::IFeatureInvocationFacade;

}  // namespace Ombrel
