/*
 * Gives the rest of the game named access to the parts of the bird house and to its two animators.
 * Callers pass enum values, and the tables built in OnReady turn them into the animators' own
 * texts, so neither the places nor the animators may be used before it has run. The check mark's
 * state is kept here as well as shown, and callers read it back from here.
 */
#pragma once
#include "games/common/world/NamedAnimator.h"
#include "games/word-house/house/BirdHouseViewData.h"
#include "host/looks/Material.h"
#include "legacy/game-kit/routines/GameRoutineService.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline BirdHouse {

// Triggers, a flag and tags share this enum. Send the triggers with SetTrigger and the flag with
// SetBool; the tags are not sent but compared with the pendulum's current state. A new value also
// needs a row in FindAnimators.
enum class BirdHouseAnimationNames {
  ResetTrigger,
  BirdHouseIdleTrigger,
  BirdHouseShakeTrigger,
  PendulumIdleTrigger,
  PendulumUpTrigger,
  PendulumSwingTrigger,
  HatchOpenFlag,
  ButtonDownTrigger,
  ButtonUpTrigger,
  DoorsOpenTrigger,
  DoorsCloseTrigger,
  SliderStartTrigger,
  SliderFinishTrigger,
  PendulumRightTag,
  PendulumLeftTag,
  PendulumIdleTag
};

// Position and light are independent, so one can change without the other, as when a tutorial ends
// and only the light is turned off.
enum class SliderAnimationNames {
  PositionDefaultTrigger,
  PositionAttractTrigger,
  LightOnTrigger,
  LightOffTrigger,
  LightPulseTrigger
};

using BirdHouseModel = ModelOf<BirdHouseViewData>;

// The parts of the bird house, and how they look and move. A part that the view data misses is warned of, and none.
class BirdHouseView final : public BrambletMVC::Core::View<BirdHouseModel> {
 public:
  using Name = BirdHouseAnimationNames;
  static void Describe(Host::Description<BirdHouseView>& d);

  // The root of the house, injected before OnReady. The part paths and the tile seats are searched
  // below it.
  Place MyTransform;
  Place DoneButtonGo, DoneButtonClickableGo, DoneButtonOffGo, PendulumSceneObject, SliderSceneObject, GroundCollider;
  Place TileMorphVFX, SliderAttractVFX;
  Place TweebleLocator, CuckooLocator, PendulumLocator, PendulumUpperRightLocator, DoneButtonLocator, TileDragLocatorZ;
  Place SliderLeftExtreme, SliderRightExtreme, LeftStartLocator, LeftToMidSmallLocator, LeftToMidMediumLocator;
  std::vector<Place> Spotlights;
  std::vector<Place> SlotColliders;  // two for each box

  void OnReady() override;

  void SetTrigger(Name name) { _animator.SetTrigger(name); }
  void SetBool(Name name, bool isOn) { _animator.SetBool(name, isOn); }
  void SetFloat(Name name, float value) { _animator.SetFloat(name, value); }
  void SetInt(Name name, int value) { _animator.SetInt(name, value); }
  void Reset() { SetTrigger(Name::ResetTrigger); }
  std::string GetBirdHouseAnimString(Name animName) const { return _animator.TextOf(animName); }
  // Takes the animator's text, not the enum value; GetBirdHouseAnimString translates.
  // UntilPendulumTag does take the enum value.
  bool IsCurrentPendulumTag(const std::string& tag) const { return _animator.IsCurrentTag(tag, PendulumLayer()); }
  // The layer is looked up when the condition is made, not each time it is tested.
  std::function<bool()> UntilPendulumTag(Name tag) const { return _animator.UntilTag(tag, PendulumLayer()); }

  void SetSliderTrigger(SliderAnimationNames name) { _sliderAnimator.SetTrigger(name); }
  std::string GetSliderAnimString(SliderAnimationNames animName) const { return _sliderAnimator.TextOf(animName); }
  void SetTileAttractVFXEnabled(bool isEnabled);  // the slider beckons

  bool IsButtonEnabled() const { return _isButtonEnabled; }
  void SetButtonEnabled(bool toEnable, bool enableHighlight);

  // An index out of range switches the light at the nearer end instead of being ignored, unlike
  // GetSpotlightTransform, which gives none for it.
  void EnableBoxLight(int light) { NearestSpotlight(light)->SetActive(true); }
  void DisableBoxLight(int light) { NearestSpotlight(light)->SetActive(false); }
  void EnableAllBoxLights();
  void DisableAllBoxLights();
  void PlayTileMorphVFX();

  // Each gives none for an index that it lacks.
  Place GetSpotlightTransform(int index) const;
  // Indexes 0 to 3.
  Place GetTileDefaultPositionTransform(int index) const;  // a home on the ground
  Place GetWordTileLocator(int index) const;               // the middle of a box

  // A tile's seat among tiles of these sizes, such as "SmlMedSml". Without one it is the middle of the middle box.
  Place GetWordTileSnapTransform(int index, const std::string& tileArrangements) const;

 private:
  // Searches below MyTransform.
  Place Part(const std::string& path) const;
  void FindAnimators(const BirdHouseViewData& data);
  void FindDoneButton(const BirdHouseViewData& data);
  void FindLocators(const BirdHouseViewData& data);
  int PendulumLayer() const;
  Place NearestSpotlight(int light) const;
  // Sets both button materials to the same value: 0 for the enabled look, 1 for the disabled one.
  void SetMaterialBlend(float value);
  Host::Routine PlayTileMorphRoutine();

  Host::Injected<IGameRoutineService> _gameRoutineService;
  NamedAnimator<Name> _animator;
  NamedAnimator<SliderAnimationNames> _sliderAnimator;
  std::vector<Place> _tilePositionLocators, _wordTileLocators;
  Host::Shared<Host::Material> _doneButtonOnMat, _doneButtonOffMat;
  Place _doneButtonHighlight;
  // Written by SetButtonEnabled alone. The starting value does not touch the scene; the two looks
  // are first switched by that call.
  bool _isButtonEnabled = false;
};

using IBirdHouseModel = BirdHouseModel;
using IBirdHouseView = BirdHouseView;

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline BirdHouse
