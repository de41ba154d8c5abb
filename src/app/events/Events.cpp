/*
 * Ties two of the app's events to the host: each adds its own RaiseEvent in its constructor, and
 * Dispose removes the same pair of object and method, so the two must match.
 */
#include "app/events/Events.h"

#include "host/frame/Application.h"

namespace Ombrel::ApplicationEvents {

using namespace Host;

FocusEvent::FocusEvent() { The<Application>().FocusChanged.Add({this, &FocusEvent::RaiseEvent}); }

void FocusEvent::Dispose() {
  EventBase::Dispose();
  The<Application>().FocusChanged.Remove({this, &FocusEvent::RaiseEvent});
}

ShutdownEvent::ShutdownEvent() { The<Application>().Quitting.Add({this, &ShutdownEvent::RaiseEvent}); }

void ShutdownEvent::Dispose() {
  EventBase::Dispose();
  The<Application>().Quitting.Remove({this, &ShutdownEvent::RaiseEvent});
}

}  // namespace Ombrel::ApplicationEvents
