/*
 * Offers the boombox to the rest of the game as a set of parts and simple commands. Most commands
 * set one animator parameter, whose name comes from the model's data, so a renamed parameter needs
 * no change here. The parts, materials and textures are empty until OnReady has run, and the
 * commands rely on them.
 */
#pragma once
#include "games/boombox/Names.h"
#include "games/boombox/machine/BoomboxModel.h"
#include "host/animators/Animator.h"
#include "host/looks/Material.h"
#include "legacy/framework/mvc/View.h"
#include "legacy/game-kit/shadows/Shadow.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox {

// The two pictures of the dome, on the boombox's root.
struct BoomboxMaterials final : Host::Component {
  static void Describe(Host::Description<BoomboxMaterials>& d);
  // Read once, in the view's OnReady, so a later change here does not reach the dome.
  Host::Shared<Host::Texture> LightTexture, DarkTexture;
};

// The parts of the boombox, and all that it shows: doors, lever, lights, speakers and the done button.
class BoomboxView final : public BrambletMVC::Core::View<BoomboxModel> {
 public:
  using Part = Host::Ref<Host::SceneObject>;

  static void Describe(Host::Description<BoomboxView>& d);

  Part SubmitButtonGo, LeverSceneObject, ShelfCollider, CubbyCollider;
  // Both follow the order of their paths in the data, and a light's index is the number that
  // EnableBoxLight takes.
  std::vector<Part> ElkoninSlotColliders, BoxLights;
  Part HelpingHandCheckMarkDummy, HelpingHandLeverDummy, OutOfHatchDummyTransform, ShadowOwnerTransform;
  // OnReady leaves this one empty, unlike the parts above.
  Host::Shared<IShadowController> Shadow;

  void OnReady() override;
  // OnReady already reads this, so the model must be there before it.
  const BoomboxViewData& Data() const { return Model()->ViewData; }

  void OpenMainDoor(bool isOpen) { _animator->SetBool(Data().MainDoorToggle, isOpen); }
  void OpenTray(bool isOpen) { _animator->SetBool(Data().TrayToggle, isOpen); }
  void OpenHatch(bool toOpen) { _animator->SetBool(Data().HatchToggle, toOpen); }
  // Goes on until StopVibrate, as the toggle keeps its value.
  void Vibrate() { _animator->SetBool(Data().VibrateToggle, true); }
  void StopVibrate() { _animator->SetBool(Data().VibrateToggle, false); }
  void PlaySpeakers(bool on) { _animator->SetBool(Data().SpeakersOnToggle, on); }
  // A trigger has no call that takes it back, unlike the toggles above.
  void RoundStart() { _animator->SetTrigger(Data().RoundStartTrigger); }
  void OfferLever();
  void PullLever() { _animator->SetTrigger(Data().LeverTrigger); }
  void Shuffle() { _animator->SetTrigger(Data().ShuffleTrigger); }
  void InitVoxlingIdle(int count);

  bool IsButtonEnabled() const { return _isButtonEnabled; }
  void SetButtonEnabled(bool toEnable);
  void PlayButtonAttractVfx(bool toPlay);

  void EnableBoxLight(int light) { BoxLight(light)->SetActive(true); }  // beyond the row, the nearest
  void DisableBoxLight(int light) { BoxLight(light)->SetActive(false); }
  void EnableAllBoxLights();
  void DisableAllBoxLights();
  // The dome is lit by exchanging its picture; no light is switched.
  void EnableDomeLights() { ShowOnDome(_lightTexture); }
  void DisableDomeLights() { ShowOnDome(_darkTexture); }

 private:
  Part Find(std::string_view path) const;
  Host::Ref<Host::Renderer> RendererAt(std::string_view path) const;
  // With three lights, 5 gives light 2 and -1 gives light 0. The row must not be empty, or the
  // upper bound falls below the lower.
  const Part& BoxLight(int light) const { return BoxLights.at(std::clamp<int>(light, 0, BoxLights.size() - 1)); }
  void ShowOnDome(const Host::Shared<Host::Texture>& texture);

  // The glow may stay empty, and PlayButtonAttractVfx checks for that.
  Part _transform, _glowObj;
  Host::Ref<Host::Animator> _animator;
  Host::Shared<Host::Material> _glassMaterial, _boomboxSharedMaterial, _submitButtonMaterial;
  Host::Shared<Host::Texture> _lightTexture, _darkTexture;
  // Kept in step with the animator by SetButtonEnabled, the only place that changes it.
  bool _isButtonEnabled = false;
};

using IBoomboxView = BoomboxView;

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox
