#pragma once
#include <string>

#include "host/frame/Facility.h"

namespace Ombrel::ApplicationContentLoading::Configs {

// Where the development content server is. The loaders take whole addresses and don't ask it. Only callers outside the
// app use it.
struct CdnConfig final : Host::Facility {
  std::string CdnAddress = "http://127.0.0.1:8470/content/";
};

}  // namespace Ombrel::ApplicationContentLoading::Configs
