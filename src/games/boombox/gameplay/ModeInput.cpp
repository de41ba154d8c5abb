#include "games/boombox/gameplay/ModeController.h"

#include "host/pointers/Pointers.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

static bool IsManyFingers() { return The<Pointers>().TouchCount() > 1; }
static Vector2 FingerPosition() { return The<Pointers>().Position(); }
static const LearningEvents::AnyValue EmptyValue{std::string()};

// The creatures. A drag that began too early picks its creature up when the child's turn comes.

void ModeController::OnVoxlingDragged(Sender sender, Drag args) {
  using Type = DraggableEventArgs::EventType;
  Creature voxling = dynamic_cast<IVoxlingController*>(sender.Get());
  if (!voxling) return;
  bool isMove = args->DragType == Type::Begin || args->DragType == Type::Drag;

  if (args->DragType == Type::Down) Touch(voxling, *args);
  if (isMove && voxling != _heldVoxling) PickUp(voxling, *args);
  if (voxling != _heldVoxling) return;
  if (args->DragType == Type::Drag) Carry(voxling);
  if (args->DragType == Type::End) Drop(voxling, *args);
}

void ModeController::Touch(const Creature& voxling, const DraggableEventArgs& args) {
  if (IsManyFingers()) return;
  _reporter->Tap(args.DragPosition, voxling->ObjectName, voxling->AcceptingInput,
                 LearningEvents::AnyValue(WithSlashes(voxling->Phoneme)));
  if (!voxling->AcceptingInput) return;
  voxling->Transform()->SetRotation(NoRotation);
  Machine().PlayVoxlingPhoneme(voxling);
  _prompts->RestartInactivitySequence();
}

void ModeController::PickUp(const Creature& voxling, const DraggableEventArgs& args) {
  if (IsManyFingers() || !voxling->AcceptingInput) return;
  _heldVoxling = voxling;
  _reporter->DragBegan(args, voxling->ObjectName, voxling->AcceptingInput, WithSlashes(voxling->Phoneme));
  _originSlot = voxling->SlotOccupied();
  VoxlingDragFunctions(voxling);
}

void ModeController::Carry(const Creature& voxling) {
  VoxlingDragFunctions(voxling);
  World().MoveVoxlingToScreenPosProjectedOnDefaultPlane(voxling, FingerPosition());
}

void ModeController::Drop(const Creature& voxling, const DraggableEventArgs& args) {
  _heldVoxling = nullptr;
  VoxlingDragFunctions(voxling);
  _prompts->RestartInactivitySequence();
  int slot = args.IsLost() ? Machine().ReturnToBox(voxling, _originSlot) : Machine().FindClosestSlot(voxling);
  _reporter->DragEnded(args, voxling->ObjectName, slot);

  voxling->SetColliderEnabled(true);
  if (slot == NoSlot) {
    voxling->SetIsRigidBodyEnabled(true);
    _gameRoutineService->Run(voxling->JumpToShelf(), "MBRVoxlingJump");
  }
  _reporter->AnswerChanged(_originSlot, slot, WithSlashes(voxling->Phoneme), Slots().Answer());
  OnVoxlingDropped();
}

// Frees it from the machine.
void ModeController::VoxlingDragFunctions(const Creature& voxling) {
  voxling->SetIsRigidBodyEnabled(false);
  voxling->SetColliderEnabled(false);
  Machine().ReleaseSlot(voxling);
  Tweens::KillAllOf(voxling->Transform());
  voxling->SetParent(World().SceneTransform());
  voxling->SetAsCubbyVoxling(false);
  if (voxling->HomeSlot == CubbySlot) Machine().OpenHatch(false);
}

// The crank

void ModeController::OnLeverClicked(Sender, Click) {
  if (IsManyFingers()) return;
  _reporter->Tap(FingerPosition(), "crank", !LeverLocked, EmptyValue);
  TryLever();
}

void ModeController::OnLeverDragged(Sender, Drag args) {
  using Type = DraggableEventArgs::EventType;
  if (args->DragType == Type::End) _reporter->DragEnded(*args, "crank");
  if (args->DragType != Type::Begin || IsManyFingers()) return;
  _reporter->DragBegan(*args, "crank", !LeverLocked, "");
  TryLever();
}

void ModeController::TryLever() {
  if (LeverLocked) return _prompts->RestartInactivitySequence(0s);
  LeverLocked = true;
  Machine().PullLever();
  _stage->Run(CommonIntro());
  _stage->StopSounds({Lines().ToGetStartedPullTheCrank, Lines().KeepGoing});
  _prompts->KillInactivitySequence();
  Hand().Hide();
}

// The rest of the machine

void ModeController::OnSubmitButtonClicked(Sender, Click) {
  if (IsManyFingers()) return;
  _reporter->Tap(FingerPosition(), "done_button", Machine().DoneButtonEnabled());
  if (DoneButtonLocked || !Machine().DoneButtonEnabled()) return _prompts->RestartInactivitySequence(0s);
  Submit();
}

void ModeController::SubmitButtonSequenceExecutor(bool kill) {
  if (!kill) return StartPrompt(&ModeController::SubmitButtonSequence, 3s, "SubmitButtonSequence");
  KillSubmitButtonSequence();
  _prompts->StartPreviousInactivitySequence();
}

void ModeController::OnWordCardClicked(Sender, Click) {
  if (IsManyFingers()) return;
  _reporter->Tap(FingerPosition(), "word_card", !Card().CardLocked(), EmptyValue);
  if (Card().CardLocked()) return;
  Card().Wiggle();
  _prompts->RestartInactivitySequence();
  _stage->PlaySound(Settings->CardVoKeys.CardVoFormat + Card().CurrentWord());
}

void ModeController::ReportIdleTap(const std::string& objectName) {
  if (!IsManyFingers()) _reporter->Tap(FingerPosition(), objectName, /*isInteractable=*/false);
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
