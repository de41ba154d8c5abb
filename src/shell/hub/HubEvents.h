#pragma once
#include <string>

#include "app/events/EventBase.h"
#include "host/container/Injected.h"

namespace Ombrel::Shell {

// The hub has started.
class HubEnterEvent final : public EventsFramework::EventBase<> {};
// The child has confirmed that it wants to leave the hub.
class HubExitEvent final : public EventsFramework::EventBase<> {};
// These two carry an activity's id.
class HubBoxTappedEvent final : public EventsFramework::EventBase<std::string> {};
class HubActivityRecommendedEvent final : public EventsFramework::EventBase<std::string> {};

// The hub's comings and goings. Disposing it disposes them.
class HubEvents final : public Host::Object {
 public:
  HubEvents(Host::Injected<Shell::HubEnterEvent> hubEnterEvent, Host::Injected<Shell::HubExitEvent> hubExitEvent)
      : HubEnterEvent(std::move(hubEnterEvent)), HubExitEvent(std::move(hubExitEvent)) {}
  void Dispose() override {
    EventsFramework::DisposeAndClear(HubEnterEvent);
    EventsFramework::DisposeAndClear(HubExitEvent);
  }

  Host::Injected<Shell::HubEnterEvent> HubEnterEvent;
  Host::Injected<Shell::HubExitEvent> HubExitEvent;
};

}  // namespace Ombrel::Shell
