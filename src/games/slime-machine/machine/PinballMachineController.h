#pragma once
#include "framework/mvc/Controller.h"
#include "games/slime-machine/gameplay/BlobtimeReporter.h"
#include "games/slime-machine/machine/PinballMachineView.h"
#include "games/slime-machine/voxlings/VoxlingDropTarget.h"
#include "legacy/game-kit/touch/Clickable.h"
#include "legacy/game-kit/touch/Draggable.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine {

enum class DropTargetNames {
  Shelf1,
  Shelf2,
  Shelf3,
  Anchor,
  Trigger1,
  Trigger2,
  Trigger3,
  Trigger4,
  Dunk,
  SlimeTrigger,
  BossTrigger1,
  BossTrigger2,
  BossTrigger3,
  BossTrigger4
};

// The board on which the child sorts the creatures: a shelf, the triggers on two flippers, and the slime seat. It knows
// who sits where, offers the done button, and lets the creatures recite.
class PinballMachineController final : public BrambletMVC::Core::Controller<PinballMachineModel, PinballMachineView> {
 public:
  using Name = PinballMachineAnimationNames;
  using ClickableEvent = Ui::Clickables::ClickableEvent;
  using DoneButtonUpdateFunctionToCall = Host::Callback<bool>;  // hears true when the button is withdrawn

  static constexpr int AnchorDropZoneNumber = 3, DunkDropZoneNumber = 7;  // in `AllDropTargets`
  static constexpr Host::Duration WordTime{1.25};                         // of a plain word in a recital

  static void Describe(Host::Description<PinballMachineController>& d);

  Host::Ref<IGameWorldController> WorldController;
  ClickableEvent DoneButtonClicked, LeverClicked;
  Ui::Draggables::DraggableEvent LeverDragged;
  // A click on an area is only reported: these are never raised.
  ClickableEvent SlimeAreaClicked, HomeAreaClicked, ChimeArea0Level1Clicked, ChimeArea0Level2Clicked, ChimeArea1Clicked;
  DoneButtonUpdateFunctionToCall DoneButtonActiveFunction;

  void OnReady() override;
  void SetupSunAndLights(const PinballMachineView::Picture& slimeTexture, Host::Color effectsColor,
                         const PinballMachineView::Picture& slimeBitsTexture);
  void Pause();
  void Resume();
  void Dispose() override;

  // Slots. The anchor's is trigger 1, and the boss has four triggers of its own.
  const Slots& AllDropTargets() const { return _allDropTargets; }
  Slots DropTargetsMinusAnchor() const { return AllBut(AnchorDropZoneNumber); }
  Slots DropTargetsMinusDunkTank() const { return AllBut(DunkDropZoneNumber); }
  Slots AnchorDropTargets() const { return {_allDropTargets[AnchorDropZoneNumber]}; }
  Slot GetDropTargetByName(DropTargetNames name) const;
  Slot GetDropTargetByTriggerNumber(int number) const;  // any other number is the last
  Slot GetDropTargetByShelfNumber(int number) const;    // likewise
  Slot Seat() const { return _allDropTargets[DunkDropZoneNumber]; }
  Slots Triggers(int first = 1, int last = TriggerCount) const;
  Slots Shelves() const { return {_allDropTargets.begin(), _allDropTargets.begin() + ShelfCount}; }

  bool IsDropTargetAMainFlipperTarget(const Slot& target) const { return std::ranges::count(Triggers(), target); }
  bool IsDropTargetAShelfTarget(const Slot& target) const { return std::ranges::count(Shelves(), target); }
  bool IsDropTargetASlimeTarget(const Slot& target) const { return target == Seat(); }
  bool IsDropTargetAnAnswer(const Slot& target) const {
    return IsDropTargetAMainFlipperTarget(target) || IsDropTargetASlimeTarget(target);
  }
  std::string GetDropTargetDestinationName(const Slot& target) const;  // in reports

  // These two put the creature into the slot that they find.
  Slot FindEmptyShelf(Creature voxling, bool ignoreAnswerChange, const Slot& ignoreThisTarget = nullptr);
  Slot LevelTwoFindEmptyTrigger(Creature voxling, const Slot& ignoreThisTarget);
  bool IsThereATriggerSlotAvailable(const Slot& ignoreThisTarget) const;
  void ReleaseDropZones();
  void SetVoxlingDropTargetColliders();  // all to the small one

  // The answer.
  Words GetCurrentFlipperConfiguration() const;  // in level one up to the first gap
  Words GetCurrentFlipperConfigurationBoss1() const;
  Words GetCurrentFlipperConfigurationBoss2() const;
  Words GetShelfConfiguration() const;
  bool TargetVoxlingInRhymeZone() const;
  bool TargetVoxlingInSlimeZone() const;
  bool LevelTwoAreRhymingVoxlingsOnAnswerFlippers() const;
  bool BossAreRhymingVoxlingsOnAnswerFlippers() const;
  bool LevelTwoAndBossIsNonRhymeVoxlingOnDunkFlipper() const;
  bool Level2IsOnlySlimeSeatMissing() const;
  bool BossIsOnlySlimeSeatMissing() const;
  Creature FindNonRhymeVoxling() const;  // on the left flipper or the seat
  void AnswerChanged(AnswerChangeType eventType, const std::string& voxlingText, bool fireEvent, int targetSlot = -1,
                     bool toSlime = false);

  bool DoneButtonEnabled() const { return View()->IsButtonEnabled(); }
  void SetButtonEnabled(bool toEnable) { View()->SetButtonEnabled(toEnable); }
  void UpdateDoneButton();  // by the places that are filled; a tutorial sets it itself

  // Recitals. With the onset each creature draws its word out.
  static Host::Duration SayInRecital(const Creature& voxling, bool onset);  // gives the time until the next
  Host::Routine VoxlingsOnTriggerReciteWords(bool onset) { return Recite(Triggers(), onset); }
  Host::Routine VoxlingOnDunkReciteWord(bool onset) { return Recite({Seat()}, onset); }
  Host::Routine VoxlingsOnShelfReciteWords(bool onset) { return Recite(Shelves(), onset); }
  Host::Routine ChainedVoxlingsReciteWords(bool onset);
  void TryVoxlingRecital(Slot placedOn);  // after a drop on a flipper; any drop ends the one before
  IPromise<> TapVoxlingOnDropTarget(const Slot& dropTarget, bool onset);
  Host::Routine MakeVoxlingsAttract(Slots slots, Host::Duration delay);
  Host::Routine MakeFlipperVoxlingsAttract(Host::Duration delay) { return MakeVoxlingsAttract(Triggers(), delay); }

  // Its animators.
  void Reset() { View()->Reset(); }
  void SetTrigger(Name name) { View()->Moves.SetTrigger(name); }
  void SetFloat(Name name, float value) { View()->Moves.SetFloat(name, value); }
  void SetBool(Name name, bool isOn) { View()->Moves.SetBool(name, isOn); }
  void SetInt(Name name, int value) { View()->Moves.SetInt(name, value); }
  void SetSlimeTrigger(SlimeAnimationNames name) { View()->Slime.SetTrigger(name); }
  void SetPuddleTrigger(PuddleAnimationNames name, int puddleNumber) { View()->Puddle(puddleNumber).SetTrigger(name); }
  void ResetPuddles() { View()->ResetPuddles(); }
  std::string GetPinballMachineAnimString(Name name) const { return View()->Moves.TextOf(name); }
  std::string GetSlimeAnimString(SlimeAnimationNames name) const { return View()->Slime.TextOf(name); }
  std::string GetPuddleAnimString(PuddleAnimationNames name) const { return View()->Puddle(1).TextOf(name); }
  bool IsCurrentTag(Name tag, const std::string& layerName) const;
  bool IsCurrentTag(SlimeAnimationNames tag, const std::string& layerName) const;
  std::function<bool()> Until(Name tag, Name layer) const;
  std::function<bool()> Until(SlimeAnimationNames tag) const;

  // Its lights and effects.
  void TurnAttractOn(LightAttracts light, const Attraction& how) { View()->Lights->TurnAttractOn(light, how); }
  void TurnAttractOff(LightAttracts light) { View()->Lights->TurnAttractOff(light); }
  void TurnAllAttractsOff() { View()->Lights->TurnAllAttractsOff(); }
  void PlayDunkSplashFX() { View()->PlayDunkSplashFX(); }
  void PlaySlimeGushFX() { View()->PlaySlimeGushFX(); }
  void PlaySlimeDetachFX() { View()->PlaySlimeDetachFX(); }
  void PlaySlimeSplashFX() { View()->PlaySlimeSplashFX(); }

  int GetTotalSunrays() const { return View()->Meter->TotalSunrays(); }
  bool SunRaysAtMax() const { return View()->SunRaysAtMax(); }
  void LightExtraBright(int index, bool on) { View()->Meter->LightExtraBright(index, on); }
  void JustAddSunRay() { View()->Meter->JustAddSunRay(); }
  Host::Routine AddSunRay() { return View()->Meter->AddSunRay(); }
  Host::Routine AddSunRayBoss() { return View()->Meter->AddSunRayBoss(); }
  Host::Routine StartIntroLightShow() { return View()->Meter->StartIntroLightShow(); }
  void RunTutorialLightShow() { _gameRoutineService->Run(View()->Meter->TutorialLightShow()); }
  void RunOutroLightShow() { _gameRoutineService->Run(View()->Meter->OutroLightShow()); }
  void StartOutroFailedLightShow() {
    _gameRoutineService->Run(View()->Meter->StartOutroFailedLightShow(), Tags::OutroFailedLightShow);
  }

  // Its places.
  Place MyTransform() const { return View()->MyTransform; }
  Place LeverTransform() const { return View()->LeverTransform; }
  Place DoneButtonTransform() const { return View()->DoneButtonTransform; }
  Place DoneButtonLocator() const { return View()->DoneButtonLocator; }
  Place GetSunLocator() const { return View()->SunLocator; }
  Place GetLeftFlipperTransform() const { return View()->LeftFlipperLocator; }
  Place GetRightFlipperTransform() const { return View()->RightFlipperLocator; }
  Place GetSlimeFlipperTransform() const { return View()->SlimeSeatLocator; }
  Place GetVoxlingDunkShelfLocator() const { return View()->VoxlingDunkShelfLocator; }
  Place GetVoxlingShelfLocator(int fromNum) const { return View()->GetVoxlingShelfLocator(fromNum); }
  Place GetVoxlingTriggerLocator(int fromNum) const { return View()->GetVoxlingTriggerLocator(fromNum); }
  Place GetVoxlingTubeLocator(int fromNum) const { return View()->GetVoxlingTubeLocator(fromNum); }
  Place GetVoxlingDoorLocator(int fromNum) const { return View()->GetVoxlingDoorLocator(fromNum); }

  // The robot, and the set in which it is slimed.
  Place RobotRoot() const { return View()->RobotRoot; }
  Place RobotLocator() const { return View()->RobotLocator; }
  Place RobotLocatorIntro() const { return View()->RobotLocatorIntro; }
  Place IntroOutro() const { return View()->IntroOutro; }
  Host::Ref<Host::Animator> RobotAnimator() const { return View()->RobotAnimator; }
  Host::Ref<Host::Animator> OutroSlime() const { return View()->OutroSlime; }
  const Creatures& OutroVoxlings() const { return View()->OutroVoxlings; }
  void SetOutroVoxlings(const Creatures& voxlings);
  void TurnOutroSlimeOn() { _robotSlimeSplash->SetActive(true); }
  void TurnOutroPuddlesOn() { _robotPuddles->SetActive(true); }
  void SetOutroShadowEnabled(bool toEnabled) { _robotShadow->SetActive(toEnabled); }

  std::vector<Place> OutroEffects;                              // two for each creature of the outro,
  std::vector<Host::Ref<Host::Animator>> OutroPuddleAnimators;  // and one

 private:
  using Click = Host::Shared<ClickableEventArgs>;

  void SetupControls();
  void SetupSlots();
  void SetupRobot();
  void OnDoneButtonClicked(Host::Ref<Host::Object>, Click args) { DoneButtonClicked.Raise(this, args); }
  void OnLeverClicked(Host::Ref<Host::Object>, Click args) { LeverClicked.Raise(this, args); }
  void OnLeverDragged(Host::Ref<Host::Object>, Host::Shared<DraggableEventArgs> args) {
    LeverDragged.Raise(this, args);
  }

  BlobtimeGameplayControllerBase& Level() const;
  Slots AllBut(int number) const;
  bool IsAnswerComplete() const;
  std::string DropZoneOf(AnswerChangeType eventType, int targetSlot, bool toSlime) const;
  Host::Routine Recite(Slots slots, bool onset);
  Host::Routine AutoPlay(Slot placedOn);

  Host::Injected<IClickableFactory> _clickableFactory;
  Host::Injected<IDraggableFactory> _draggableFactory;
  Host::Injected<IAnimatedTextureFactory> _animatedTextureFactory;
  Host::Injected<IPlayerDataService> _playerDataService;
  Host::Injected<IGameRoutineService> _gameRoutineService;
  Host::Injected<BlobtimeReporter> _reporter;

  Slots _allDropTargets;
  std::vector<Host::Shared<IClickableController>> _areas;
  std::vector<Host::Ref<Host::Animator>> _animatorsToResume;
  Place _robotPuddles, _robotShadow, _robotSlimeSplash;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine
