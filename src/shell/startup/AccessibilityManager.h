#pragma once
#include "host/scene/Component.h"

namespace Ombrel::Shell {

// Marks the object that stands for the screen reader, which the developer tools switch off and on.
class AccessibilityManager final : public Host::Component {};

}  // namespace Ombrel::Shell
