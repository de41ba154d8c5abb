#pragma once
#include "host/types/Description.h"

namespace Ombrel::ActivityRemoteLoader::Loader::Data {

// What a child has earned. As JSON it is the data of the wrap-up state.
struct CompletedActivityInfo {
  static void Describe(Host::Description<CompletedActivityInfo>& d) {
    d.Field("Stars", &CompletedActivityInfo::Stars).Named("stars_earned");
  }

  int Stars = 0;  // 0: the platform sent none
};

// The platform's answer to the end report.
struct EndActivityPayload {
  static void Describe(Host::Description<EndActivityPayload>& d) {
    d.Field("CompletedActivityInfo", &EndActivityPayload::CompletedActivityInfo).Named("completed_activity_info");
  }

  Data::CompletedActivityInfo CompletedActivityInfo;
};

}  // namespace Ombrel::ActivityRemoteLoader::Loader::Data
