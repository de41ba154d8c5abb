/*
 * Carries out a level's wishes in the scene by joining the controllers of the dog, creatures,
 * boxes, bones, card, board and hand with their sounds, and hands back promises to wait on. A
 * round's pieces must be made before they are used: the pile before its bones, the card before its
 * state. Dragging projects the finger onto a plane through a piece's resting place, while the drop
 * tests send a ray from the camera through the piece. The current card, the bone the hand is
 * helping and the creatures' collision layer are kept between calls.
 */
#include "games/dog/world/GameWorldController.h"

#include "games/dog/world/CameraPositions.h"
#include "host/physics/Physics.h"
#include "legacy/util/PromiseUtilities.h"
#include "legacy/util/math/VectorUtilities.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameWorld {

constexpr Duration DogEntranceTime{4}, EatingTime{0.5}, HelpedEatingTime{1.5}, DemonstrationTime{0.5},
    CardFlightTime{0.2};
constexpr float BoneReturnLift = 0.01f, BoneSecondsPerUnit = 2, CardJumpPower = 0.05f;

void GameWorldController::Pause() {
  _scoreBoard->Pause();
  _helpingHand->Pause();
}

void GameWorldController::Resume() {
  _scoreBoard->Resume();
  _helpingHand->Resume();
}

// Two loops, because a braced list holds one type and the drag and click events have different
// ones. The world's own handlers on the pieces are left alone: a click on the card still makes the
// dog play its card animation.
void GameWorldController::FallSilent() {
  for (auto event : {&VoxlingDragged, &BoneDragged}) event->Clear();
  for (auto event : {&SubmitButtonClicked, &CardClicked}) event->Clear();
}

void GameWorldController::SetIdleInteractionsAllowed(bool areAllowed) {
  SetIsCardClickable(areAllowed);
  _voxlings->SetVoxlingIdleBreaksEnabled(areAllowed);
}

// The dog

IPromise<> GameWorldController::WalkDogToRestPosition() {
  auto from = Child(Data().DogData.SpawnLocation)->Position();
  auto to = Child(Data().DogData.RestLocation)->Position();
  Dog().Transform->SetActive(true);
  _sounds->PlaySound(Effects().EntranceDog);
  return Dog().Move(from, to, DogEntranceTime);
}

// Only these four expressions have a sound. The promise is that of the expression, so it does not
// wait for the sound.
IPromise<> GameWorldController::MakeDogPlayExpression(DogExpression expression) {
  using enum DogExpression;
  if (expression == ReleaseJaw) _sounds->PlaySound(Effects().DogHeadTurnMouthOpen);
  if (expression == Chomp) _sounds->PlaySound(Effects().DogBoneChew);
  if (expression == DropEars) _sounds->PlaySound(Effects().WA);
  if (expression == Celebration) _sounds->PlaySound(Effects().DogPant);
  return Dog().PlayExpression(expression);
}

// The creatures

void GameWorldController::GenerateVoxlings(const Sounds& soundIds, bool closeToEachOther) {
  auto& data = Data().VoxlingsData;
  // One random point for each region listed in the data, so the number of positions follows the
  // regions and not the sounds.
  std::vector<Vector3> spawnPositions;
  for (auto& path : closeToEachOther ? data.TutorialSpawnRegionPaths : data.NormalSpawnRegionPaths)
    spawnPositions.push_back(VectorUtilities::GetRandomContainedPoint(Child(path)->Get<Renderer>()->WorldBounds()));

  // One copy of the view data is passed for each sound: three sounds ask for three creatures.
  auto voxlings =
      _voxlingFactory->CreateDistinctVoxlings(std::vector(soundIds.size(), _voxlingViewData), spawnPositions);
  // Thrown before the group is given anything, so it keeps the creatures it had.
  if (!voxlings) throw InvalidOperationException(Format("No Voxlings could be made for {0} sounds.", soundIds.size()));
  // Creatures and sounds are paired by position. The factory must not return more creatures than
  // there are sounds, or the index would run past the end of `soundIds`.
  for (int i = 0; auto& voxling : *voxlings) {
    voxling->SoundId = soundIds[i++];
    voxling->Transform()->SetName("Voxling_" + voxling->SoundId);
    voxling->ForceDesyncAnimator();
    voxling->SetIsRigidBodyEnabled(true);
    voxling->SFXKeys = Effects();
    // The last creature's layer stands for all of them, so the switch below reaches only creatures
    // on that layer.
    _voxlingLayer = voxling->Transform()->Layer();
  }
  // This setting belongs to the physics world, not to these creatures, so it stays until
  // `RestoreVoxlingCollisions` undoes it.
  if (_voxlingLayer) The<Physics>().SetCollide(*_voxlingLayer, *_voxlingLayer, false);
  _voxlings->SetVoxlings(*voxlings);
}

void GameWorldController::RestoreVoxlingCollisions() {
  // The exchange empties the stored layer, so a second call does nothing.
  if (auto layer = std::exchange(_voxlingLayer, std::nullopt)) The<Physics>().SetCollide(*layer, *layer, true);
}

// With the sounds p, o, p and one p in a box, the loop finds the other p. Once both are placed,
// the group's own lookup decides.
Creature GameWorldController::GetVoxlingBySound(const std::string& soundId) const {
  for (auto& voxling : Voxlings().GetUnplacedVoxlings())
    if (voxling->SoundId == soundId) return voxling;
  return _voxlings->GetVoxlingBySound(soundId);
}

IPromise<> GameWorldController::WalkVoxlingsToRestPositions(bool shouldLineUp) {
  auto region = Child(Data().VoxlingsData.RestRegionMarkerPath)->Get<Renderer>()->WorldBounds();
  float nearest = region.Min().z, farthest = region.Max().z;
  // Lining up draws one depth for all: between 2 and 3 that might be 2.4 for each of them.
  // Otherwise the group gets the whole range.
  if (shouldLineUp) return _voxlings->MoveVoxlingsToRegionWithZ(MathUtilities::GetRandom(nearest, farthest));
  return _voxlings->MoveVoxlingsToRegionWithZ(std::pair(nearest, farthest));
}

IPromise<> GameWorldController::PlayVoxlingsLinking(bool toLink) {
  std::vector<IPromise<>> links;
  // An empty box has a null entry here, which must be skipped.
  for (auto& voxling : Goals().GetVoxlingPlacedStates())
    if (voxling) links.push_back(voxling->PlayLinkAnimation(toLink));
  return PromiseUtilities::All(links);
}

IPromise<> GameWorldController::LeaveDogsBack(bool isSuccess) {
  auto& keys = Effects();
  // The order is the numbering of the exits: 0 is the tail slide, 4 the totem. A new sound must
  // stand at the index of its version.
  const std::array sounds{keys.ExitTailSlide, keys.ExitEarHop, keys.ExitFlip, keys.ExitGrabCard, keys.ExitTotem};
  int version = _exitAnimations->GetRandom();
  // A version from 5 on has no sound and plays silently. Creatures and dog get the same number, so
  // that their animations match.
  if (version < std::ssize(sounds)) _sounds->PlaySound(sounds[version]);
  return PromiseUtilities::All({_voxlings->LeaveDogsBack(isSuccess, version), Dog().MakeVoxlingsLeave(version)});
}

// The creature in `except` is left out even if it sits in a box. The default of null leaves out
// nobody, as empty boxes are dropped first.
Sounds GameWorldController::GetVoxlingPlacedPhonemes(const Creature& except) const {
  Sounds placed;
  for (auto& voxling : Goals().GetVoxlingPlacedStates())
    if (voxling && voxling != except) placed.push_back(Slashed(voxling->SoundId));
  return placed;
}

// Dragging

std::optional<Vector3> GameWorldController::PointOnDragPlane(Vector2 screenPoint, Vector3 restPosition) const {
  // The plane faces along z, so a dragged piece moves in x and y and keeps the depth of its
  // resting place.
  return _cameraVectorResolver->GetScreenPointProjectionOnPlane(_camera, screenPoint, Plane{{0, 0, 1}, restPosition});
}

// Where a piece goes next. One that touches the desk may rise, but not sink.
Vector3 GameWorldController::Dragged(Vector3 position, const Collider& collider, Vector2 screenPosition,
                                     Vector3 restPosition) const {
  auto point = PointOnDragPlane(screenPosition + Data().DragOffsetInInches, restPosition);
  // Without a point on the plane the piece stays where it is.
  if (!point) return position;
  auto& desk = _supplies.DeskCollider;
  // The overlap is tested where the piece is now, not where it is going. At height 1.0 and
  // touching the desk, a target of 0.8 becomes 1.0, while 1.3 is taken as it is. The sideways move
  // is kept either way.
  if (desk && desk->WorldBounds().Overlaps(collider.WorldBounds())) point->y = std::max(point->y, position.y);
  return *point;
}

void GameWorldController::MoveVoxlingToScreenPosProjectedOnDefaultPlane(const Creature& voxling,
                                                                        Vector2 screenPosition) {
  // Each creature has its own resting place, while all the bones share one.
  auto rest = _voxlings->DefaultPositionOf(voxling);
  voxling->SetRootPosition(Dragged(voxling->RootPosition(), *voxling->Collider(), screenPosition, rest));
}

void GameWorldController::MoveBoneToScreenPosProjectedOnDefaultPlane(const Bone& bone, Vector2 screenPosition) {
  bone->SetPosition(Dragged(bone->Position(), *bone->Collider, screenPosition, _bones->DefaultPosition()));
}

// Goes through the screen: the creature's place is seen by the camera and projected back onto its
// resting plane. It thus changes depth but keeps its spot on the screen. With `inDefaultRegion`
// the resting place itself is projected, which leads back there.
std::optional<Vector3> GameWorldController::PointOnDefaultPlane(const Creature& voxling, bool inDefaultRegion) const {
  auto rest = _voxlings->DefaultPositionOf(voxling);
  return PointOnDragPlane(Vector2(_camera->WorldToScreen(inDefaultRegion ? rest : voxling->RootPosition())), rest);
}

IPromise<> GameWorldController::WalkVoxlingToDefaultPlane(const Creature& voxling, bool alsoTranslateToDefaultRegion) {
  _sounds->PlaySound(Effects().VoxlingDrop);
  // Physics must not pull at the creature while it is walked. It is not switched on again here.
  voxling->SetIsRigidBodyEnabled(false);
  auto point = PointOnDefaultPlane(voxling, alsoTranslateToDefaultRegion);
  return point ? voxling->WalkToTarget(*point) : Promise<>::Resolved();
}

IPromise<> GameWorldController::JumpVoxlingToDefaultPlane(const Creature& voxling, float jumpStrength,
                                                          Duration jumpDuration, bool alsoTranslateToDefaultRegion) {
  voxling->SetIsRigidBodyEnabled(false);
  auto point = PointOnDefaultPlane(voxling, alsoTranslateToDefaultRegion);
  // Without a point there is neither a jump nor its expression, but physics is already off.
  if (!point) return Promise<>::Resolved();
  voxling->PlayExpression(VoxlingExpression::NormalJump);
  return voxling->JumpToTarget(*point, jumpStrength, jumpDuration);
}

// True if the line of sight through the point meets the bounds. Depth does not count, so a piece
// held well in front of a box is still over it.
bool GameWorldController::IsSeenOver(Vector3 point, const Bounds& bounds) const {
  auto ray = _camera->RayThrough(Vector2(_camera->WorldToScreen(point)));
  return _cameraVectorResolver->IsRayIntersectingBounds(ray, bounds);
}

std::optional<int> GameWorldController::IsVoxlingProjectedOnAnyGoalBox(const Creature& voxling) const {
  auto& goals = _goalBoxes->Goals;
  for (int index = 0; index < std::ssize(goals); ++index)
    if (IsSeenOver(voxling->CenterPosition(), goals[index]->Bounds())) return index;
  return std::nullopt;
}

bool GameWorldController::IsBoneProjectedOnDogMouth(const Bone& bone) const {
  return IsSeenOver(bone->Position(), _boneGoalHitbox->WorldBounds());
}

// The bones

IPromise<> GameWorldController::GenerateBones(int count) {
  // The count is part of the key, so each count that a level uses needs a pile of its own.
  // `FillPile` runs once the pile is there, and only then does it come in.
  auto pile = Format(Data().BonesData.TreatsPileCountObjectTemplateKeyFormat, count);
  return WithEntity(pile, [this, count](Place root) { FillPile(root, count); })
      ->Chain(this, &GameWorldController::BringPileIn);
}

void GameWorldController::FillPile(Place pile, int count) {
  // The pile has to be attached first, since the places for the bones are asked of it below.
  _pile->AttachBonesPile(pile);
  std::vector<Bone> bones;
  for (int i = 0; i < count; ++i) {
    auto place = _pile->GetNextAvailableSpawnPosition();
    auto& bone = bones.emplace_back(_boneFactory->Create(place->Position(), place->Rotation()));
    // Held while the pile is being filled. `BringPileIn` sets all the bones idle.
    bone->SetState(BoneState::Held);
    _pile->AttachBoneToSpawnPosition(bone);
  }
  // The group is resolved for each pile, and the handler added to that instance. A reference taken
  // from `Bones()` earlier may belong to the group before it.
  _bones = _container->Resolve<IBonesGroupController>();
  _bones->SetBones(bones);
  _bones->Dragged.Add({this, &GameWorldController::OnBoneDragged});
  // No bone can be dragged until the level allows it.
  _bones->SetAllDraggablesEnabled(false);

  // One more creature rides in on the pile. It is not given to the group of creatures here and
  // gets no sound.
  auto rider = _voxlingFactory->Create(_voxlingViewData, _pile->VoxlingAttachTransform->Position());
  rider->SetAsIntroVoxling();
  _pile->AttachVoxling(rider);
}

IPromise<> GameWorldController::BringPileIn() {
  _bones->SetAllStates(BoneState::Idle);
  // Nobody waits for this delayed sound: the promise returned is only that of the pile's
  // animation.
  Wait(0.2s)->Then(this, [this] { _sounds->PlaySound(Effects().EntranceBonePileMove); });
  return _pile->PlayAnimation();
}

IPromise<> GameWorldController::ReturnBoneToSpawnRegion(const Bone& bone) {
  _sounds->PlaySound(Effects().BoneDrop);
  // The target lies slightly above the bone's place in the pile.
  auto target = _pile->GetReturnPositionForBone(bone)->Position() + Vector3(0, BoneReturnLift, 0);
  float height = std::abs(bone->Position().y - target.y);
  // The time grows with the distance: a bone 0.25 units away jumps for 0.5 seconds, and with the
  // wait after it the promise resolves after about one second.
  Duration time(BoneSecondsPerUnit * glm::distance(bone->Position(), target));
  return bone->JumpToTarget(target, height, time)->Chain(this, &GameWorldController::Wait, Duration(0.5));
}

IPromise<> GameWorldController::ConsumeBoneInDogMouth(const Bone& bone) {
  // The count changes as the bone sets off, not when it reaches the mouth.
  _pile->UpdateBonesRemainingCount();
  return bone->MoveAlongPath(Dog().GetEatWayPoints(), EatingTime);
}

// The card

void GameWorldController::GenerateCard(const std::string& word, Shared<Sprite> sprite) {
  // Replaces the pointer without destroying an earlier card. An unwanted one has to go through
  // `DestroyCard` first.
  _card = _cardFactory->Create();
  _card->SetWord(word);
  _card->SetSprite(std::move(sprite));
  _card->SetParent(Dog().CardContainerTransform, /*resetPositionInParent=*/true);
  _card->Clicked.Add({this, &GameWorldController::OnCardClicked});
  // A new card takes over the remembered setting, which may have changed while there was no card.
  _card->SetIsClickable(_isCardClickable);
}

void GameWorldController::OnCardClicked(Sender card, Click args) {
  Dog().PlayCardAnimation();
  CardClicked.Raise(card, args);
}

void GameWorldController::SetIsCardClickable(bool value) {
  _isCardClickable = value;
  if (_card) _card->SetIsClickable(value);
}

// Needs a card, unlike `SetIsCardClickable`. Only the states that show the picture make the pop,
// so `Completed` is silent.
void GameWorldController::SetCardState(CardState state) {
  if (state == CardState::SpriteVisible || state == CardState::FullyVisible) _sounds->PlaySound(Effects().CardPop);
  Dog().UpdateCardState(state);
  _card->SetState(state);
}

IPromise<> GameWorldController::MoveCardToRoundEndPosition(Duration tweenDuration) {
  // Takes the card off the dog but keeps it where it is, so that it flies from there and no longer
  // follows the dog. This happens even if the board then has no slot.
  _card->SetParent(_transform, /*resetPositionInParent=*/false);
  auto slot = _scoreBoard->TryPlaceCard(_card);
  // A full board gives a failed promise rather than a throw, which `EarnCard` relies on.
  if (!slot) return Promise<>::Failed(Exception("Card could not be placed on ScoreBoard."));
  return PromiseUtilities::All({_card->JumpToPosition(slot, CardJumpPower, tweenDuration, _scoreBoard->IsTutorial()),
                                _card->RotateToValue(slot->Rotation(), tweenDuration)})
      ->Then(this, &GameWorldController::SetCardState, CardState::Completed);
}

IPromise<> GameWorldController::EarnCard() {
  SetCardState(CardState::Completed);
  return LeaveDogsBack(/*isSuccess=*/true)->Chain(this, [this] {
    auto flight = MoveCardToRoundEndPosition(CardFlightTime);
    // The state is read at once, so this catches the full board, which fails before any flight
    // begins. A failure during the flight goes on to the caller.
    if (flight->State() != PromiseState::Failed) return flight;
    Log::Warning("The card just goes: {0}", flight->Error().Message());
    DestroyCard();
    return Promise<>::Resolved();
  });
}

// The pointer is cleared first, so a second call does nothing. After a successful flight it still
// points at the card on the board, and a call would remove that one.
void GameWorldController::DestroyCard() {
  if (auto card = std::exchange(_card, nullptr)) card->Destroy();
}

// The hand

IPromise<> GameWorldController::Demonstrate(Vector3 from, Vector3 to) {
  _helpingHand->TweenFromTo(from, to, DemonstrationTime, /*isLooping=*/true);
  // Replaces any earlier move by a resolved one, so a later cancel only has to hide the hand.
  _helpingHandMove = Promise<>::Resolved();
  return _helpingHandMove;
}

IPromise<> GameWorldController::HelpMoveBoneToMouth(const Bone& bone, bool alsoMoveBone) {
  if (!alsoMoveBone) return Demonstrate(bone->Position(), Dog().BoneGoalTransform->Position());

  _helpingHandBone = bone;
  _helpingHandMove = bone->MoveAlongPath(Dog().GetEatWayPoints(), HelpedEatingTime);
  bone->SetState(BoneState::Held);
  // If the caller cancels the promise, the bone has to stop as well. The callback may outlive the
  // world, hence the `Ref` that is tested before use.
  _helpingHandMove->CancelRequested.Add([self = Ref(this)](auto&&...) {
    if (self) self->CancelHelpingHandMovement();
  });
  return _helpingHandMove;
}

IPromise<> GameWorldController::HelpMoveVoxlingToGoal(const Creature& voxling, int goalIndex) {
  // `at` throws on a wrong index before the creature has turned.
  auto& goal = *_goalBoxes->Goals.at(goalIndex);
  voxling->LookAt(goal.Transform());
  return Demonstrate(Games::Common::BellyOf(*voxling), goal.RootPosition());
}

void GameWorldController::CancelHelpingHandMovement() {
  _helpingHand->Hide();
  if (auto bone = std::exchange(_helpingHandBone, nullptr)) bone->CancelAllMoves();
  // Tested last, because stopping the bone may already have settled this very promise.
  if (_helpingHandMove && _helpingHandMove->State() == PromiseState::Pending)
    _helpingHandMove->Fail(PromiseCanceledException());
}

// The two areas

void GameWorldController::MoveCameraTo(const SceneObject& pose) {
  _camera->Owner().SetPosition(pose.Position());
  _camera->Owner().SetRotation(pose.Rotation());
}

void GameWorldController::ShowMainArea() {
  // The camera's object must carry a `CameraPositions`: the result is used without a test.
  MoveCameraTo(*_camera->Owner().Get<CameraPositions>()->MainAreaTransform);
  _levelEndArea->SetActive(false);
}

void GameWorldController::ShowLevelEndArea() {
  auto& oldCameraPath = Data().OldScoreCamera;
  // The old camera is optional. An empty path or one that finds nothing is passed over.
  if (auto oldCamera = oldCameraPath.empty() ? nullptr : _transform->Find(oldCameraPath)) oldCamera->SetActive(false);
  MoveCameraTo(*_camera->Owner().Get<CameraPositions>()->EndAreaTransform);
  _levelEndArea->SetActive(true);
}

IPromise<> GameWorldController::PopulateCelebrationSequence() {
  // The places are marked as occupied when they are taken, so that they are not handed out twice.
  // The promise is resolved at once and does not wait for any celebration.
  for (auto& spot : _celebrations)
    _voxlings->MoveFinishedVoxlingsToCelebrationSequence(spot->GetAllAvailableTransformPairs(/*andOccupyThem=*/true));
  return Promise<>::Resolved();
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameWorld
