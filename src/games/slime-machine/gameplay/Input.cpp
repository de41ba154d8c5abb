#include "games/slime-machine/gameplay/BlobtimeGameplayControllerBase.h"

#include "host/pointers/Pointers.h"
#include "host/tweens/Tweens.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

static bool AreSeveralFingersDown() { return The<Pointers>().TouchCount() > 1; }

void BlobtimeGameplayControllerBase::LockAllInput() {
  LockJustGameplayInput();
  World().SetGameplayVoxlingsToAcceptInput(false);
}

void BlobtimeGameplayControllerBase::UnlockAllInput() {
  DoneButtonLocked = LeverLocked = false;
  World().SetGameplayVoxlingsToAcceptInput(true);
}

// The done button

void BlobtimeGameplayControllerBase::OnDoneButtonClicked(Sender, Click args) {
  if (AreSeveralFingersDown()) return;
  bool isOffered = !DoneButtonLocked && Machine().DoneButtonEnabled();
  Reporter->Tap(args->PointerData->Position, "done_button", isOffered);
  if (!isOffered) return;

  GameRoutineService->KillAll(Tags::AutoPlay);
  Expect(InactivityState::None);
  World().SetGameplayVoxlingsToAcceptInput(false);
  StopSounds({Lines().Tapthecheckmark});
  DoneButtonLocked = true;
  Machine().SetButtonEnabled(false);
  HideHelpingHand();
  PlaySound(Sfx().Greenbutton);
  Judge();
}

// The lever

void BlobtimeGameplayControllerBase::OnLeverClicked(Sender, Click args) {
  if (AreSeveralFingersDown()) return;
  Reporter->Tap(args->PointerData->Position, "knob", !LeverLocked);
  TryLever();
}

void BlobtimeGameplayControllerBase::OnLeverDragged(Sender, Drag args) {
  if (AreSeveralFingersDown()) return;
  if (args->DragType == DraggableEventArgs::EventType::End) Reporter->DragEnded(*args, "knob");
  if (args->DragType != DraggableEventArgs::EventType::Begin) return;
  Reporter->DragBegin(args->DragPosition, "knob", !LeverLocked);
  TryLever();
}

void BlobtimeGameplayControllerBase::TryLever() {
  if (std::exchange(LeverLocked, true)) return;
  GameRoutineService->KillAll(Tags::AutoPlay);
  StopSounds({Sfx().Voxlingswoahh});
  GameRoutineService->KillAll(Tags::StackSfx);
  HideHelpingHand();
  PlaySound(Sfx().ButtonClick);
  StopSounds({Lines().Tapheretogetstarted, Lines().Taphere});
  Run(LeverAnimation());
  Machine().SetTrigger(TubeLightsOffTrigger);
  Expect(InactivityState::None);
}

// The creatures. A drag that began too early picks its creature up when the child's turn comes.

void BlobtimeGameplayControllerBase::OnVoxlingDragged(Sender sender, Drag args) {
  using Type = DraggableEventArgs::EventType;
  auto dragged = sender.As<IVoxlingController>();
  if (!dragged) return;
  Creature voxling(dragged.Get());
  bool isMove = args->DragType == Type::Begin || args->DragType == Type::Drag;

  if (args->DragType == Type::Down) PressVoxling(voxling, *args);
  if (isMove && voxling != _heldVoxling) PickUpVoxling(voxling, *args);
  if (voxling != _heldVoxling) return;
  if (args->DragType == Type::Drag) CarryVoxling(voxling, *args);
  if (args->DragType == Type::End) DropVoxling(voxling, *args);
}

void BlobtimeGameplayControllerBase::PressVoxling(const Creature& voxling, const DraggableEventArgs& args) {
  if (AreSeveralFingersDown()) return;
  Reporter->Tap(args.DragPosition, "voxling", voxling->AcceptingInput, voxling->SoundId);
  if (!voxling->AcceptingInput) return;

  if (!voxling->OnlyAllowTapping) voxling->Transform()->SetRotation(NoRotation);
  voxling->PlayWord(/*onset=*/false);
  MakeOtherVoxlingsStopSpeaking(voxling);
  voxling->TappedAtLeastOnce = true;
  GameRoutineService->KillAll(Tags::AutoPlay);
  GameInactivityService->Restart(false);
  if (!voxling->OnlyAllowTapping) StopSounds({Lines().Orshouldweslime});
}

void BlobtimeGameplayControllerBase::PickUpVoxling(const Creature& voxling, const DraggableEventArgs& args) {
  if (AreSeveralFingersDown() || !voxling->AcceptingInput) return;
  voxling->TappedAtLeastOnce = true;
  if (voxling->OnlyAllowTapping) return;

  _heldVoxling = voxling;
  Reporter->DragBegin(args.DragPosition, "voxling", /*isInteractable=*/true, voxling->SoundId);
  GameRoutineService->KillAll(Tags::AutoPlay);
  voxling->LeaveSlot();
  voxling->SetColliderEnabled(true);
  VoxlingDragFunctions(voxling);
  GameInactivityService->Restart(false);
  StopSounds({Lines().Orshouldweslime});
}

void BlobtimeGameplayControllerBase::CarryVoxling(const Creature& voxling, const DraggableEventArgs& args) {
  VoxlingDragFunctions(voxling);
  World().MoveVoxlingToScreenPosProjectedOnDefaultPlane(voxling, args.DragPosition);
  StopSounds({Lines().Orshouldweslime});
}

void BlobtimeGameplayControllerBase::DropVoxling(const Creature& voxling, const DraggableEventArgs& args) {
  _heldVoxling = nullptr;
  VoxlingDragFunctions(voxling);
  auto target = World().FindDropTargetUnder(voxling);
  auto destination = target ? Machine().GetDropTargetDestinationName(target) : "home";
  Reporter->DragEnded(args, "voxling", {{"object_value", voxling->SoundId}, {"destination_object_name", destination}});
  GameInactivityService->Restart(false);
  if (target) return voxling->HandleVoxlingDrop(target);

  if (Machine().IsDropTargetAnAnswer(voxling->PreviousTarget()))
    Machine().AnswerChanged(AnswerChangeType::Remove, voxling->SoundId, /*fireEvent=*/true);
  voxling->Fall();
}

void BlobtimeGameplayControllerBase::VoxlingDragFunctions(const Creature& voxling) {
  voxling->SetIsRigidBodyEnabled(false);
  Tweens::KillAllOf(voxling->Transform());
  voxling->SetParent(Machine().MyTransform());
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
