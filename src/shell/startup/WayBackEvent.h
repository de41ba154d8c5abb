#pragma once
#include "app/events/EventBase.h"

namespace Ombrel::Shell {

// Where something can fail. The way back leads to the next of these that can open, but never to an activity.
enum class ShellState { Activity, Hub, ChildSelection, SignIn };

// Raised with the state that could not be loaded or set up; the wrap-up screen counts as part of its
// activity. The raiser logs its error and leaves the loading screen up: ShellStateLoader finds the way back.
class WayBackEvent final : public EventsFramework::EventBase<ShellState> {};

}  // namespace Ombrel::Shell
