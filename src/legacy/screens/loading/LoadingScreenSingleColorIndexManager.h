#pragma once
#include <algorithm>
#include <string>
#include <vector>

#include "host/core/Log.h"
#include "host/scene/SceneObject.h"
#include "legacy/util/math/ColorUtilities.h"

namespace Ombrel::Keldra::Reading::LoadingScreen {

// How the loading screen looks for one pretest.
struct LoadingScreenSingleColorData {
  static void Describe(Host::Description<LoadingScreenSingleColorData>& d) {
    using Self = LoadingScreenSingleColorData;
    d.Field("CID", &Self::CID)
        .Field("SingleColorObject", &Self::SingleColorObject)
        .Field("IconHexValue", &Self::IconHexValue);
  }

  std::string CID;  // the pretest's content id
  Host::Ref<Host::SceneObject> SingleColorObject;
  std::string IconHexValue;  // without "#"
};

// The table of backgrounds and icon colours by pretest.
class LoadingScreenSingleColorIndexManager final : public Host::Component {
 public:
  static void Describe(Host::Description<LoadingScreenSingleColorIndexManager>& d) {
    d.Field("LoadingScreenSingleColorDatas", &LoadingScreenSingleColorIndexManager::LoadingScreenSingleColorDatas);
  }

  std::vector<LoadingScreenSingleColorData> LoadingScreenSingleColorDatas;

  // The background of the last row with that id.
  Host::Ref<Host::SceneObject> GetIndexOfCID(const std::string& cid) const {
    auto& rows = LoadingScreenSingleColorDatas;
    auto last = std::find_if(rows.rbegin(), rows.rend(), [&](auto& row) { return row.CID == cid; });
    if (last != rows.rend()) return last->SingleColorObject;
    if (!cid.empty()) Host::Log::Error("Did not find a single color index for this Pretest = {0}", cid);
    return nullptr;
  }

  // The colour of the first; white without one.
  Host::Color GetColorOfCID(const std::string& cid) const {
    for (auto& row : LoadingScreenSingleColorDatas)
      if (row.CID == cid) return ColorUtilities::GetColorFromHexCode("#" + row.IconHexValue);
    return Host::Color::White();
  }
};

}  // namespace Ombrel::Keldra::Reading::LoadingScreen
