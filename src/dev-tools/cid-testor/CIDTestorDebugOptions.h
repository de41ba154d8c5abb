#pragma once
#include "dev-tools/cid-testor/ReadingCIDTestorToolGlobals.h"
#include "host/debug-panel/DebugPage.h"

namespace Ombrel::DevTools {

// The page from which the activity-id test tool's marks are set and cleared.
class CIDTestorDebugOptions final : public Host::DebugPage {
 public:
  DebugOptions Options() override {
    Host::DebugOptionsOf options(this);
    options.Category("Legacy CID Testor");
    options.Button("Set Up CID Test", &CIDTestorDebugOptions::SetUp);
    options.Button("Clear CID Test", &CIDTestorDebugOptions::Clear);
    return options;
  }

 private:
  void SetUp() { ReadingCIDTestorToolGlobals::SetupPlayerPrefs(); }
  void Clear() { ReadingCIDTestorToolGlobals::ClearPlayerPrefs(); }
};

}  // namespace Ombrel::DevTools
