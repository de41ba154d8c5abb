#pragma once
#include "app/events/EventBase.h"

namespace Ombrel::Shell {

// The states that a failure can lead back to, the nearest first, after the one that it can't.
enum class ShellState { Activity, Hub, ChildSelection, SignIn };

// Raised with the state that could not be loaded or set up; the wrap-up screen counts as part of its
// activity. The raiser logs its error and leaves the loading screen up: ShellStateLoader finds the way back.
class WayBackEvent final : public EventsFramework::EventBase<ShellState> {};

}  // namespace Ombrel::Shell
