#pragma once
#include "host/debug-panel/DebugPage.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::DevTools {

// The page with the screen reader's switch. It also lets the reader reach the panel's opener, and keeps it quiet while
// the panel is open.
class AccessibilityDebugOptions final : public Host::DebugPage {
 public:
  AccessibilityDebugOptions() { SetupAccessibility(); }

  DebugOptions Options() override;

  bool EnableAccessibility() const;
  void SetEnableAccessibility(bool isEnabled);

 private:
  void SetupAccessibility();
  void OnPanelVisibilityChanged(bool isVisible);
  void OnActiveSceneChanged();

  Host::Ref<Host::SceneObject> _debugMenuParent;
};

}  // namespace Ombrel::DevTools
