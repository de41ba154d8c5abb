/*
 * Tells which code versions each of the game's activities runs with, split into two groups that
 * differ in the last version.
 */
#pragma once
#include "games/common/ActivityIds.h"
#include "legacy/sdk/lifecycle/GameVersionService.h"

namespace Ombrel::GameSdk::Metadata {

struct QuillfinchTwoVersionProvider final : Sdk::IGameVersionProvider {
  std::vector<Sdk::GameVersions> GetVersions() const override {
    auto ids =
        Games::Common::ActivityIds({44624, {45093, 45113}, {46961, 46963}, {50154, 50157}, 52563, {53609, 53622}});
    std::vector olderCode{45093, 45096, 45100, 45103, 45107, 45110, 50154};
    // Keeps an activity from appearing in both groups: 44 ids less these 7 leave 37.
    for (int id : olderCode) std::erase(ids, id);
    return {{ids, "v10", "v10", "1.0"}, {olderCode, "v10", "v10", "v9"}};
  }
};

}  // namespace Ombrel::GameSdk::Metadata
