#pragma once
#include <vector>

#include "host/animators/Animator.h"
#include "host/sound/AudioSource.h"
#include "host/text/Label.h"
#include "host/ui/Button.h"
#include "host/ui/Slider.h"
#include "legacy/framework/mvc/View.h"

namespace Ombrel::Keldra::Reading::LoadingScreen {

// The parts of the loading screen: of its two looks and of the flash.
struct LoadingScreenView final : BrambletMVC::Core::View<> {
  static constexpr float LineTravel = 1920;  // a line of the flash that is this far from the middle is out of sight

  static void Describe(Host::Description<LoadingScreenView>& d);
  void OnReady() override;

  void PlayTapNibbet() const;  // one of the two, by chance

  Host::Ref<Host::SceneObject> LoadingScreenObjectTemplate;
  Host::Ref<Host::Image> BlackFade;

  Host::Ref<Host::SceneObject> ScreenObject;
  Host::Ref<Host::Image> ImageBackground;
  Host::Ref<Host::Label> Text;
  Host::Ref<Host::Slider> ProgressBar;
  Host::Ref<Host::Button> CancelButton;
  Host::Ref<Host::Animator> RobotAnimator;
  Host::Ref<Host::SceneObject> Voxling;  // its children are its skins

  Host::Ref<Host::SceneObject> PretestScreenObject, SolidColorScreens, PretestDotsParent;
  std::vector<Host::Ref<Host::SceneObject>> SolidColorScreensList;
  Host::Ref<Host::RectTransform> PretestLoadingIconParent;
  Host::Ref<Host::Image> PretestLoadingIcon;

  Host::Ref<Host::Image> Transition;
  std::vector<Host::Ref<Host::SceneObject>> Lines;

  Host::Ref<Host::AudioSource> TapVoxling1SFX, TapVoxling2SFX, TapVoxling3SFX, TapVoxling4SFX;
  Host::Ref<Host::AudioSource> TapNibbet1SFX, TapNibbet2SFX, CelebrateSFX;
};

using ILoadingScreenView = LoadingScreenView;

}  // namespace Ombrel::Keldra::Reading::LoadingScreen
