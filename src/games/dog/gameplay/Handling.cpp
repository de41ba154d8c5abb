/*
 * Turns the child's touches on bones and creatures into moves in the world, changes of the answer
 * and reports. A bone is picked up, carried, and then fed to the dog or thrown back. A creature is
 * picked up and then either seated in a box by TryDrop or walked home by SendHome, which relies on
 * what PickUp noted in _removedVoxling. The goals and the ValidityStrategy both hold who stands
 * where, so a change goes to both. Callbacks that run later compare _submits with its value at
 * their start, to notice an answer submitted meanwhile.
 */
#include "games/dog/gameplay/GameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay {

constexpr float DropJumpHeight = 0.015f;

void GameplayController<>::OnCardClicked(Sender sender, Click) {
  auto card = sender.As<ICardController>();
  if (card && World().IsCardClickable())
    _narrator->PlaySound(Format(Settings->NarratorVoKeys.WordFormat, card->Word()));
}

// Bones

void GameplayController<>::HoldOnly(const Bone& bone) {
  // All are switched off first, so that the last line leaves just this bone draggable. Kinematic
  // bodies aren't pushed by the physics, so the other bones stay put while this one moves among
  // them.
  World().Bones().SetAllDraggablesEnabled(false);
  World().Bones().SetAllKinematic(true);
  bone->SetIsDraggableEnabled(true);
}

void GameplayController<>::PickUp(const Bone& bone, Vector2 finger) {
  _inactivityService->CancelTimer();
  ClearInactivityVO();
  _narrator->PlaySound(Settings->SFXKeys.Pickup);
  World().MoveBoneToScreenPosProjectedOnDefaultPlane(bone, finger);
  bone->SetState(BoneState::Held);
  _reporter->DragBegin(Vector2(bone->Position()), _reporter->BoneName, /*isInteractable=*/true);
  _isDragEvent = true;
}

void GameplayController<>::Carry(const Bone& bone, Vector2 finger) {
  World().MoveBoneToScreenPosProjectedOnDefaultPlane(bone, finger);
  // Worked out anew from the position just set, so a bone that is carried past the mouth goes from
  // FeedReady back to Held.
  bone->SetState(World().IsBoneProjectedOnDogMouth(bone) ? BoneState::FeedReady : BoneState::Held);
}

void GameplayController<>::Feed(const Bone& bone) {
  // Out of the child's hands before the script starts, or it could be dragged away while the dog
  // eats it.
  bone->SetIsDraggableEnabled(false);
  Watched(Script({
      {this, [this, bone] { return World().ConsumeBoneInDogMouth(bone); }},
      {this, [bone] { bone->SetState(BoneState::Consumed); }},
      {this, &GameplayController::OnBoneFedToDog},
  }));
}

IPromise<> GameplayController<>::ThrowBack(const Bone& bone) {
  World().Bones().SetAllDraggablesEnabled(false);
  auto landed = World().ReturnBoneToSpawnRegion(bone);
  // Idle is set while the bone is still on its way; the returned promise stands for the landing.
  // The bones stay undraggable until a caller enables them again.
  bone->SetState(BoneState::Idle);
  return landed;
}

void GameplayController<>::ReportDrop(const Bone& bone) {
  // Both states count as fed, so the report is the same whether or not Feed has got as far as
  // Consumed.
  bool isFed = bone->State() == BoneState::FeedReady || bone->State() == BoneState::Consumed;
  _reporter->Drop(Vector2(bone->Position()), _reporter->BoneName, isFed ? _reporter->Mouth : _reporter->Home,
                  /*isDestinationEmpty=*/true);
  _isDragEvent = false;
}

void GameplayController<>::ReportTap(const Bone& bone, const DraggableEventArgs& release) {
  if (release.IsLost()) return;
  _reporter->Tap(Vector2(bone->Position()), _reporter->BoneName, bone->IsDraggableEnabled());
}

// Touching a creature

std::string GameplayController<>::ObjectNameOf(const Creature& voxling) const {
  // The name is the place in the list of all creatures, counted from 0: the third is voxling_2.
  auto all = World().Voxlings().GetAllVoxlings();
  auto found = std::ranges::find(all, voxling);
  return Format("voxling_{0}", found == all.end() ? 0 : found - all.begin());
}

IPromise<> GameplayController<>::Greet(const Creature& voxling, std::function<void()> afterwards) {
  // Read before the hand's movement is cancelled below, while it still tells whether the child was
  // being shown the way.
  if (Hand().IsVisible()) _guidedDrag = true;
  _inactivityService->CancelTimer();
  ClearInactivityVO();
  World().CancelHelpingHandMovement();
  World().Voxlings().MakeAllLookAt(voxling, /*onlyUnplacedVoxlings=*/true);
  return Says(voxling, VoxlingExpression::PhonemeJump)()->Then(this, [=, this, submits = _submits] {
    if (submits != _submits) return;
    // While something is dragged, the others keep looking and the timer stays off; EndDrag turns
    // their eyes away later. The afterwards callback runs in both cases.
    if (voxling->State() != VoxlingState::Held && !_isDragEvent) {
      World().Voxlings().MakeAllLookAt(nullptr, /*onlyUnplacedVoxlings=*/false);
      _inactivityService->RestartTimer();
    }
    afterwards();
  });
}

void GameplayController<>::ReportTap(const Creature& voxling, const DraggableEventArgs& release) {
  if (release.IsLost()) return;
  _reporter->Tap(Vector2(voxling->CenterPosition()), ObjectNameOf(voxling), /*isInteractable=*/true,
                 Slashed(voxling->SoundId));
}

void GameplayController<>::LetDragOnly(const Creature& voxling) {
  World().Voxlings().SetAllDraggablesEnabled(false);
  voxling->SetIsDraggableEnabled(true);
}

// A touch would stop one that walks home in mid-air. It becomes draggable when it arrives.
void GameplayController<>::LetDragThoseAtRest() {
  for (auto& voxling : World().Voxlings().GetAllVoxlings()) voxling->SetIsDraggableEnabled(!voxling->IsWalking());
}

void GameplayController<>::OnVoxlingStateChanged(Sender, VoxlingStateChangedArgs args) {
  // This only turns the button off, never on. States such as Moving or Placed leave it as it is.
  bool isLoose = args.State == VoxlingState::Idle || args.State == VoxlingState::Held;
  if (isLoose && !ValidityStrategy->AreVoxlingsReadyForSubmission()) World().SetSubmitButtonEnabled(false);
}

// Dragging it

void GameplayController<>::PickUp(const Creature& voxling) {
  _isVoxlingHelpingHandShowing = false;
  World().CancelHelpingHandMovement();
  LetDragOnly(voxling);
  voxling->SetAreIdleBreaksEnabled(true);
  // The box is given up before the state becomes Held, so that the check in OnVoxlingStateChanged
  // finds the answer already without this creature.
  _removedVoxling = TakeOutOfItsBox(voxling) ? voxling : nullptr;
  voxling->SetState(VoxlingState::Held);
  _reporter->DragBegin(Vector2(voxling->CenterPosition()), ObjectNameOf(voxling), voxling->IsDraggableEnabled(),
                       Slashed(voxling->SoundId));
  _isDragEvent = true;
}

bool GameplayController<>::TakeOutOfItsBox(const Creature& voxling) {
  // The box has to be looked up first: once the goals have let the creature go, they can't tell
  // which option to remove. The result says whether it stood in a box at all.
  if (auto box = World().Goals().GetGoalOf(voxling)) ValidityStrategy->RemoveOptionAt(*box);
  return World().Goals().RemoveVoxlingFromAnyGoal(voxling);
}

std::optional<int> GameplayController<>::BoxUnder(const Creature& voxling, const DraggableEventArgs& drop) const {
  if (drop.IsLost()) return std::nullopt;
  auto box = World().IsVoxlingProjectedOnAnyGoalBox(voxling);
  if (!box) return std::nullopt;
  // The strategy may overrule the box that was hit: a drop over box 2 lands in box 0 if it answers
  // 0. It is asked only after a hit, so a drop beside the boxes is never snapped.
  return ValidityStrategy->ShouldForceSnapVoxlingToGoal().value_or(*box);
}

// Whoever stood in the box walks home.
bool GameplayController<>::TryDrop(const Creature& voxling, int box, const std::string& boxName, Change change) {
  auto placement = World().Goals().TryPlaceVoxlingAtGoal(voxling, box, DropJumpHeight, /*forceRemove=*/true);
  // A refusal leaves before anything is reported or seated, and the caller still has to find a
  // place for the creature.
  if (!placement.IsAccepted) return false;

  auto& displaced = placement.VoxlingToRemove;
  if (displaced) {
    displaced->SetState(VoxlingState::Moving);
    WalkHome(displaced, [] {});
    // The old option must go before Seat puts in the new one, or this would remove the newcomer's.
    // The goals already hold the newcomer, hence its exclusion from the phonemes reported here.
    ValidityStrategy->RemoveOptionAt(box);
    _reporter->ChangeAnswer(Change::Remove, displaced->SoundId, World().GetVoxlingPlacedPhonemes(/*except=*/voxling),
                            boxName);
  }
  _reporter->Drop(Vector2(voxling->CenterPosition()), ObjectNameOf(voxling), boxName, !displaced,
                  Slashed(voxling->SoundId));
  Seat(voxling, box);
  _reporter->ChangeAnswer(change, voxling->SoundId, World().GetVoxlingPlacedPhonemes(), boxName);
  Hand().Hide();
  _guidedDrag = false;
  return true;
}

void GameplayController<>::Seat(const Creature& voxling, int box) {
  ValidityStrategy->TryPlaceOption(voxling->SoundId, box);
  voxling->SetAnimatorLinkPosition(box);
  voxling->SetState(VoxlingState::Placed);
}

// Only a creature that came from a box has changed the answer, and is reported.
void GameplayController<>::SendHome(const Creature& voxling, const std::string& destination,
                                    const std::string& dropzone, std::function<void()> onArrival) {
  // _removedVoxling was set by PickUp, and is null after picking up a creature that stood outside
  // the boxes.
  if (voxling == _removedVoxling) {
    _reporter->Drop(Vector2(voxling->CenterPosition()), ObjectNameOf(voxling), destination, /*isDestinationEmpty=*/true,
                    Slashed(voxling->SoundId));
    _reporter->ChangeAnswer(Change::Remove, voxling->SoundId, World().GetVoxlingPlacedPhonemes(), dropzone);
  }
  WalkHome(voxling, std::move(onArrival));
}

// One that arrives after the answer was submitted stays out of the feedback.
void GameplayController<>::WalkHome(const Creature& voxling, std::function<void()> onArrival) {
  voxling->SetIsDraggableEnabled(false);
  auto walk = World().WalkVoxlingToDefaultPlane(voxling, /*alsoTranslateToDefaultRegion=*/true);
  walk->Then(this, [this, walker = Ref(&*voxling), onArrival, submits = _submits] {
    walker->SetState(VoxlingState::Idle);
    // If _submits was 2 at the start and is 3 now, the walker still becomes Idle, but can't be
    // dragged and onArrival is skipped.
    if (submits != _submits) return;
    walker->SetIsDraggableEnabled(true);
    onArrival();
  });
}

void GameplayController<>::EndDrag() {
  _isDragEvent = false;
  World().Voxlings().MakeAllLookAt(nullptr, /*onlyUnplacedVoxlings=*/false);
}

// The hand

IPromise<> GameplayController<>::PlayVoxlingHelpingHandSequence(const Creature& voxling, int box) {
  // PickUp clears the flag, so a repeat of the hint after the child has taken a creature hides the
  // hand instead of moving it.
  return _isVoxlingHelpingHandShowing ? World().HelpMoveVoxlingToGoal(voxling, box) : Hand().Hide();
}

IPromise<> GameplayController<>::ShowTheWay(const Creature& voxling, int box) {
  // Set before the call, which would otherwise just hide the hand.
  _isVoxlingHelpingHandShowing = true;
  return PlayVoxlingHelpingHandSequence(voxling, box);
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay
