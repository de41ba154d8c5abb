/*
 * Tells the platform which versions belong to which activity ids: 45064 alone gets v9, and the ids
 * and pairs listed beside it get v10.
 */
#pragma once
#include "games/common/ActivityIds.h"
#include "legacy/sdk/lifecycle/GameVersionService.h"

namespace Ombrel::GameSdk::Metadata {

struct SpinnertextVersionProvider final : Sdk::IGameVersionProvider {
  std::vector<Sdk::GameVersions> GetVersions() const override {
    return {{Games::Common::ActivityIds({44626, {45062, 45063}, {45065, 45090}, {50139, 50153}}), "v10", "v10", "1.0"},
            {{45064}, "v9", "v9", "1.0"}};
  }
};

}  // namespace Ombrel::GameSdk::Metadata
