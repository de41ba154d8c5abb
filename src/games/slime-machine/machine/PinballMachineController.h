#pragma once
#include "games/slime-machine/data/ScoreService.h"
#include "games/slime-machine/gameplay/BlobtimeReporter.h"
#include "games/slime-machine/gameplay/Storyteller.h"
#include "games/slime-machine/machine/PinballMachineView.h"
#include "games/slime-machine/machine/SlotBoard.h"
#include "legacy/framework/mvc/Controller.h"
#include "legacy/game-kit/touch/Clickable.h"
#include "legacy/game-kit/touch/Draggable.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine {

// The machine on which the child sorts the creatures. It offers the done button, lets the creatures recite, and plays
// the scenes in which they ride through it.
class PinballMachineController final : public BrambletMVC::Core::Controller<PinballMachineModel, PinballMachineView> {
 public:
  using Name = PinballMachineAnimationNames;
  using ClickableEvent = Ui::Clickables::ClickableEvent;
  using DoneButtonUpdateFunctionToCall = Host::Callback<bool>;  // hears true when the button is withdrawn

  static constexpr Host::Duration WordTime{1.25};  // of a plain word in a recital

  struct DunkOptions {
    bool Gasps = true;
    bool RaisesSeat = true;  // at the splash
    Host::Callback<> OnExiting;
  };

  static void Describe(Host::Description<PinballMachineController>& d);

  ClickableEvent DoneButtonClicked, LeverClicked;
  Ui::Draggables::DraggableEvent LeverDragged;
  // A click on an area is only reported: these are never raised.
  ClickableEvent SlimeAreaClicked, HomeAreaClicked, ChimeArea0Level1Clicked, ChimeArea0Level2Clicked, ChimeArea1Clicked;
  DoneButtonUpdateFunctionToCall DoneButtonActiveFunction;

  void OnReady() override;
  void Pause();
  void Resume();
  void Dispose() override;

  // Its parts. All others are the view's.
  const SlotBoard& Board() const { return _board; }
  AttractLights& Lights() const { return *View()->Lights; }
  SunMeter& Meter() const { return *View()->Meter; }
  const MachineAnimator& Moves() const { return View()->Moves; }

  void AnswerChanged(AnswerChangeType eventType, const std::string& voxlingText, bool fireEvent, int targetSlot = -1,
                     bool toSlime = false);
  void UpdateDoneButton();  // by the places that are filled; a tutorial sets it itself

  // Recitals. With the onset each creature draws its word out.
  static Host::Duration SayInRecital(const Creature& voxling, bool onset);  // gives the time until the next
  Host::Routine VoxlingsOnTriggerReciteWords(bool onset) { return Recite(_board.Triggers(), onset); }
  Host::Routine VoxlingOnDunkReciteWord(bool onset) { return Recite({_board.Seat()}, onset); }
  Host::Routine VoxlingsOnShelfReciteWords(bool onset) { return Recite(_board.Shelves(), onset); }
  Host::Routine ChainedVoxlingsReciteWords(bool onset);
  void TryVoxlingRecital(Slot placedOn);  // after a drop on a flipper; any drop ends the one before
  IPromise<> TapVoxlingOnDropTarget(const Slot& dropTarget, bool onset);
  Host::Routine MakeVoxlingsAttract(Slots slots, Host::Duration delay);
  Host::Routine MakeFlipperVoxlingsAttract(Host::Duration delay) {
    return MakeVoxlingsAttract(_board.Triggers(), delay);
  }

  // Scenes.
  void Move(Name trigger, const std::string& sound = "");
  Host::Routine OpenDoor();
  void SendToTube(const Creatures& voxlings);
  Host::Routine Launch();  // all from the tube to their homes
  void LaunchChain();      // to the chime, all of it in the same one of two ways
  void LaunchToChime(const Creature& voxling, bool changesSidesBack = false);
  Host::Routine AwaitChime(Creature voxling, Name sunHit, bool lightsTwoRays = false);
  Host::Routine DunkInSlime(Creature voxling, DunkOptions options);
  Host::Routine FlyOff(Creature voxling, std::string cry);

 private:
  using Click = Host::Shared<ClickableEventArgs>;

  void SetupControls();
  void SetupSlots();
  void OnDoneButtonClicked(Host::Ref<Host::Object>, Click args) { DoneButtonClicked.Raise(this, args); }
  void OnLeverClicked(Host::Ref<Host::Object>, Click args) { LeverClicked.Raise(this, args); }
  void OnLeverDragged(Host::Ref<Host::Object>, Host::Shared<DraggableEventArgs> args) {
    LeverDragged.Raise(this, args);
  }

  bool IsAnswerComplete() const;
  Host::Routine Recite(Slots slots, bool onset);
  Host::Routine AutoPlay(Slot placedOn);

  Host::Routine CloseDoor(Host::Duration delay);
  Host::Routine WaitForVoxlingToLand(Creature voxling, bool isFirst);
  Host::Routine PlaySlimeEffects();
  Host::Routine WaitForVoxlingToFinishChiming(Creature voxling, bool changesSidesBack);

  Host::Injected<IGameWorldController> _world;
  Host::Injected<IClickableFactory> _clickableFactory;
  Host::Injected<IDraggableFactory> _draggableFactory;
  Host::Injected<IAnimatedTextureFactory> _animatedTextureFactory;
  Host::Injected<IPlayerDataService> _playerDataService;
  Host::Injected<IScoreService> _score;
  Host::Injected<IGameRoutineService> _gameRoutineService;
  Host::Injected<BlobtimeReporter> _reporter;
  Host::Injected<Storyteller> _stage;
  Host::Injected<RoundVoxlings> _voxlings;

  SlotBoard _board;
  std::vector<Host::Shared<IClickableController>> _areas;
  std::vector<Host::Ref<Host::Animator>> _animatorsToResume;
  Creatures _voxlingsInTube;
  int _voxlingsThatLanded = 0;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine
