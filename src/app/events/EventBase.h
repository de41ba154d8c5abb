#pragma once
#include "host/container/Container.h"
#include "host/core/Event.h"

namespace Ombrel::EventsFramework {

// Marks an event object.
class IEvent {
 public:
  virtual ~IEvent() = default;
};

// Hears the events that it is registered with: `IEventListener<>`, or `IEventListener<bool>` for a payload.
template <class... TDataType>
class IEventListener {
 public:
  virtual ~IEventListener() = default;
  virtual void RaiseEvent(TDataType... eventData) = 0;
};

// One kind of event, made once by the container and injected wherever it is raised or heard. A kind is an
// empty subclass of `EventBase<>`, or of `EventBase<bool>` and so on for a payload.
template <class... TDataType>
class EventBase : public Host::Object, public virtual IEvent {
 public:
  using Handler = Host::Callback<TDataType...>;
  using Listener = IEventListener<TDataType...>;

  // A handler is held once: registering it again moves it to the end.
  void Register(Handler listenerMethod) { _eventBus.Add(std::move(listenerMethod)); }
  void Register(Listener& eventListener) { Register({&eventListener, &Listener::RaiseEvent}); }
  void DeRegister(const Handler& listenerMethod) { _eventBus.Remove(listenerMethod); }
  void DeRegister(Listener& eventListener) { DeRegister({&eventListener, &Listener::RaiseEvent}); }
  Host::UniqueEvent<TDataType...>& EventAction() { return _eventBus; }

  // Calls the handlers that are registered now. An error of one ends the raise and reaches the caller.
  void RaiseEvent(TDataType... data) { _eventBus.Raise(data...); }

  void Dispose() override { _eventBus.Clear(); }

 protected:
  EventBase() = default;

 private:
  Host::UniqueEvent<TDataType...> _eventBus;
};

// For installers: one of each of these kinds, asked for as its class.
template <class... TEvent>
void BindEvents(Host::Container& container) {
  (container.Bind<TEvent>().template As<TEvent, IEvent>().AtStart(), ...);
}

// For a holder that disposes its events when it is disposed.
template <class TEvent>
void DisposeAndClear(Host::Injected<TEvent>& event) {
  if (event) event->Dispose();
  event = nullptr;
}

}  // namespace Ombrel::EventsFramework
