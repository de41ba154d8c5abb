/*
 * Finds the machine's parts by path, dresses them for the level and plays their effects. OnReady
 * runs first and fills the members that the rest relies on, with the paths coming from the model's
 * view data. SetupFlippers and SetupSunAndLights then choose what is shown by the kind of game,
 * and they need the Lights and Meter made in OnReady. During play, the button and the particle
 * effects are driven through the parts found earlier, without a new search.
 */
#include "games/slime-machine/machine/PinballMachineView.h"

#include "games/slime-machine/world/GameWorldController.h"
#include "host/particles/ParticleEffect.h"
#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine {

// OnReady uses the injected services at once and searches below MyTransform, so all of these must
// be filled in before it runs.
void PinballMachineView::Describe(Description<PinballMachineView>& d) {
  using Self = PinballMachineView;
  d.Bases<View>()
      .Mark(Injects<&Self::_world, &Self::_gameRoutineService, &Self::_playerDataService, &Self::_sounds>())
      .Mark(InjectReference(&Self::MyTransform));
}

// Finding the parts

Place PinballMachineView::Part(const std::string& path) const {
  return TransformUtilities::GetChild(MyTransform, path);
}

// For parts the machine cannot do without: a wrong path stops the setup with the path in the
// message, where Part would hand back none.
Place PinballMachineView::Require(const std::string& path) const {
  if (auto part = Part(path)) return part;
  throw KeyNotFoundException(Format("The slime machine has no part \"{0}\".", path));
}

auto PinballMachineView::RequireAll(const Words& paths) const -> Places {
  Places parts;
  for (auto& path : paths) parts.push_back(Require(path));
  return parts;
}

// Numbers count from 1: among five places, 5 gives places[4], while 0 and 6 give none. The signed
// size keeps the comparison right for negative numbers too.
Place PinballMachineView::Numbered(const Places& places, int number) {
  return number >= 1 && number <= std::ssize(places) ? places[number - 1] : nullptr;
}

Place PinballMachineView::GetVoxlingTriggerLocator(int fromNum) const {
  return Numbered(_playerDataService->IsBossGame() ? _bossTriggerLocators : _triggerLocators, fromNum);
}

void PinballMachineView::OnReady() {
  auto& data = Data();
  Moves = {Require(data.AnimatorPath)->Get<Animator>(), MachineNamesIn(data)};
  Slime = {Require(data.Slimeanimatorpath)->Get<Animator>(), SlimeNamesIn(data)};
  // The order of the paths is the order of the puddles, which Puddle(number) relies on.
  for (auto& puddle : RequireAll({data.Puddlepath1, data.Puddlepath2, data.Puddlepath3}))
    _puddles.emplace_back(puddle->Get<Animator>(), PuddleNamesIn(data));

  LeverTransform = Require(data.LeverPath);
  DoneButtonTransform = Require(data.DoneButtonPath);
  DoneButtonLocator = Require(data.DoneButtonLocator);
  // Kept because SetButtonEnabled writes to this material each time the button changes. The
  // locator must have been found by now.
  _doneButtonOnMat = DoneButtonLocator->Get<Renderer>()->OwnMaterial();

  _slimePoolSplash = Require(data.SlimePoolSplashPath);
  _slimeGush = Require(data.Slimegushpath);
  _slimeDetach = Require(data.Slimedetachpath);
  _slimeSplash = Require(data.Slimesplashpath);

  Meter = Make<SunMeter>(*_sounds, *_playerDataService, *_gameRoutineService);
  // The lights must exist before their parts are assigned below. The two flipper lights are left
  // for SetupFlippers, since they depend on the level.
  Lights = Make<AttractLights>(*_gameRoutineService);
  Lights->LeftShelfAttract = Part(data.Leftshelfattractpath);
  Lights->RightShelfAttract = Part(data.Rightshelfattractpath);
  Lights->SlimeSeatAttract = Part(data.Slimeflipperattractpath);

  FindPlaces();
  FindRobot();
}

void PinballMachineView::FindPlaces() {
  auto& data = Data();
  // The order within each of these lists is the numbering that the locator getters use, so a path
  // put in the wrong place sends creatures to the wrong spot.
  _tubeLocators = RequireAll({data.VoxlingTubeLocator1, data.VoxlingTubeLocator2, data.VoxlingTubeLocator3,
                              data.VoxlingTubeLocator4, data.VoxlingTubeLocator5});
  _doorLocators = RequireAll({data.VoxlingDoorLocator1, data.VoxlingDoorLocator2, data.VoxlingDoorLocator3,
                              data.VoxlingDoorLocator4, data.VoxlingDoorLocator5});
  _triggerLocators = RequireAll({data.VoxlingTriggerLocator1, data.VoxlingTriggerLocator2, data.VoxlingTriggerLocator3,
                                 data.VoxlingTriggerLocator4});
  _bossTriggerLocators = RequireAll({data.BossVoxlingTriggerLocator1, data.BossVoxlingTriggerLocator2,
                                     data.BossVoxlingTriggerLocator3, data.BossVoxlingTriggerLocator4});
  _shelfLocators = RequireAll({data.VoxlingShelfLocator1, data.VoxlingShelfLocator2, data.VoxlingShelfLocator3});
  VoxlingDunkShelfLocator = Require(data.VoxlingDunkShelfLocator);
  LeftFlipperLocator = Require(data.Leftflipperlocatorpath);
  RightFlipperLocator = Require(data.Rightflipperlocatorpath);
  SlimeSeatLocator = Require(data.Slimeseatlocatorpath);
  SunLocator = Require(data.Sunlocatorpath);
}

void PinballMachineView::FindRobot() {
  auto& data = Data();
  RobotAnimator = Require(data.Robotpath)->Get<Animator>();
  RobotLocator = Require(data.Robotlocator);
  RobotLocatorIntro = Require(data.RobotlocatorIntro);
  OutroSlime = Require(data.Outroslimeanimatorpath)->Get<Animator>();
  RobotRoot = Part(data.Robotrootpath);
  IntroOutro = Part(data.Introoutropath);
  // An empty path means that this data has no such root, so the search is skipped.
  if (!data.RobotvoxlingpathRoot.empty()) OutroVoxlingRoot = Part(data.RobotvoxlingpathRoot);
  RobotPuddles = Part(data.Robotpuddlespath);
  RobotShadow = Part(data.Robotshadowpath);
  RobotSlimeSplash = Part(data.Robotslimesplashpath);
  for (auto& path : {data.Outropuddleanimator1, data.Outropuddleanimator2, data.Outropuddleanimator3})
    OutroPuddleAnimators.push_back(Part(path)->Get<Animator>());
  for (auto& path : {data.Outroeffect1, data.Outroeffect2, data.Outroeffect3, data.Outroeffect4, data.Outroeffect5,
                     data.Outroeffect6})
    OutroEffects.push_back(Part(path));
}

void PinballMachineView::SetOutroVoxlings(const Creatures& voxlings) {
  for (auto& voxling : voxlings) {
    voxling->StandOn(OutroVoxlingRoot);
    // The scale is set after the creature has been put on its new root, so that it ends at 1
    // relative to that root.
    voxling->Transform()->SetLocalScale(Vector3(1));
  }
  OutroVoxlings = voxlings;
}

// Dressing for the level

void PinballMachineView::SetupFlippers() {
  auto& data = Data();
  bool isLevelOne = _playerDataService->IsLevelOneGame();
  // Level one has the first set of flippers to itself. Level two and the boss game share the
  // second, and their lights are picked to match.
  Require(data.Flipperset1Path)->SetActive(isLevelOne);
  Require(data.Flipperset2Path)->SetActive(!isLevelOne);
  Lights->LeftFlipperAttract = Part(isLevelOne ? data.Leftflipper1attractpath : data.Leftflipper2attractpath);
  Lights->RightFlipperAttract = Part(isLevelOne ? data.Rightflipper1attractpath : data.Rightflipper2attractpath);
  // Level two plays with the left half of the second set only. This comes after the whole set has
  // been switched on.
  if (_playerDataService->IsLevelTwoGame()) Require(data.Flipperset2Rightpath)->SetActive(false);
}

void PinballMachineView::SetupSunAndLights(const SlimeMaterialChanger::Slime& slime) {
  std::vector<SunMeter::Ray> rays;
  // The kind of game fixes the number of rays: 10 for level one, 8 for the boss game and 6 for
  // level two. ShowMeter also hides the other meters, so it does more than collect the rays.
  if (_playerDataService->IsLevelOneGame()) rays = ShowMeter(Data().Metertenpath, "Meter 2", 10);
  if (_playerDataService->IsBossGame()) rays = ShowMeter(Data().Metereightpath, "Meter 1", 8);
  if (_playerDataService->IsLevelTwoGame()) rays = ShowMeter(Data().Metersixpath, "Meter", 6);
  // The rays are moved into the meter, so the local list must not be used after this.
  Meter->Setup(std::move(rays), _world->Settings);

  const std::string tube = "SlimeMachine_Tube/SlimeTube_Root/", body = "SlimeMachine/Master_Ctrl/Root_Ctrl/";
  SetSharedTexture(Require(tube + "FX_SlimeGush/FX_SlimeBits"), slime.Bits);
  for (auto& slimy : RequireAll({body + "PoolBottom_Ctrl/PoolTop_Ctrl/PoolSlime_Ctrl/PoolTop",
                                 tube + "SlimeTubeMain_Ctrl/SlimeTube 1/Slime_OuterLayerTube",
                                 tube + "SlimeTubeMain_Ctrl/SlimeTube 1/Slime_MainTube",
                                 body + "SlimePuddles/Puddle1/Puddle1_Ctrl/Puddle_01/Main"}))
    SetSharedTexture(slimy, slime.Flow);
  for (auto& effect : RequireAll({body + "LocatorSlimePool/FX_PoolSplash", tube + "FX_SlimeGush",
                                  tube + "FX_SlimeDetach", tube + "FX_SlimeSplash"}))
    effect->Get<ParticleEffect>()->StartColor = slime.Effects;

  // Everything above applies to all rounds. Only an alliteration round goes on to darken the
  // listed objects.
  if (!_playerDataService->IsAlliterationRound()) return;
  std::vector<Ref<Renderer>> renderers;
  for (auto& path : Data().Materialswapobjects) renderers.push_back(Part(path)->Get<Renderer>());
  MyTransform->Get<MainMaterialChanger>()->MakeTexturesDark(renderers);
}

std::vector<SunMeter::Ray> PinballMachineView::ShowMeter(const std::string& meterPath, const std::string& dialName,
                                                         int rayCount) {
  auto& data = Data();
  // Exactly the meter whose path was passed stays on. The path must therefore equal one of these
  // three, or all of them go dark.
  for (auto& path : {data.Metersixpath, data.Metereightpath, data.Metertenpath})
    Require(path)->SetActive(path == meterPath);

  std::vector<SunMeter::Ray> rays;
  auto dial = meterPath + "/Meter_Ctrl/" + dialName + "/";
  for (int number = 1; number <= rayCount; ++number) {
    // The formats take tens and units separately: ray 7 is given 0 and 7, and ray 10 is given 1
    // and 0.
    auto named = [&](const std::string& format) { return Format(format, number / 10, number % 10); };
    auto glow = dial + named(data.SunrayGlowControlFormat);
    auto outerGlow = Require(glow + "/" + named(data.OuterGlowFormat))->Get<Renderer>();
    // A ray is its unlit part, its lit part and the material of the outer glow, in that order. The
    // outer glow is looked up below the lit part, not beside it.
    rays.push_back({Require(dial + named(data.SunrayOffButtonFormat)), Require(glow), outerGlow->OwnMaterial()});
  }
  return rays;
}

// In play

void PinballMachineView::ResetPuddles() {
  for (auto& puddle : _puddles) puddle.SetTrigger(PuddleAnimationNames::ResetTrigger);
}

// The flag, the animator and the material must agree, so the button should be switched only
// through here. IsButtonEnabled reports just the flag.
void PinballMachineView::SetButtonEnabled(bool toEnable) {
  _isButtonEnabled = toEnable;
  Moves.Animator()->SetBool(Data().ButtonEnableFlag, toEnable);
  _doneButtonOnMat->SetNumber("_BlendAmount", toEnable ? 1 : 0);
}

void PinballMachineView::PlayDunkSplashFX() {
  PlayEffect(_slimePoolSplash, Tags::DunkSplash);
  Moves.SetTrigger(PinballMachineAnimationNames::PoolSmallSplash);
}

void PinballMachineView::PlayEffect(const Place& effect, const std::string& tag) {
  // A switch-off still waiting from an earlier call has to go first. With an effect of 2 seconds
  // played again after 1.5, the old routine would end it half a second later; now it runs until
  // 3.5. Each effect needs a tag of its own, or starting one would cancel the switch-off of
  // another and leave that one on.
  _gameRoutineService->KillAll(tag);
  effect->SetActive(true);
  _gameRoutineService->Run(DisableEffect(effect, effect->Get<ParticleEffect>()->Length), tag);
}

// The place is taken by value because the routine goes on after PlayEffect has returned.
Routine PinballMachineView::DisableEffect(Place effect, Duration timeToWait) {
  co_yield timeToWait;
  effect->SetActive(false);
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine
