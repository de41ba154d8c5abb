/*
 * Pairs two groups of activity ids with their version strings; the groups agree in the first two
 * and differ in the last.
 */
#pragma once
#include "games/common/ActivityIds.h"
#include "legacy/sdk/lifecycle/GameVersionService.h"

namespace Ombrel::GameSdk::Metadata {

struct BassbangleVersionProvider final : Sdk::IGameVersionProvider {
  std::vector<Sdk::GameVersions> GetVersions() const override {
    return {{Games::Common::ActivityIds({43207, {43216, 43219}, 44627}), "v10", "v10", "1.0"},
            {{43214, 43215}, "v10", "v10", "v9"}};
  }
};

}  // namespace Ombrel::GameSdk::Metadata
