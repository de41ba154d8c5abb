#pragma once
#include "games/boombox/data/PlayerDataService.h"
#include "games/boombox/machine/BoomboxDome.h"
#include "games/boombox/machine/BoomboxView.h"
#include "games/common/sound/GameSounds.h"
#include "legacy/framework/mvc/Controller.h"
#include "legacy/game-kit/touch/Clickable.h"
#include "legacy/game-kit/touch/Draggable.h"
#include "legacy/sdk/analytics/LearningAnalyticsService.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox {

using DoneButtonUpdateFunctionToCall = Host::Callback<bool>;  // hears true when the button goes off

// How a creature gets into its slot. The slot is its own from the start.
enum class Seating {
  Instant,
  Settle,     // from a finger: down first, then across, then back into the machine
  Slide,      // straight
  Jump,       // out of the machine and in again
  DoNotMove,  // it gets there by itself
};

// The machine: who sits in which slot, when the done button is on, its sounds, and its dome. It judges no answer.
// `BoomboxSlots.cpp` has the first two.
class BoomboxController final : public BrambletMVC::Core::Controller<BoomboxModel, BoomboxView> {
 public:
  using Place = Host::Ref<Host::SceneObject>;
  using ClickableEvent = Ui::Clickables::ClickableEvent;

  static void Describe(Host::Description<BoomboxController>& d);

  Host::Ref<IGameWorldController> WorldController;
  ClickableEvent ButtonClicked, LeverClicked, ShelfClicked, CubbyClicked, Slot1Clicked, Slot2Clicked, Slot3Clicked;
  Ui::Draggables::DraggableEvent LeverDragged;
  DoneButtonUpdateFunctionToCall DoneButtonActiveFunction;

  void OnReady() override;
  void SetTransform(Place transform) { _myTransform = std::move(transform); }
  const Place& MyTransform() const { return _myTransform; }
  void Pause();
  void Resume();

  // Slots

  void SetupVoxlingSlots();
  const std::array<Place, SlotCount>& VoxlingSlots() const { return _voxlingSlots; }
  bool SlotOccupied(int slot) const { return bool(GetVoxlingInSlot(slot)); }
  Creature GetVoxlingInSlot(int slot) const { return _voxlingInSlot.at(slot); }  // may be none
  Creature GetCubbyVoxling() const { return GetVoxlingInSlot(CubbySlot); }
  Creature FindVoxlingOnShelf() const;
  Creature GetVoxlingByPhoneme(const std::string& phoneme) const;
  Creatures InBoxes() const { return Seated(0, BoxCount); }
  Creatures OnShelf() const { return Seated(FirstShelfSlot, CubbySlot); }
  Creatures AllSeated() const { return Seated(0, SlotCount); }
  Creatures GetAllVoxlingsShuffle() const;
  std::string GetVoxlingCombinedString() const;
  std::vector<std::optional<std::string>> GetAllVoxlingStrings(bool includeCubbyVoxling) const;

  // Without "NoUpdate" these refresh the done button; in a tutorial only a release does.
  void SetSlotTaken(const Creature& voxling, int slot, Seating seating, bool noUpdate = false);
  void SetSlotTakenNoUpdate(const Creature& voxling, int slot, Seating seating);
  void ReleaseSlot(const Creature& voxling);
  void ReleaseSlotNoUpdate(const Creature& voxling);
  void FreeUpSlotsAndVoxlings() { _voxlingInSlot = {}; }

  int FindClosestSlot(const Creature& voxling);               // seats it there; `NoSlot` if no free one is near
  int ReturnToBox(const Creature& voxling, int slot);         // the same for its old slot, if that is a free box
  Place GetEmptyShelfSlotTransform(const Creature& voxling);  // reserves it; none if the shelf is full

  // Of a round's creatures the fourth is the spare, which never returns to the cubby while it is played.
  void SetupDefaultVoxlings(const Creatures& voxlings, bool instantMovement, bool dontUpdateDoneButton);
  Host::Routine ResetVoxlingsBackToHome(Creatures voxlings, bool noUpdate);
  void ResetVoxlingPositions(bool alsoResetTrigger, bool parent);

  bool DoneButtonEnabled() const { return _doneButtonEnabled; }
  void SetButtonEnabled(bool toEnable, bool alsoUpdateButtonView = true);

  // The show, as far as it has sounds. Doors and lights are the view's.

  void PlayVoxlingPhoneme(int slot, bool elongated = false);
  void PlayVoxlingPhoneme(const Creature& voxling);
  Host::Duration Playspeakers(bool on, bool isCorrect);  // gives the length of what they play
  void PullLever();
  void OpenHatch(bool toOpen);  // the spare steps out half a second later

  // The dome, and the creatures that bring the boombox in

  void SetupDomeVoxlings();
  int CurrentCubbyIndex() const { return _dome.CurrentSet(); }
  Creatures GrabNewDomeVoxlings() const { return _dome.Set(CurrentCubbyIndex()); }
  void SetDomeVoxlingsToSleep();  // and dims it
  void SetDomeVoxlingsToIdle();
  void SetVoxlingSleep(const Creature& voxling, bool toSleep);

  void SetupIntroVoxlings();
  void StartIntroVoxlings();
  Host::Routine DisableIntroVoxlings();

 private:
  void Relay(Place part, ClickableEvent BoomboxController::* event);
  void OnLeverDragged(Host::Ref<Host::Object>, Host::Shared<DraggableEventArgs> args) {
    LeverDragged.Raise(this, args);
  }
  void Sound(VoxlingController& voxling, const std::string& key);
  Host::Routine MoveCubbyVoxlingForward();

  Creatures Seated(int firstSlot, int endSlot) const;
  Place BoxOf(int slot) const;
  void Move(const Creature& voxling, int slot, Seating seating);
  void RefreshDoneButton();

  Host::Injected<IClickableFactory> _clickableFactory;
  Host::Injected<IDraggableFactory> _draggableFactory;
  Host::Injected<IShadowFactory> _shadowFactory;
  Host::Injected<IPlayerDataService> _playerDataService;
  Host::Injected<Games::Common::GameSounds> _sounds;
  Host::Injected<IGameAudioService> _gameAudioService;
  Host::Injected<IGameRoutineService> _gameRoutineService;
  Host::Injected<ILearningAnalyticsService> _learningAnalyticsService;

  Place _myTransform;
  std::array<Place, SlotCount> _voxlingSlots;
  std::array<Creature, SlotCount> _voxlingInSlot;
  BoomboxDome _dome;
  Creatures _introVoxlings;
  bool _doneButtonEnabled = false;
  std::string _currentKey;  // of the speakers
  std::vector<Host::Ref<Host::Animator>> _animatorsToResume;
};

using IBoomboxController = BoomboxController;

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox
