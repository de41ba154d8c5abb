#pragma once
#include "app/events/EventListenerComponent.h"
#include "app/events/Events.h"

namespace Ombrel::ActivityFramework::Components {

// Lets content answer an activity event, and set it off.
template <class TEvent>
class ActivityEventListener : public EventsFramework::EventListenerComponent<TEvent> {
 public:
  static void Describe(Host::Description<ActivityEventListener>& d) {
    d.template Bases<EventsFramework::EventListenerComponent<TEvent>>()
        .Method("InvokeLocal", &ActivityEventListener::InvokeLocal)
        .Method("InvokeGlobal", &ActivityEventListener::InvokeGlobal);
  }

  void InvokeLocal() { this->RaiseEvent(); }               // its own responses only
  void InvokeGlobal() { this->_eventBase->RaiseEvent(); }  // the event itself, for all who hear it

 protected:
  ActivityEventListener() = default;
};

struct ActivityStartEventListener final : ActivityEventListener<ApplicationEvents::ActivityStartEvent> {
  static void Describe(Host::Description<ActivityStartEventListener>& d) { d.Bases<ActivityEventListener>(); }
};

struct ActivityCancelEventListener final : ActivityEventListener<ApplicationEvents::ActivityCancelEvent> {
  static void Describe(Host::Description<ActivityCancelEventListener>& d) { d.Bases<ActivityEventListener>(); }
};

struct ActivityEndEventListener final : ActivityEventListener<ApplicationEvents::ActivityEndEvent> {
  static void Describe(Host::Description<ActivityEndEventListener>& d) { d.Bases<ActivityEventListener>(); }
};

}  // namespace Ombrel::ActivityFramework::Components
