/*
 * Holds the scene references of the back button and its menu, the timelines, and the flag for
 * whether the menu is meant to be open. The references are found by the marks in Describe, while
 * the service loads the timelines from resources after the view has been built.
 */
#pragma once
#include "host/text/Label.h"
#include "host/timelines/TimelinePlayer.h"
#include "host/ui/Button.h"
#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/framework/mvc/View.h"

namespace Ombrel::Keldra::Reading::BackButton {

// The parts of the back button and its menu, and the timelines that open and close that.
struct BackButtonView final : BrambletMVC::Core::View<> {
  // The paths must match the object names in the template, so a rename there needs the same change
  // here. Back_Button is marked twice, once for its button and once for its image.
  static void Describe(Host::Description<BackButtonView>& d) {
    using Self = BackButtonView;
    d.Bases<View<>>()
        .Mark(InjectReference(&Self::ReturnToObjectTemplate))
        .Mark(InjectReference(&Self::PlayableDirector))
        .Mark(InjectReference(&Self::BackRequestButton, "Screen/Back_Button"))
        .Mark(InjectReference(&Self::BackButtonImage, "Screen/Back_Button"))
        .Mark(InjectReference(&Self::Panel, "Screen/Panel"))
        .Mark(InjectReference(&Self::QuestionText, "Screen/Panel/Question_Text"))
        .Mark(InjectReference(&Self::YesButton, "Screen/Panel/Buttons/Yes_Button"))
        .Mark(InjectReference(&Self::NoButton, "Screen/Panel/Buttons/No_Button"))
        .Mark(InjectReference(&Self::CancelButton, "Screen/Panel/Buttons/Cancel_Button"));
  }

  void SetBackButtonImage(Host::Shared<Host::Sprite> sprite) { BackButtonImage->SetSprite(std::move(sprite)); }

  bool IsShowingBackButtonScreen = false;  // from the moment that it is asked for, before anything moves

  // ReturnToObjectTemplate also tells the service whether the button still exists.
  Host::Ref<Host::SceneObject> ReturnToObjectTemplate, Panel;
  Host::Ref<Host::TimelinePlayer> PlayableDirector;
  Host::Ref<Host::Label> QuestionText;
  Host::Ref<Host::Image> BackButtonImage;
  Host::Ref<Host::Button> BackRequestButton, YesButton, NoButton, CancelButton;
  // Null until the service sets them. A transition with a null timeline plays nothing, but still
  // resolves its promise.
  Host::Shared<Host::Timeline> ShowBackButtonScreen, ShowBackButtonScreenSkipVO, HideBackButtonScreen;
};

using IBackButtonView = BackButtonView;

}  // namespace Ombrel::Keldra::Reading::BackButton
