#pragma once
#include "app/events/EventBase.h"

// The events that the whole app shares. The app's container has one of each.
namespace Ombrel::ApplicationEvents {

// True while the app is in the background or a popup lies over the activity.
class PauseEvent final : public EventsFramework::EventBase<bool> {
 public:
  bool IsHeld = false;  // by a popup: going to the background and coming back changes nothing meanwhile
};

// Whether the app has the focus. It raises itself when the host says so.
class FocusEvent final : public EventsFramework::EventBase<bool> {
 public:
  FocusEvent();
  void Dispose() override;
};

// Raises itself when the app is about to quit.
class ShutdownEvent final : public EventsFramework::EventBase<> {
 public:
  ShutdownEvent();
  void Dispose() override;
};

// For those who can give memory back.
class LowMemoryWarningEvent final : public EventsFramework::EventBase<> {};

// The running activity has begun, was left before its end, or was played to its end.
class ActivityStartEvent final : public EventsFramework::EventBase<> {};
class ActivityCancelEvent final : public EventsFramework::EventBase<> {};
class ActivityEndEvent final : public EventsFramework::EventBase<> {};

}  // namespace Ombrel::ApplicationEvents
