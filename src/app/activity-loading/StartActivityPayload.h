#pragma once
#include <string>

#include "host/types/Description.h"

namespace Ombrel::ActivityRemoteLoader::Loader::Data {

// The platform's answer to the start of an activity.
struct StartActivityPayload final : Host::Object {
  struct NodeMapInfo {
    static void Describe(Host::Description<NodeMapInfo>& d) {
      d.Field("NodeMapId", &NodeMapInfo::NodeMapId).Named("node_map");
    }
    std::string NodeMapId;
  };

  static void Describe(Host::Description<StartActivityPayload>& d);

  bool IsLegacyGame = false;
  Host::Json ActivityInfo, LegacyActivityInfo;  // the settings, whole: the activity reads them itself
  NodeMapInfo AdaptiveInfo;
};

}  // namespace Ombrel::ActivityRemoteLoader::Loader::Data
