#pragma once
#include "app/events/EventBase.h"

namespace Ombrel::Templates {

// True takes the child's input away, false gives it back. Nobody counts: one false lifts any number of trues.
class GameBlockEvent final : public EventsFramework::EventBase<bool> {};  // the play area
class UIBlockEvent final : public EventsFramework::EventBase<bool> {};    // the activity's buttons

// Both events in one place. Disposing it disposes them.
class InputBlockEvents final : public Host::Object {
 public:
  InputBlockEvents(Host::Injected<Templates::GameBlockEvent> gameBlockEvent,
                   Host::Injected<Templates::UIBlockEvent> uiBlockEvent)
      : GameBlockEvent(std::move(gameBlockEvent)), UIBlockEvent(std::move(uiBlockEvent)) {}

  void Dispose() override {
    EventsFramework::DisposeAndClear(GameBlockEvent);
    EventsFramework::DisposeAndClear(UIBlockEvent);
  }

  Host::Injected<Templates::GameBlockEvent> GameBlockEvent;
  Host::Injected<Templates::UIBlockEvent> UIBlockEvent;
};

// Adds the two events and their holder.
struct InputBlockEventsInstaller {
  static void InstallBindings(Host::Container& container) {
    EventsFramework::BindEvents<GameBlockEvent, UIBlockEvent>(container);
    container.Bind<InputBlockEvents>().AtStart();
  }
};

}  // namespace Ombrel::Templates
