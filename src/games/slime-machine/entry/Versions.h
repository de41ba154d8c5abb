/*
 * Supplies the SDK with two sets of version strings, each for its own list of numbers; ActivityIds
 * builds the second list from pairs.
 */
#pragma once
#include "games/common/ActivityIds.h"
#include "legacy/sdk/lifecycle/GameVersionService.h"

namespace Ombrel::GameSdk::Metadata {

struct BlobtimeVersionProvider final : Sdk::IGameVersionProvider {
  std::vector<Sdk::GameVersions> GetVersions() const override {
    return {{{48938, 49253}, "v10", "v10", "v9"},
            {Games::Common::ActivityIds({{48939, 48941}, {49254, 49256}}), "v10", "v10", "1.0"}};
  }
};

}  // namespace Ombrel::GameSdk::Metadata
