#pragma once
#include "app/events/EventBase.h"
#include "host/container/Injected.h"

namespace Ombrel::Shell {

// The stars have been celebrated.
class WrapUpScreenEndEvent final : public EventsFramework::EventBase<> {};

// How the wrap-up screen hands back. Disposing it disposes the event.
class WrapUpScreenEvents final : public Host::Object {
 public:
  explicit WrapUpScreenEvents(Host::Injected<Shell::WrapUpScreenEndEvent> wrapUpScreenEndEvent)
      : WrapUpScreenEndEvent(std::move(wrapUpScreenEndEvent)) {}
  void Dispose() override { EventsFramework::DisposeAndClear(WrapUpScreenEndEvent); }

  Host::Injected<Shell::WrapUpScreenEndEvent> WrapUpScreenEndEvent;
};

}  // namespace Ombrel::Shell
