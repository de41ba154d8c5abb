/*
 * Declares the machine's model, which holds only the paths and names, and the view that turns them
 * into parts. The parts are public so that other code can move and light them directly, but they
 * are empty until OnReady has run. Places are handed out by numbers from 1, and timed effects go
 * through one private method that switches them on and later off.
 */
#pragma once
#include "games/slime-machine/machine/AnimationNames.h"
#include "games/slime-machine/machine/AttractLights.h"
#include "games/slime-machine/machine/MaterialChangers.h"
#include "games/slime-machine/machine/PinballMachineViewData.h"
#include "games/slime-machine/machine/SunMeter.h"
#include "legacy/framework/mvc/View.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine {

struct PinballMachineModel final : Host::Object {
  explicit PinballMachineModel(PinballMachineViewData viewData = {}) : ViewData(std::move(viewData)) {}

  // Constant, so the references that Data() gives out keep showing the same values for as long as
  // the model lives.
  const PinballMachineViewData ViewData;
};

// All of the machine that is seen or heard. It finds its parts once, and decides nothing.
class PinballMachineView final : public BrambletMVC::Core::View<PinballMachineModel> {
 public:
  static void Describe(Host::Description<PinballMachineView>& d);

  MachineAnimator Moves;
  SlimeAnimator Slime;
  // Both are made in OnReady and are null before it. The meter has no rays until SetupSunAndLights
  // has run.
  Host::Shared<SunMeter> Meter;
  Host::Shared<AttractLights> Lights;

  Place MyTransform, LeverTransform, DoneButtonTransform, DoneButtonLocator, SunLocator, VoxlingDunkShelfLocator;
  Place LeftFlipperLocator, RightFlipperLocator, SlimeSeatLocator;

  // The robot, and the set in which it is slimed.
  Place RobotRoot, RobotLocator, RobotLocatorIntro, IntroOutro, RobotPuddles, RobotShadow, RobotSlimeSplash;
  Place OutroVoxlingRoot;  // may be none
  Host::Ref<Host::Animator> RobotAnimator, OutroSlime;
  // Filled by SetOutroVoxlings, which also moves the creatures onto OutroVoxlingRoot.
  Creatures OutroVoxlings;
  std::vector<Place> OutroEffects;                              // two for each creature of the outro,
  std::vector<Host::Ref<Host::Animator>> OutroPuddleAnimators;  // and one

  void OnReady() override;
  // Call this after OnReady, as it writes to Lights.
  void SetupFlippers();
  void SetOutroVoxlings(const Creatures& voxlings);
  void SetupSunAndLights(const SlimeMaterialChanger::Slime& slime);

  const PinballMachineViewData& Data() const { return Model()->ViewData; }
  Place Part(const std::string& path) const;  // warns, and gives none

  // From 1; a number that is out of range gives none.
  Place GetVoxlingShelfLocator(int fromNum) const { return Numbered(_shelfLocators, fromNum); }
  Place GetVoxlingTubeLocator(int fromNum) const { return Numbered(_tubeLocators, fromNum); }
  Place GetVoxlingDoorLocator(int fromNum) const { return Numbered(_doorLocators, fromNum); }
  Place GetInitialVoxlingTriggerLocator(int fromNum) const { return Numbered(_triggerLocators, fromNum); }
  Place GetBossVoxlingTriggerLocator(int fromNum) const { return Numbered(_bossTriggerLocators, fromNum); }
  // The boss game has its own list of four, so the same number can mean another spot there.
  Place GetVoxlingTriggerLocator(int fromNum) const;  // of this level

  void Reset() { Moves.Animator()->SetTrigger(Data().ResetTrigger); }
  // Counts from 1 like the locators but is stricter: 0 or a number past the last puddle makes at()
  // throw.
  const PuddleAnimator& Puddle(int number) const { return _puddles.at(number - 1); }
  void ResetPuddles();

  // The view's own record of the last SetButtonEnabled, not a question put to the animator.
  bool IsButtonEnabled() const { return _isButtonEnabled; }
  void SetButtonEnabled(bool toEnable);

  // Each stays on for as long as its particles come, counted from the latest call.
  void PlaySlimeGushFX() { PlayEffect(_slimeGush, Tags::SlimeGush); }
  void PlaySlimeSplashFX() { PlayEffect(_slimeSplash, Tags::SlimeSplash); }
  void PlaySlimeDetachFX() { PlayEffect(_slimeDetach, Tags::SlimeDetach); }
  void PlayDunkSplashFX();

 private:
  using Places = std::vector<Place>;

  static Place Numbered(const Places& places, int number);
  // Throws if the part is missing, and RequireAll does so at the first path that fails.
  Place Require(const std::string& path) const;
  Places RequireAll(const Words& paths) const;
  void FindPlaces();
  void FindRobot();
  std::vector<SunMeter::Ray> ShowMeter(const std::string& meterPath, const std::string& dialName, int rayCount);
  // The tag names the pending switch-off, so one tag must not serve two effects.
  void PlayEffect(const Place& effect, const std::string& tag);
  Host::Routine DisableEffect(Place effect, Host::Duration timeToWait);

  Host::Injected<IGameWorldController> _world;
  Host::Injected<IGameRoutineService> _gameRoutineService;
  Host::Injected<IPlayerDataService> _playerDataService;
  Host::Injected<Games::Common::GameSounds> _sounds;
  // Filled once in FindPlaces, in the order of their numbers. Until then the getters give none for
  // any number.
  Places _shelfLocators, _tubeLocators, _doorLocators, _triggerLocators, _bossTriggerLocators;
  Place _slimePoolSplash, _slimeGush, _slimeDetach, _slimeSplash;
  std::vector<PuddleAnimator> _puddles;
  Host::Shared<Host::Material> _doneButtonOnMat;
  // Starts as off without touching the animator or the material, which are first set by a call to
  // SetButtonEnabled.
  bool _isButtonEnabled = false;
};

using IPinballMachineModel = PinballMachineModel;
using IPinballMachineView = PinballMachineView;

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine
