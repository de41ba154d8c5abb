#include "games/slime-machine/gameplay/BlobtimeGameplayControllerBase.h"

#include "host/pointers/Pointers.h"
#include "host/tweens/Tweens.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

static bool AreSeveralFingersDown() { return The<Pointers>().TouchCount() > 1; }

// The done button

void BlobtimeGameplayControllerBase::OnDoneButtonClicked(Sender, Click args) {
  if (AreSeveralFingersDown()) return;
  bool isOffered = !DoneButtonLocked && Machine().View()->IsButtonEnabled();
  _reporter->Tap(args->PointerData->Position, "done_button", isOffered);
  if (!isOffered) return;

  _gameRoutineService->KillAll(Tags::AutoPlay);
  Expect(InactivityState::None);
  World().SetGameplayVoxlingsToAcceptInput(false);
  _stage->StopSounds({Lines().Tapthecheckmark});
  DoneButtonLocked = true;
  Machine().View()->SetButtonEnabled(false);
  _stage->HideHelpingHand();
  _stage->PlaySound(Sfx().Greenbutton);
  Judge();
}

// The lever

void BlobtimeGameplayControllerBase::OnLeverClicked(Sender, Click args) {
  if (AreSeveralFingersDown()) return;
  _reporter->Tap(args->PointerData->Position, "knob", !LeverLocked);
  TryLever();
}

void BlobtimeGameplayControllerBase::OnLeverDragged(Sender, Drag args) {
  if (AreSeveralFingersDown()) return;
  if (args->DragType == DraggableEventArgs::EventType::End) _reporter->DragEnded(*args, "knob");
  if (args->DragType != DraggableEventArgs::EventType::Begin) return;
  _reporter->DragBegin(args->DragPosition, "knob", !LeverLocked);
  TryLever();
}

void BlobtimeGameplayControllerBase::TryLever() {
  if (std::exchange(LeverLocked, true)) return;
  _gameRoutineService->KillAll(Tags::AutoPlay);
  _stage->StopSounds({Sfx().Voxlingswoahh});
  _gameRoutineService->KillAll(Tags::StackSfx);
  _stage->HideHelpingHand();
  _stage->PlaySound(Sfx().ButtonClick);
  _stage->StopSounds({Lines().Tapheretogetstarted, Lines().Taphere});
  _stage->Run(LeverAnimation());
  Machine().Move(TubeLightsOffTrigger);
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
  _reporter->Tap(args.DragPosition, "voxling", voxling->AcceptingInput, voxling->SoundId);
  if (!voxling->AcceptingInput) return;

  if (!voxling->OnlyAllowTapping) voxling->Transform()->SetRotation(NoRotation);
  voxling->PlayWord(/*onset=*/false);
  voxling->TappedAtLeastOnce = true;
  _gameRoutineService->KillAll(Tags::AutoPlay);
  _gameInactivityService->Restart(false);
  if (!voxling->OnlyAllowTapping) _stage->StopSounds({Lines().Orshouldweslime});
}

void BlobtimeGameplayControllerBase::PickUpVoxling(const Creature& voxling, const DraggableEventArgs& args) {
  if (AreSeveralFingersDown() || !voxling->AcceptingInput) return;
  voxling->TappedAtLeastOnce = true;
  if (voxling->OnlyAllowTapping) return;

  _heldVoxling = voxling;
  _reporter->DragBegin(args.DragPosition, "voxling", /*isInteractable=*/true, voxling->SoundId);
  _gameRoutineService->KillAll(Tags::AutoPlay);
  voxling->LeaveSlot();
  voxling->SetColliderEnabled(true);
  VoxlingDragFunctions(voxling);
  _gameInactivityService->Restart(false);
  _stage->StopSounds({Lines().Orshouldweslime});
}

void BlobtimeGameplayControllerBase::CarryVoxling(const Creature& voxling, const DraggableEventArgs& args) {
  VoxlingDragFunctions(voxling);
  World().MoveVoxlingToScreenPosProjectedOnDefaultPlane(voxling, args.DragPosition);
  _stage->StopSounds({Lines().Orshouldweslime});
}

void BlobtimeGameplayControllerBase::DropVoxling(const Creature& voxling, const DraggableEventArgs& args) {
  _heldVoxling = nullptr;
  VoxlingDragFunctions(voxling);
  auto target = args.IsLost() ? voxling->PreviousTarget() : World().FindDropTargetUnder(voxling);
  auto destination = target ? Board().GetDropTargetDestinationName(target) : "home";
  _reporter->DragEnded(args, "voxling", {{"object_value", voxling->SoundId}, {"destination_object_name", destination}});
  _gameInactivityService->Restart(false);
  if (target) return voxling->HandleVoxlingDrop(target);

  if (Board().IsDropTargetAnAnswer(voxling->PreviousTarget()))
    Machine().AnswerChanged(AnswerChangeType::Remove, voxling->SoundId, /*fireEvent=*/true);
  voxling->Fall();
}

void BlobtimeGameplayControllerBase::VoxlingDragFunctions(const Creature& voxling) {
  voxling->SetIsRigidBodyEnabled(false);
  Tweens::KillAllOf(voxling->Transform());
  voxling->SetParent(Machine().View()->MyTransform);
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
