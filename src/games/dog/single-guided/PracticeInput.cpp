/*
 * Turns the drag events of bones and creatures into moves of the game. One handler for bones and
 * one for creatures sort the events by type and pass them on to the press, drop and tap methods. A
 * fed bone ends the round's introduction, and a placed creature opens the submit button once the
 * answer is complete; whatever misses is sent back and the child gets another turn. The phase says
 * what the child is expected to do, and _guidedDrag whether the hand goes along.
 */
#include "games/dog/single-guided/PracticeGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided {

// Bones

void PracticeGameplayController::OnBoneDragged(Sender sender, Drag args) {
  using Type = DraggableEventArgs::EventType;
  Bone bone = sender.As<IBoneController>();
  if (!bone) return;
  // Stored on each event, because after too many misses the hand sets out from the bone stored
  // here; the milder branch of OnBoneReturnedToPile picks a new one first.
  _roundIntroRandomBone = bone;

  if (args->DragType == Type::Down) OnBonePressed(bone);
  if (args->DragType == Type::Begin) {
    PickUp(bone, args->DragPosition);
    // The child is already doing what these two lines ask for.
    _narrator->Hush({Keys().InstructionVoKeys.FeedBonePrompt1, Keys().InstructionVoKeys.FeedBonePrompt2});
  }
  if (args->DragType == Type::Drag) Carry(bone, args->DragPosition);
  if (args->DragType == Type::End) OnBoneDropped(bone, args->IsLost());
  if (args->DragType == Type::Up && !_isDragEvent) OnBoneTapped(bone, *args);
}

// A press while the hand is showing makes the drag a guided one, and the hand starts anew from the
// pressed bone. Visibility is read before the movement is cancelled, so that the cancel cannot
// affect the answer. A press without the hand leaves an earlier true in place until a bone is fed.
void PracticeGameplayController::OnBonePressed(const Bone& bone) {
  if (Hand().IsVisible()) _guidedDrag = true;
  World().CancelHelpingHandMovement();
  HoldOnly(bone);
  if (_guidedDrag) World().HelpMoveBoneToMouth(bone, /*alsoMoveBone=*/false);
}

void PracticeGameplayController::OnBoneDropped(const Bone& bone, bool isLost) {
  // Replaces a FeedReady state, so that a lost drag takes the branch below that throws the bone
  // back.
  if (isLost) bone->SetState(BoneState::Held);  // and fed to nobody
  ReportDrop(bone);
  if (bone->State() == BoneState::FeedReady) {
    _guidedDrag = false;
    _phase = GameplayPhase::None;
    Feed(bone);
    _roundIntroSequenceCompleted->RequestCancel();
    _narrator->Hush({_currentRoundFeedDogVoKey});
  } else {
    // The count and the prompts wait until the bone is back, while the phase is opened at once.
    ThrowBack(bone)->Chain(this, &Self::OnBoneReturnedToPile, isLost);
    Await(GameplayPhase::DragBone);
  }
  World().Bones().SetAllKinematic(false);
}

void PracticeGameplayController::OnBoneTapped(const Bone& bone, const DraggableEventArgs& release) {
  ReportTap(bone, release);
  // A tap brings no drop, so draggables and physics are set back here. Outside the DragBone phase
  // that is left out, so that a tap after the feeding cannot open the pile again.
  if (_phase != GameplayPhase::DragBone) return;
  World().Bones().SetAllDraggablesEnabled(true);
  World().Bones().SetAllKinematic(false);
}

IPromise<> PracticeGameplayController::OnBoneReturnedToPile(bool isLost) {
  auto& lines = Keys().InstructionVoKeys;
  // A lost drag is not counted as a miss, but the prompts below still follow it.
  if (!isLost) ScoreService->AddWrongBoneFeed();
  if (!ScoreService->AreTooManyWrongBoneFeeds()) {
    World().Bones().SetAllDraggablesEnabled(true);
    // The bone is picked in a step and not beforehand, so it is the top idle one at the time when
    // the line has ended.
    return Script({
        Line(_currentRoundFeedDogVoKey),
        {this, [this] { _roundIntroRandomBone = World().Bones().GetTopIdleBone(); }},
        {this, &Self::PlayIntroHelpingHandSequence},
    });
  }

  // Unlike after the first misses, the bones stay locked until both prompts have been said.
  World().Bones().SetAllDraggablesEnabled(false);
  _narrator->Stop(_currentRoundFeedDogVoKey);
  return Script({
      Line(lines.FeedBonePrompt1),
      Line(lines.FeedBonePrompt2),
      {this, [this] { World().Bones().SetAllDraggablesEnabled(true); }},
      {this, &Self::PlayIntroHelpingHandSequence},
  });
}

void PracticeGameplayController::PlayIntroHelpingHandSequence() {
  World().HelpMoveBoneToMouth(_roundIntroRandomBone, /*alsoMoveBone=*/false);
}

// Creatures

void PracticeGameplayController::OnVoxlingDragged(Sender sender, Drag args) {
  using Type = DraggableEventArgs::EventType;
  Creature voxling = sender.As<IVoxlingController>();
  if (!voxling) return;

  if (args->DragType == Type::Down) OnVoxlingPressed(voxling);
  if (args->DragType == Type::Begin) _narrator->PlaySound(Settings->SFXKeys.Pickup);
  if (args->DragType == Type::Up && !_isDragEvent && voxling->IsDraggableEnabled()) {
    ReportTap(voxling, *args);
    if (_tutorialStrategy->IsHelpingOnWA() && !_tutorialVoxlingClickPromise) ShowTheWay(voxling, Target());
  }
  // Presses and taps are handled above this check, so a creature still answers a touch while drags
  // are forbidden.
  if (!_tutorialStrategy->AreVoxlingDragsAllowed) return;

  if (args->DragType == Type::Begin) PickUp(voxling);
  if (!_isDragEvent) return;  // a drag that began while none was allowed
  if (args->DragType == Type::Drag) World().MoveVoxlingToScreenPosProjectedOnDefaultPlane(voxling, args->DragPosition);
  if (args->DragType == Type::End) OnVoxlingDropped(voxling, *args);
}

// The tutorial's tour goes on last, so that the hand which it puts on the next creature stays there.
void PracticeGameplayController::OnVoxlingPressed(const Creature& voxling) {
  if (_tutorialVoxlingClickPromise) {
    _heardOnTour.insert(voxling.Get());
    // Another creature than these two counts as heard, but the promise stays open and the hand
    // stays at its stop. Says only makes a step; the second pair of parentheses runs it.
    if (voxling != _tourStop && voxling != TargetVoxling())
      return void(Says(voxling, VoxlingExpression::PhonemeJump)());
    _tutorialStrategy->SetVoxlingStatesAfterClick();
  }
  // The touch cuts off the line after which it would have been the child's turn.
  _narrator->Hush({Keys().InstructionVoKeys.DragToBox});
  if (_phase == GameplayPhase::None) ValidityStrategy->AreVoxlingsReadyForSubmission() ? AwaitSubmit() : AwaitDrag();
  Greet(voxling, [this, voxling] {
    if (_guidedDrag) PlayVoxlingHelpingHandSequence(voxling, Target());
    // The member is emptied before the promise is resolved, since resolving it can start the next
    // stop, which stores a new promise in the same place.
    if (auto tour = std::exchange(_tutorialVoxlingClickPromise, nullptr)) tour->Resolve();
  });
}

void PracticeGameplayController::OnVoxlingDropped(const Creature& voxling, const DraggableEventArgs& drop) {
  auto anyBox = _reporter->AnyBox;
  if (!_tutorialStrategy->IsHelpingOnWA()) LetDragThoseAtRest();
  auto box = BoxUnder(voxling, drop);
  if (box && TryDrop(voxling, *box, anyBox, Change::Add)) {
    OnVoxlingPlaced(voxling);
  } else {
    // Reached in two ways: there was no box under the creature, or the box refused it. The first
    // is reported as a way home, the second with the box value.
    SendHome(voxling, box ? anyBox : _reporter->Home, anyBox, [this, walker = Ref(&*voxling)] {
      Await(ValidityStrategy->AreVoxlingsReadyForSubmission() ? _phase : GameplayPhase::DragVoxling);
      if (_tutorialStrategy->IsHelpingOnWA()) ShowTheWay(&*walker, Target());
    });
  }
  EndDrag();
}

void PracticeGameplayController::OnVoxlingPlaced(const Creature& voxling) {
  // A quick child is ahead of the question, whose last step must not hand it the turn again.
  _narrator->Hush({Keys().InstructionVoKeys.DragToBox});
  World().Goals().PlayVfx({Target()}, GoalBoxVfxType::Burst);
  if (!ValidityStrategy->AreVoxlingsReadyForSubmission()) return;

  bool isHelping = _tutorialStrategy->IsHelpingOnWA();
  World().SetSubmitButtonEnabled(true);
  // With None, a touch that comes before the prompt has run its course lets OnVoxlingPressed open
  // the submit phase itself.
  _phase = GameplayPhase::None;
  _submitPrompt = _tutorialStrategy->OnSubmitButtonNotClickedInactivity(isHelping)->Then(this, &Self::AwaitSubmit);
  // After help from the hand the right creature stays in its box until the answer is submitted.
  if (isHelping) voxling->SetIsDraggableEnabled(false);
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided
