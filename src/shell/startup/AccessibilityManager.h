#pragma once
#include "host/scene/Component.h"
#include "host/screen-reader/ScreenReader.h"

namespace Ombrel::Shell {

// Lets the screen reader listen from the start of the app. Whether it speaks is stored; the developer tools switch
// that.
class AccessibilityManager final : public Host::Component {
  void OnCreated() override { Host::The<Host::ScreenReader>(); }
};

}  // namespace Ombrel::Shell
