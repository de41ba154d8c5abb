#pragma once
#include "games/slime-machine/gameplay/BlobtimeInactivityService.h"
#include "games/slime-machine/world/GameWorldController.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// The child's turn: what it may do next, with the hand to show it, and what it does. It pulls the knob, taps and drags
// the creatures, and taps the check mark. All is reported, and a second finger counts for nothing.
class Touches final : public Host::Object {
 public:
  static void Describe(Host::Description<Touches>& d);

  void Setup(Host::Callback<> launch, Host::Callback<> submit);  // once the world has been built

  void OfferKnob();
  void LetChildSort(InactivityState state);
  void OfferCheckMark();
  bool IsKnobOpen() const { return _isKnobOpen; }
  bool IsAnswerOpen() const { return _isAnswerOpen; }  // the check mark works as soon as the machine offers it

  // For a routine to yield: the child has followed the hand. It can drop the creature nowhere else.
  std::function<bool()> ShowTheWay(const Creature& voxling, const Slot& slot);
  void EndGuidance();

 private:
  using Sender = Host::Ref<Host::Object>;
  using Click = Host::Shared<ClickableEventArgs>;
  using Drag = Host::Shared<DraggableEventArgs>;

  IPinballMachineController& Machine() const { return _world->PinballMachine(); }

  void OnDoneButtonClicked(Sender sender, Click args);
  void OnLeverClicked(Sender sender, Click args);
  void OnLeverDragged(Sender sender, Drag args);
  void TryLever();
  void OnVoxlingDragged(Sender sender, Drag args);
  void PressVoxling(const Creature& voxling, const DraggableEventArgs& args);
  void PickUpVoxling(const Creature& voxling, const DraggableEventArgs& args);
  void CarryVoxling(const Creature& voxling, const DraggableEventArgs& args);
  void DropVoxling(const Creature& voxling, const DraggableEventArgs& args);
  void FreeVoxling(const Creature& voxling);
  void StopAutoPlay() { _routines->KillAll(Tags::AutoPlay); }

  Host::Injected<IGameWorldController> _world;
  Host::Injected<Storyteller> _stage;
  Host::Injected<IBlobtimeInactivityService> _idle;
  Host::Injected<BlobtimeReporter> _reporter;
  Host::Injected<IGameRoutineService> _routines;

  Host::Callback<> _launch, _submit;
  bool _isKnobOpen = false, _isAnswerOpen = false;
  Creature _heldVoxling;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
