/*
 * Reports the game's version strings to the SDK, in one entry tied to its activity ids.
 */
#pragma once
#include "games/common/ActivityIds.h"
#include "legacy/sdk/lifecycle/GameVersionService.h"

namespace Ombrel::GameSdk::Metadata {

struct ScrivenpathVersionProvider final : Sdk::IGameVersionProvider {
  std::vector<Sdk::GameVersions> GetVersions() const override {
    return {{Games::Common::ActivityIds({{48948, 48999}}), "v10", "v10", "1.0"}};
  }
};

}  // namespace Ombrel::GameSdk::Metadata
