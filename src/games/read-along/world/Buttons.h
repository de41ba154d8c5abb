/*
 * Turns a pointer press on each of five controls into an event of its own, so that a listener need
 * not handle pointers. The structs keep no state and do not filter presses. They are separate
 * types because GameWorldController finds each one by its type below a path.
 */
#pragma once
#include "host/core/Event.h"
#include "host/pointers/PointerHandlers.h"

namespace Ombrel::Keldra::Reading::ReadingWithPimm {

// Each tells of a press at once, whether or not the story takes it.

struct PlayButton final : Host::Component, Host::IPointerDownHandler {
  void OnPointerDown(Host::Pointer&) override { OnPlayButtonPressed.Raise(); }
  Host::Event<> OnPlayButtonPressed;
};

struct NextButton final : Host::Component, Host::IPointerDownHandler {
  void OnPointerDown(Host::Pointer&) override { OnNextButtonPressed.Raise(); }
  Host::Event<> OnNextButtonPressed;
};

struct YesButton final : Host::Component, Host::IPointerDownHandler {
  void OnPointerDown(Host::Pointer&) override { OnYesButtonPressed.Raise(); }
  Host::Event<> OnYesButtonPressed;
};

struct NoButton final : Host::Component, Host::IPointerDownHandler {
  void OnPointerDown(Host::Pointer&) override { OnNoButtonPressed.Raise(); }
  Host::Event<> OnNoButtonPressed;
};

struct PictureButton final : Host::Component, Host::IPointerDownHandler {
  void OnPointerDown(Host::Pointer&) override {
    // Logged before the event is raised, so a press leaves a trace even when nobody listens.
    Host::Log::Info("pressed picture button?");
    OnPictureButtonPressed.Raise();
  }
  Host::Event<> OnPictureButtonPressed;
};

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm
