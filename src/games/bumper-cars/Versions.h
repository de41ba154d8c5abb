/*
 * Tells the SDK which versions go with this game's activity ids, as one entry for the whole set.
 */
#pragma once
#include "games/common/ActivityIds.h"
#include "legacy/sdk/lifecycle/GameVersionService.h"

namespace Ombrel::GameSdk::Metadata {

struct JostleblocksVersionProvider final : Sdk::IGameVersionProvider {
  std::vector<Sdk::GameVersions> GetVersions() const override {
    return {{Games::Common::ActivityIds({{48609, 48645}}), "v10", "v10", "v9"}};
  }
};

}  // namespace Ombrel::GameSdk::Metadata
