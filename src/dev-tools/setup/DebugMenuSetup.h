#pragma once
#include "dev-tools/accessibility/AccessibilityDebugOptions.h"
#include "dev-tools/activity/ActivityDebugOptions.h"
#include "dev-tools/cid-testor/CIDTestorDebugOptions.h"
#include "host/debug-panel/DebugPanel.h"

namespace Ombrel::DevTools {

// Brings up the debug panel with the pages that it always has.
class DebugMenuSetup final : public Host::Object {
 public:
  explicit DebugMenuSetup(Host::Injected<ActivityDebugOptions> activityDebugOptions)
      : _activityDebugOptions(std::move(activityDebugOptions)) {
    Host::The<Host::DebugPanel>().Initialize();
    SetupOptions();
  }

 private:
  void SetupOptions() {
    auto& panel = Host::The<Host::DebugPanel>();
    panel.AddPage(Host::Make<AccessibilityDebugOptions>());
    panel.AddPage(Host::Make<CIDTestorDebugOptions>());
    panel.AddPage(_activityDebugOptions.Get());  // last, so that the panel opens on it
  }

  Host::Injected<ActivityDebugOptions> _activityDebugOptions;
};

}  // namespace Ombrel::DevTools
