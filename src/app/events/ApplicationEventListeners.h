#pragma once
#include "app/events/EventListenerComponent.h"
#include "app/events/Events.h"

// The components with which content answers the events of the app's own life.
namespace Ombrel::ApplicationEvents::Components {

struct PauseEventListener final : EventsFramework::ValueEventListenerComponent<PauseEvent, bool> {
  static void Describe(Host::Description<PauseEventListener>& d) { d.Bases<EventListenerComponent>(); }
};

struct FocusEventListener final : EventsFramework::ValueEventListenerComponent<FocusEvent, bool> {
  static void Describe(Host::Description<FocusEventListener>& d) { d.Bases<EventListenerComponent>(); }
};

struct ShutdownEventListener final : EventsFramework::EventListenerComponent<ShutdownEvent> {
  static void Describe(Host::Description<ShutdownEventListener>& d) { d.Bases<EventListenerComponent>(); }
};

struct LowMemoryWarningEventListener final : EventsFramework::EventListenerComponent<LowMemoryWarningEvent> {
  static void Describe(Host::Description<LowMemoryWarningEventListener>& d) { d.Bases<EventListenerComponent>(); }
};

}  // namespace Ombrel::ApplicationEvents::Components
