#pragma once
#include <string>

#include "host/frame/Facility.h"

namespace Ombrel::ApplicationContentLoading::Configs {

// Where the development content server is. The loaders take whole addresses and don't ask it. Kept for games and tools
// that are built elsewhere.
struct CdnConfig final : Host::Facility {
  std::string CdnAddress = "http://127.0.0.1:8470/content/";
};

}  // namespace Ombrel::ApplicationContentLoading::Configs
