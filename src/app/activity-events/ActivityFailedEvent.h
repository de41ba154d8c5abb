#pragma once
#include "app/events/EventBase.h"

namespace Ombrel::Shell {

// Raised by an activity that can't go on, just before it cancels itself. The child is then told so on the way to the
// hub.
class ActivityFailedEvent final : public EventsFramework::EventBase<> {};

}  // namespace Ombrel::Shell
