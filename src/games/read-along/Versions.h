/*
 * Tells the SDK which three version strings belong to which activity ids. The last two entries
 * carry equal strings and differ in how their ids are given, listed singly or as pairs for
 * ActivityIds.
 */
#pragma once
#include "games/common/ActivityIds.h"
#include "legacy/sdk/lifecycle/GameVersionService.h"

namespace Ombrel::GameSdk::Metadata {

struct ReadingWithPimmVersionProvider final : Sdk::IGameVersionProvider {
  std::vector<Sdk::GameVersions> GetVersions() const override {
    using Games::Common::ActivityIds;
    return {{{45114, 45116, 45118, 45120, 45122, 45124, 50158}, "v10", "v10", "v9"},
            {{45115, 45117, 45119, 45121, 45123, 45125, 50159, 52561}, "v10", "v10", "1.0"},
            {ActivityIds({{46964, 46969}, {53882, 53885}, {54249, 54252}}), "v10", "v10", "1.0"}};
  }
};

}  // namespace Ombrel::GameSdk::Metadata
