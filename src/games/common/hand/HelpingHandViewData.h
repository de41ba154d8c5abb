#pragma once
#include <string>

#include "host/types/Description.h"

namespace Ombrel::Games::Common {

// Where a pointer hand's picture is, below its view.
struct HelpingHandViewData {
  static void Describe(Host::Description<HelpingHandViewData>& d) {
    d.Field("PointerViewPath", &HelpingHandViewData::PointerViewPath);
  }

  std::string PointerViewPath;
};

}  // namespace Ombrel::Games::Common
