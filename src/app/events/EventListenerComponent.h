#pragma once
#include "app/events/EventBase.h"
#include "host/scene/Component.h"
#include "host/scene/Responses.h"

namespace Ombrel::EventsFramework {

// Lets content answer an event without code: from its injection until it is destroyed, every raise invokes
// the responses in its "_engineEvent".
template <class TEventBase, class... TDataType>
class EventListenerComponent : public Host::Component, public virtual IEventListener<TDataType...> {
 public:
  static void Describe(Host::Description<EventListenerComponent>& d) {
    d.template Bases<IEventListener<TDataType...>>()
        .Field("_engineEvent", &EventListenerComponent::_engineEvent)
        .Inject(&EventListenerComponent::SetEventType);
  }

  void SetEventType(Host::Injected<TEventBase> eventBase) {
    _eventBase = std::move(eventBase);
    _eventBase->Register(*this);
  }
  void RaiseEvent(TDataType... eventData) override { _engineEvent.Invoke(Host::Write(eventData)...); }

 protected:
  EventListenerComponent() = default;

  void OnDestroyed() override {
    if (_eventBase) _eventBase->DeRegister(*this);
    _eventBase = nullptr;
  }

  Host::Responses _engineEvent;
  Host::Injected<TEventBase> _eventBase;
};

// The same for an event with a payload, which the responses get as their argument.
template <class TEventBase, class TDataType>
using ValueEventListenerComponent = EventListenerComponent<TEventBase, TDataType>;

}  // namespace Ombrel::EventsFramework
