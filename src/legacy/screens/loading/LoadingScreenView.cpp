/*
 * Binds the view's fields to the objects of the loading screen's template and prepares what the
 * looks and the controller expect: a root that outlives its scene, flash lines parked out of
 * sight, and a list of the pretest backgrounds. The lists are filled once in OnReady(), which
 * needs the fields they are read from to be bound by then.
 */
#include "legacy/screens/loading/LoadingScreenView.h"

#include "host/frame/Chance.h"
#include "legacy/framework/mvc/InjectReference.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::LoadingScreen {

void LoadingScreenView::Describe(Description<LoadingScreenView>& d) {
  using Self = LoadingScreenView;
  // The strings are paths of nested objects, so a renaming in the template must be followed here.
  d.Bases<View<>>()
      .Mark(InjectReference(&Self::LoadingScreenObjectTemplate))
      .Mark(InjectReference(&Self::BlackFade, "BlackFade"))
      .Mark(InjectReference(&Self::ScreenObject, "Screen"))
      .Mark(InjectReference(&Self::ImageBackground, "Screen/Loading_Background"))
      .Mark(InjectReference(&Self::Text, "Screen/Loading_Text"))
      .Mark(InjectReference(&Self::ProgressBar, "Screen/ProgressBar"))
      .Mark(InjectReference(&Self::CancelButton, "Screen/CancelButton"))
      .Mark(InjectReference(&Self::RobotAnimator, "Screen/Loading_Robot"))
      .Mark(InjectReference(&Self::Voxling, "Screen/Voxling"))
      .Mark(InjectReference(&Self::PretestScreenObject, "PretestScreen"))
      .Mark(InjectReference(&Self::SolidColorScreens, "PretestScreen/SolidColorScreens"))
      .Mark(InjectReference(&Self::PretestLoadingIconParent, "PretestScreen/Loading_Icon"))
      .Mark(InjectReference(&Self::PretestLoadingIcon, "PretestScreen/Loading_Icon/Image"))
      .Mark(InjectReference(&Self::PretestDotsParent, "PretestScreen/Loading_Icon/Dots"))
      .Mark(InjectReference(&Self::Transition, "Transition"))
      .Mark(InjectReference(&Self::TapVoxling1SFX, "Audio/TapVoxling1"))
      .Mark(InjectReference(&Self::TapVoxling2SFX, "Audio/TapVoxling2"))
      .Mark(InjectReference(&Self::TapVoxling3SFX, "Audio/TapVoxling3"))
      .Mark(InjectReference(&Self::TapVoxling4SFX, "Audio/TapVoxling4"))
      .Mark(InjectReference(&Self::TapNibbet1SFX, "Audio/TapNibbet1"))
      .Mark(InjectReference(&Self::TapNibbet2SFX, "Audio/TapNibbet2"))
      .Mark(InjectReference(&Self::CelebrateSFX, "Audio/Celebrate"));
}

void LoadingScreenView::OnReady() {
  LoadingScreenObjectTemplate->SurviveSceneLoads();
  for (auto& image : Transition->Owner().GetAllBelow<Image>(Inactive::Included)) {
    // The search may turn up Transition itself, which catches the pointers and is no line.
    if (image == Transition) continue;
    auto line = image->Owner().Get<RectTransform>();
    line->Owner().SetActive(false);
    // Parks the line to the left and keeps its own height, so that the first wipe comes in from
    // that side.
    line->SetAnchoredPosition({-LineTravel, line->AnchoredPosition().y});
    // The order matters: the controller takes a line's index for its distance from the middle.
    Lines.push_back(line->Owner());
  }
  SolidColorScreensList = SolidColorScreens->Children();
}

void LoadingScreenView::PlayTapNibbet() const {
  (The<Chance>().Int(0, 2) == 0 ? TapNibbet1SFX : TapNibbet2SFX)->Play();
}

}  // namespace Ombrel::Keldra::Reading::LoadingScreen
