#pragma once
#include "games/common/ActivityIds.h"
#include "legacy/sdk/lifecycle/GameVersionService.h"

namespace Ombrel::GameSdk::Metadata {

struct PhrasefestVersionProvider final : Sdk::IGameVersionProvider {
  std::vector<Sdk::GameVersions> GetVersions() const override {
    auto current = Games::Common::ActivityIds(
        {44628, 47904, 47905, 47907, 47908, 47910, 47911, {48601, 48603}, 50161, 50162, {53886, 53889}});
    return {{current, "v10", "v10", "1.0"}, {{47903, 47906, 47909, 50160, 52562}, "v10", "v10", "v9"}};
  }
};

}  // namespace Ombrel::GameSdk::Metadata
