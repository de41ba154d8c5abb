/*
 * Holds the scene parts of the error popup and the flag for whether it is meant to be shown. The
 * controller sets the flag and moves the parts, and the service destroys the popup through
 * ActivityErrorScreenObjectTemplate.
 */
#pragma once
#include "host/sound/AudioSource.h"
#include "host/ui/Button.h"
#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/framework/mvc/View.h"

namespace Ombrel::Keldra::Reading::ActivityErrorScreen {

// The parts of the error popup.
struct ActivityErrorScreenView final : BrambletMVC::Core::View<> {
  static void Describe(Host::Description<ActivityErrorScreenView>& d) {
    using Self = ActivityErrorScreenView;
    // The paths must match the object names in the template that the service loads.
    d.Bases<View<>>()
        .Mark(InjectReference(&Self::ActivityErrorScreenObjectTemplate))
        .Mark(InjectReference(&Self::Panel, "Screen/Panel"))
        .Mark(InjectReference(&Self::BlackFade, "Screen/BlackFade"))
        .Mark(InjectReference(&Self::BackButton, "Screen/Panel/Button/BackButton"))
        .Mark(InjectReference(&Self::UhOhAudio, "Screen/UhOh"));
  }

  bool IsShowingActivityErrorScreen = false;  // from the moment that it is asked for, before anything moves

  Host::Ref<Host::SceneObject> ActivityErrorScreenObjectTemplate, Panel;
  // Dims the screen, and catches the taps beside the panel while the popup is active.
  Host::Ref<Host::Image> BlackFade;
  Host::Ref<Host::Button> BackButton;
  Host::Ref<Host::AudioSource> UhOhAudio;
};

using IActivityErrorScreenView = ActivityErrorScreenView;

}  // namespace Ombrel::Keldra::Reading::ActivityErrorScreen
