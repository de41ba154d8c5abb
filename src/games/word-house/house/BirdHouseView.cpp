/*
 * Turns the paths and names in the model's view data into scene parts, once, in OnReady, and
 * afterwards switches, lights and animates those parts on request. The later calls rely on what
 * OnReady stored and look nothing up again except the pendulum's animator layer and the seats for
 * tile sizes. An index out of range is treated in two ways: the calls that switch a single light
 * move it to the nearest light, while the plain getters return none.
 */
#include "games/word-house/house/BirdHouseView.h"

#include "host/looks/Renderer.h"
#include "host/particles/ParticleEffect.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline BirdHouse {

// Both ends are checked, so with three places the indexes -1 and 3 give none. Callers that use the
// result at once must know that their index is in range.
static Place PlaceAt(const std::vector<Place>& places, int index) {
  return index >= 0 && index < std::ssize(places) ? places[index] : nullptr;
}

void BirdHouseView::Describe(Description<BirdHouseView>& d) {
  d.Bases<View>()
      .Mark(InjectReference(&BirdHouseView::MyTransform))
      .Mark(Injects<&BirdHouseView::_gameRoutineService>());
}

Place BirdHouseView::Part(const std::string& path) const { return TransformUtilities::GetChild(MyTransform, path); }

// MyTransform must be injected before this runs, since the paths start there. The lists of lights
// and slots are appended to, not replaced, so a second run would double them.
void BirdHouseView::OnReady() {
  auto& data = Model()->ViewData;
  FindAnimators(data);
  FindDoneButton(data);
  FindLocators(data);
  SliderSceneObject = Part(data.SliderPath);
  PendulumSceneObject = Part(data.PendulumPath);
  TileMorphVFX = Part(data.TileMorphEffectPath);
  SliderAttractVFX = Part(data.SliderAttractEffectPath);
  GroundCollider = Part(data.GroundColliderPath);
  // The format gets n / 10 and n, so light 3 passes 0 and 3, and light 12 passes 1 and 12.
  // Counting starts at 1 in the scene but at 0 in the list: light 3 is Spotlights[2].
  for (int n = 1; n <= data.MaxSpotlights; ++n) Spotlights.push_back(Part(Format(data.SpotlightPathFormat, n / 10, n)));
  for (auto& path : data.TileSlotPaths) SlotColliders.push_back(Part(path));
}

void BirdHouseView::FindAnimators(const BirdHouseViewData& data) {
  using enum BirdHouseAnimationNames;
  using enum SliderAnimationNames;
  // Each name of the enum needs a row here to have a text in the animator. The tags stand beside
  // the triggers because the pendulum checks look them up by the same names. ButtonEnableFlag has
  // no row, as SetButtonEnabled reads it from the view data.
  _animator = {TransformUtilities::GetComponentInChild<Animator>(MyTransform, data.AnimatorPath),
               {{ResetTrigger, data.ResetTrigger},
                {BirdHouseIdleTrigger, data.BirdHouseIdleTrigger},
                {BirdHouseShakeTrigger, data.BirdHouseShakeTrigger},
                {PendulumIdleTrigger, data.PendulumIdleTrigger},
                {PendulumUpTrigger, data.PendulumUpTrigger},
                {PendulumSwingTrigger, data.PendulumSwingTrigger},
                {HatchOpenFlag, data.HatchOpenFlag},
                {ButtonDownTrigger, data.ButtonDownTrigger},
                {ButtonUpTrigger, data.ButtonUpTrigger},
                {DoorsOpenTrigger, data.DoorsOpenTrigger},
                {DoorsCloseTrigger, data.DoorsCloseTrigger},
                {SliderStartTrigger, data.SliderStartTrigger},
                {SliderFinishTrigger, data.SliderFinishTrigger},
                {PendulumRightTag, data.PendulumRightTag},
                {PendulumLeftTag, data.PendulumLeftTag},
                {PendulumIdleTag, data.PendulumIdleTag}}};
  _sliderAnimator = {TransformUtilities::GetComponentInChild<Animator>(MyTransform, data.Slideranimatorpath),
                     {{PositionDefaultTrigger, data.Slidermovedefault},
                      {PositionAttractTrigger, data.Slidermoveattract},
                      {LightOnTrigger, data.Sliderlightontrigger},
                      {LightOffTrigger, data.Sliderlightofftrigger},
                      {LightPulseTrigger, data.Sliderlightpulsetrigger}}};
}

void BirdHouseView::FindDoneButton(const BirdHouseViewData& data) {
  // The path is taken below the given look, not below the root. The renderer is used without a
  // check, so both looks of the button must have one there.
  auto materialBelow = [&](const Place& look) {
    return TransformUtilities::GetComponentInChild<Renderer>(look, data.DoneButtonMaterialChildPath)->OwnMaterial();
  };
  DoneButtonGo = Part(data.DoneButtonPath);
  DoneButtonClickableGo = Part(data.DoneButtonClickablePath);
  DoneButtonOffGo = Part(data.DoneButtonOffPath);
  // Found by a fixed name below DoneButtonGo, so that part has to be set first, and renaming the
  // glow in the scene means changing this line too.
  _doneButtonHighlight = TransformUtilities::GetChild(DoneButtonGo, "FX_ButtonGlow");
  _doneButtonOnMat = materialBelow(DoneButtonGo);
  _doneButtonOffMat = materialBelow(DoneButtonOffGo);
}

void BirdHouseView::FindLocators(const BirdHouseViewData& data) {
  // The order is the index: 0 is the first home. There are four homes but only three box middles,
  // so index 3 is good for the one list and gives none in the other.
  _tilePositionLocators = {Part(data.TilePositionOneLocatorPath), Part(data.TilePositionTwoLocatorPath),
                           Part(data.TilePositionThreeLocatorPath), Part(data.TilePositionFourLocatorPath)};
  _wordTileLocators = {Part(data.WordTileOneLocatorPath), Part(data.WordTileTwoLocatorPath),
                       Part(data.WordTileThreeLocatorPath)};
  TileDragLocatorZ = Part(data.TileDragLocatorZPath);
  TweebleLocator = Part(data.TweebleLocator);
  CuckooLocator = Part(data.CuckooLocator);
  PendulumLocator = Part(data.PendulumLocatorPath);
  PendulumUpperRightLocator = Part(data.PendulumUpperRightPath);
  DoneButtonLocator = Part(data.DoneButtonLocatorPath);
  SliderLeftExtreme = Part(data.SliderLeftExtreme);
  SliderRightExtreme = Part(data.SliderRightExtreme);
  LeftStartLocator = Part(data.LeftStartPath);
  LeftToMidSmallLocator = Part(data.LeftToMidSmallPath);
  LeftToMidMediumLocator = Part(data.LeftToMidMediumPath);
}

int BirdHouseView::PendulumLayer() const {
  return _animator.Animator()->LayerNamed(Model()->ViewData.PendulumAnimatorLayerName);
}

// Light and position are separate triggers, so both must be sent each way; sending one alone would
// leave the slider pulsing at rest or beckoning without its light.
void BirdHouseView::SetTileAttractVFXEnabled(bool isEnabled) {
  using enum SliderAnimationNames;
  SetSliderTrigger(isEnabled ? LightPulseTrigger : LightOffTrigger);
  SetSliderTrigger(isEnabled ? PositionAttractTrigger : PositionDefaultTrigger);
}

// Keeps the remembered state, the animator flag and the two looks in step, so change the button
// through here only. The glow needs both arguments: a disabled button has none, even if a
// highlight is asked for.
void BirdHouseView::SetButtonEnabled(bool toEnable, bool enableHighlight) {
  _isButtonEnabled = toEnable;
  _animator.Animator()->SetBool(Model()->ViewData.ButtonEnableFlag, toEnable);
  DoneButtonGo->SetActive(toEnable);
  DoneButtonOffGo->SetActive(!toEnable);
  SetMaterialBlend(toEnable ? 0 : 1);
  _doneButtonHighlight->SetActive(toEnable && enableHighlight);
}

void BirdHouseView::SetMaterialBlend(float value) {
  for (auto& material : {_doneButtonOnMat, _doneButtonOffMat}) material->SetNumber("_BlendAmount", value);
}

// With three lights, -1 gives the first and 7 the last. With no lights the index becomes 0 and
// at() throws.
Place BirdHouseView::NearestSpotlight(int light) const {
  return Spotlights.at(std::max<int>(0, std::min<int>(light, std::ssize(Spotlights) - 1)));
}

void BirdHouseView::EnableAllBoxLights() {
  for (auto& light : Spotlights) light->SetActive(true);
}

void BirdHouseView::DisableAllBoxLights() {
  for (auto& light : Spotlights) light->SetActive(false);
}

void BirdHouseView::PlayTileMorphVFX() {
  // An earlier run is stopped first; otherwise its last step could switch off the effect that the
  // new run has just started.
  _gameRoutineService->KillAll(RoutineTags::TileMorph);
  _gameRoutineService->Run(PlayTileMorphRoutine(), RoutineTags::TileMorph);
}

Routine BirdHouseView::PlayTileMorphRoutine() {
  // A killed run may have left the effect on, so it goes off and the routine yields once before
  // turning it on again.
  TileMorphVFX->SetActive(false);
  co_yield 0s;
  TileMorphVFX->SetActive(true);
  // Without a particle effect there is no length to wait for, and the part is switched off again
  // at once.
  if (auto effect = TileMorphVFX->Get<ParticleEffect>()) co_yield effect->Length;
  TileMorphVFX->SetActive(false);
}

Place BirdHouseView::GetSpotlightTransform(int index) const { return PlaceAt(Spotlights, index); }

Place BirdHouseView::GetTileDefaultPositionTransform(int index) const { return PlaceAt(_tilePositionLocators, index); }

Place BirdHouseView::GetWordTileLocator(int index) const { return PlaceAt(_wordTileLocators, index); }

Place BirdHouseView::GetWordTileSnapTransform(int index, const std::string& tileArrangements) const {
  // Seats are numbered from 1 in the scene: index 0 of "SmlMedSml" is
  // TilePlacementGroups/SmlMedSml/1.
  auto seat = MyTransform->Find(Format("TilePlacementGroups/{0}/{1}", tileArrangements, index + 1));
  // The fallback ignores the index, so all tiles of an arrangement without seats get the same
  // place.
  return seat ? seat : GetWordTileLocator(1);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline BirdHouse
