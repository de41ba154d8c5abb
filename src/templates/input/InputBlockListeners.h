#pragma once
#include "app/events/EventListenerComponent.h"
#include "templates/input/InputBlockEvents.h"

namespace Ombrel::Templates {

// Lets content answer a block of the play area.
struct GameBlockEventListener final : EventsFramework::ValueEventListenerComponent<GameBlockEvent, bool> {
  static void Describe(Host::Description<GameBlockEventListener>& d) { d.Bases<EventListenerComponent>(); }
};

// Lets content answer a block of the activity's buttons.
struct UIBlockEventListener final : EventsFramework::ValueEventListenerComponent<UIBlockEvent, bool> {
  static void Describe(Host::Description<UIBlockEventListener>& d) { d.Bases<EventListenerComponent>(); }
};

}  // namespace Ombrel::Templates
