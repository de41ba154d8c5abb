#include "dev-tools/accessibility/AccessibilityDebugOptions.h"

#include "host/debug-panel/DebugPanel.h"
#include "host/debug-panel/MultiTapButton.h"
#include "host/screen-reader/ScreenReader.h"
#include "host/screen-reader/Spoken.h"
#include "host/storage/Preferences.h"

namespace Ombrel::DevTools {

using namespace Host;

constexpr int OpenerPriority = 1000;

auto AccessibilityDebugOptions::Options() -> DebugOptions {
  DebugOptionsOf options(this);
  options.Category("Accessibility");
  options
      .Value("EnableAccessibility", "Enable Accessibility", &AccessibilityDebugOptions::EnableAccessibility,
             &AccessibilityDebugOptions::SetEnableAccessibility)
      .Sort(1);
  return options;
}

bool AccessibilityDebugOptions::EnableAccessibility() const {
  return The<Preferences>().Int(ScreenReader::EnabledKey) == 1;
}

void AccessibilityDebugOptions::SetEnableAccessibility(bool isEnabled) {
  The<Preferences>().SetInt(ScreenReader::EnabledKey, isEnabled);
  OnPropertyChanged("EnableAccessibility");
  The<ScreenReader>().SetEnabled(isEnabled, /*announces=*/true);
  The<DebugPanel>().Hide();
}

void AccessibilityDebugOptions::SetupAccessibility() {
  _debugMenuParent = The<Scenes>().Find(DebugPanel::Name);
  if (_debugMenuParent) {
    _debugMenuParent->FindBelow(DebugPanel::TriggerName)->Add<SpokenGroup>()->Priority = OpenerPriority;
    auto opener = _debugMenuParent->GetBelow<MultiTapButton>(Inactive::Included)->Owner().Add<SpokenButton>();
    opener->SpokenText = DebugPanel::Name;
    opener->ReadsOwnLabel = false;
  }
  The<DebugPanel>().VisibilityChanged.Add({this, &AccessibilityDebugOptions::OnPanelVisibilityChanged});
  The<Scenes>().Opened.Add({this, &AccessibilityDebugOptions::OnActiveSceneChanged});
}

void AccessibilityDebugOptions::OnPanelVisibilityChanged(bool isVisible) { The<ScreenReader>().SetPaused(isVisible); }

// The panel meets each scene afresh: nothing of it stays pressed or keeps the keyboard.
void AccessibilityDebugOptions::OnActiveSceneChanged() {
  if (!_debugMenuParent) return;
  _debugMenuParent->SetActive(false);
  _debugMenuParent->SetActive(true);
}

}  // namespace Ombrel::DevTools
