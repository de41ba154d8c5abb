#pragma once
#include "app/events/EventBase.h"
#include "host/container/Injected.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword::Events {

// The selected child has picked its picture, or has set one.
class PicturePasswordSuccessEvent final : public EventsFramework::EventBase<> {};

// How the picture password hands on. Disposing it disposes the event.
class PicturePasswordEvents final : public Host::Object {
 public:
  explicit PicturePasswordEvents(Host::Injected<Events::PicturePasswordSuccessEvent> picturePasswordSuccessEvent)
      : PicturePasswordSuccessEvent(std::move(picturePasswordSuccessEvent)) {}
  void Dispose() override { EventsFramework::DisposeAndClear(PicturePasswordSuccessEvent); }

  Host::Injected<Events::PicturePasswordSuccessEvent> PicturePasswordSuccessEvent;
};

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword::Events
