#pragma once
#include <string>
#include <vector>

#include "host/assets/Asset.h"
#include "host/types/Description.h"

namespace Ombrel::GameSdk::V1::inline Video {

struct VideoBankVideo {
  static void Describe(Host::Description<VideoBankVideo>& d) {
    d.Field("Name", &VideoBankVideo::Name).Field("Clip", &VideoBankVideo::Clip);
  }

  std::string Name;
  std::string Clip;  // an address that a `VideoSource` opens
};

// The data asset that lists videos by name; of two with one name the first counts.
struct VideoBank final : Host::Asset {
  static void Describe(Host::Description<VideoBank>& d) { d.Field("Videos", &VideoBank::Videos); }

  std::vector<VideoBankVideo> Videos;

  const VideoBankVideo* GetVideo(std::string_view name) const {
    for (auto& video : Videos)
      if (video.Name == name) return &video;
    return nullptr;
  }
  bool HasVideo(std::string_view name) const { return GetVideo(name) != nullptr; }
};

}  // namespace Ombrel::GameSdk::V1::inline Video
