#pragma once
#include "legacy/sdk/lifecycle/GameVersionService.h"

namespace Ombrel::GameSdk::Metadata {

struct SongVersionProvider final : Sdk::IGameVersionProvider {
  std::vector<Sdk::GameVersions> GetVersions() const override { return {{{49718}, "v10", "v10", "v9"}}; }
};

}  // namespace Ombrel::GameSdk::Metadata
