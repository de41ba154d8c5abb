/*
 * Gives the activities of this game one common set of versions, so a lookup answers "1.0" for
 * 44612 and nothing for 44613.
 */
#pragma once
#include "games/common/ActivityIds.h"
#include "legacy/sdk/lifecycle/GameVersionService.h"

namespace Ombrel::GameSdk::Metadata {

struct TonesledVersionProvider final : Sdk::IGameVersionProvider {
  std::vector<Sdk::GameVersions> GetVersions() const override {
    auto ids = Games::Common::ActivityIds({{43243, 43248}, {44583, 44612}, {44616, 44622}, 44625, {49761, 49765}});
    return {{ids, "v10", "v10", "1.0"}};
  }
};

}  // namespace Ombrel::GameSdk::Metadata
