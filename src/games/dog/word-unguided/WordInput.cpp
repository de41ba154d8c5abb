/*
 * Turns touches on bones and creatures into progress through the round. A pressed bone silences
 * the idle prompt, and its release either feeds the dog or sends the bone back to the pile. A
 * pressed creature greets the child, and its drop either fills a box or sends it home. After a
 * drop the handlers choose what comes next: submitting, another drag, or guidance to the next
 * empty box.
 */
#include "games/dog/word-unguided/WordUnguidedGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::WordUnguided {

// Bones

void WordUnguidedGameplayController::OnBoneDragged(Sender sender, Drag args) {
  Bone bone = sender.As<IBoneController>();
  if (!bone) return;

  using Type = DraggableEventArgs::EventType;
  switch (args->DragType) {
    case Type::Down:
      // The wait for idleness stops with the touch; after a miss it restarts once the bone is back
      // on the pile.
      _inactivityService->CancelTimer();
      ClearInactivityVO();
      return HoldOnly(bone);
    case Type::Begin:
      return PickUp(bone, args->DragPosition);
    case Type::Drag:
      return Carry(bone, args->DragPosition);
    case Type::Up:
      return OnBoneReleased(bone, *args);
    case Type::End:
      if (_isDragEvent) ReportDrop(bone);
      return;
    case Type::Enter:
    case Type::Exit:
      return;
  }
  // The named cases all return, so only a value outside them gets here.
  throw ArgumentException(Format("{0} is no drag type", static_cast<int>(args->DragType)));
}

// The release locks the bone, which then hears no end of its drag: so that is reported here.
void WordUnguidedGameplayController::OnBoneReleased(const Bone& bone, const DraggableEventArgs& release) {
  // A lost release does not feed the dog, even with the bone in the FeedReady state.
  if (!release.IsLost() && bone->State() == BoneState::FeedReady) {
    // IdlePrompt has nothing for None, so the feeding prompt can't come up again while the dog is
    // being fed.
    _phase = GameplayPhase::None;
    Feed(bone);
  } else {
    ThrowBack(bone)->Then(this, &Self::OnBoneReturnedToPile, release.IsLost());
  }
  World().Bones().SetAllKinematic(false);
  _isDragEvent ? ReportDrop(bone) : ReportTap(bone, release);
}

void WordUnguidedGameplayController::OnBoneReturnedToPile(bool isLost) {
  // A lost touch is not held against the child: it adds no wrong feed, though the bone goes back
  // all the same.
  if (!isLost) ScoreService->AddWrongBoneFeed();
  _inactivityService->RestartTimer();
  World().Bones().SetAllDraggablesEnabled(true);
}

// Creatures

void WordUnguidedGameplayController::OnVoxlingDragged(Sender sender, Drag args) {
  using Type = DraggableEventArgs::EventType;
  Creature voxling = sender.As<IVoxlingController>();
  if (!voxling) return;

  if (args->DragType == Type::Down) OnVoxlingPressed(voxling);
  if (args->DragType == Type::Begin) {
    _narrator->PlaySound(Settings->SFXKeys.Pickup);
    ClearWAVO();
    PickUp(voxling);
  }
  if (args->DragType == Type::Drag) World().MoveVoxlingToScreenPosProjectedOnDefaultPlane(voxling, args->DragPosition);
  if (args->DragType == Type::End) OnVoxlingDropped(voxling, *args);
  // A release without a drag is a tap. In a guided turn it shows the way again, as the child has
  // yet to move the creature.
  if (args->DragType == Type::Up && !_isDragEvent && voxling->IsDraggableEnabled()) {
    ReportTap(voxling, *args);
    if (_isForcedScaffolding) Guide(voxling);
  }
}

void WordUnguidedGameplayController::OnVoxlingPressed(const Creature& voxling) {
  // The touch may stop the question before that has handed the turn over.
  if (_phase == GameplayPhase::None) _phase = GameplayPhase::DragVoxling;
  auto greeting = Greet(voxling, [this, voxling] {
    if (_guidedDrag) PlayVoxlingHelpingHandSequence(voxling, _scaffoldingGoalIndex);
  });
  // The greeting and one more second, which PlayScaffoldingForSound waits for before it speaks.
  _scaffoldingVoxlingPhonemePlayed = greeting->Chain(Wait(1s));
}

void WordUnguidedGameplayController::OnVoxlingDropped(const Creature& voxling, const DraggableEventArgs& drop) {
  // In a guided turn the others stay locked, or the child could take a creature that isn't wanted.
  if (!_isForcedScaffolding) LetDragThoseAtRest();
  auto box = BoxUnder(voxling, drop);
  auto boxName = _reporter->BoxName(box.value_or(-1));
  // TryDrop is called only with a box under the creature. If it refuses, the creature goes home
  // with that box's name as the first one passed; with no box, the reporter's Home takes that
  // place.
  if (box && TryDrop(voxling, *box, boxName, voxling == _removedVoxling ? Change::Move : Change::Add))
    OnVoxlingPlaced(*box);
  else
    SendHome(voxling, box ? boxName : _reporter->Home, boxName,
             [this, walker = Ref(&*voxling)] { OnVoxlingHome(&*walker); });
  EndDrag();
}

void WordUnguidedGameplayController::OnVoxlingPlaced(int box) {
  // Stops the burst that invites to all boxes, then plays it on the filled one.
  World().Goals().StopVfx(GoalBoxVfxType::Burst);
  World().Goals().PlayVfx({box}, GoalBoxVfxType::Burst);
  if (ValidityStrategy->AreVoxlingsReadyForSubmission()) {
    // Locks the finished answer of a guided turn until it is submitted.
    if (_isForcedScaffolding) World().Voxlings().SetAllDraggablesEnabled(false);
    World().SetSubmitButtonEnabled(true);
    Await(GameplayPhase::Submit);
  } else if (_isForcedScaffolding) {
    _phase = GameplayPhase::WA3;
    // With box 1 just filled after box 0, the search gives 2 and the guidance goes on there.
    Watched(PlayScaffoldingForSound(ForceFirstEmptyBox()));
  } else {
    Await(GameplayPhase::DragVoxling);
  }
}

void WordUnguidedGameplayController::OnVoxlingHome(const Creature& voxling) {
  // If the boxes are still ready to submit, the phase is kept; otherwise the child has to drag
  // again. Guide comes after this because it sets the phase to WA3.
  Await(ValidityStrategy->AreVoxlingsReadyForSubmission() ? _phase : GameplayPhase::DragVoxling);
  if (_isForcedScaffolding) Guide(voxling);
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::WordUnguided
