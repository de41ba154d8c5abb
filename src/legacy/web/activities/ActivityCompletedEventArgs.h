/*
 * Carries the outcome of an activity's play in the event that a feature completed, so that a
 * listener gets the close type, the play's id and the platform's end response together.
 */
#pragma once
#include "legacy/framework/contracts/ActivityPayloads.h"
#include "legacy/framework/features/FeatureEvents.h"

namespace Ombrel::Keldra::Reading::Activities {

// How a feature ended that was the play of an activity.
struct ActivityCompletedEventArgs : FeatureServices::V1::Events::FeatureCompletedEventArgs {
  using EndResponse = Host::Shared<ActivityServices::V1::Interfaces::IActivityEndResponse>;
  ActivityCompletedEventArgs(FeatureServices::V1::Events::FeatureCloseType closeType, std::string activityInstanceId,
                             EndResponse payload)
      : FeatureCompletedEventArgs(closeType),
        ActivityInstanceId(std::move(activityInstanceId)),
        ActivityEndPayload(std::move(payload)) {}

  std::string ActivityInstanceId;
  // Held as a shared object, so it lives at least as long as these arguments do.
  EndResponse ActivityEndPayload;
};

}  // namespace Ombrel::Keldra::Reading::Activities
