/*
 * Deals each round its creatures, gives them their sounds, moves them before the camera and
 * destroys them afterwards. `GrabNewVoxlingsFromDome` fills the round's list, the methods for
 * phonemes, input and linking go through it, and `DiscardVoxlingsInUse` empties it. Moves go by
 * way of the screen: a screen point is projected onto the plane through the creature's default
 * position.
 */
#include "games/boombox/world/GameWorldController.h"

#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline GameWorld {

// The height in world units above which a dragged creature doesn't rise.
constexpr float HighestDrag = 0.2f;

void GameWorldController::Pause() {
  _boombox->Pause();
  _helpingHand->Pause();
}

void GameWorldController::Resume() {
  _boombox->Resume();
  _helpingHand->Resume();
}

// A round's creatures

bool GameWorldController::HasVoxlingsForAnotherRound() const {
  // At index 0 another round can be dealt only while none is out; with a round's creatures out the
  // index has to be 1 or more.
  return _boombox->CurrentCubbyIndex() >= (_tempVoxlingsList.empty() ? 0 : 1);
}

void GameWorldController::GrabNewVoxlingsFromDome() {
  _tempVoxlingsList.clear();
  // Home slots are numbered 0, 1, 2 in the order in which the boombox hands the creatures over.
  for (int box = 0; auto& voxling : _boombox->GrabNewDomeVoxlings()) Deal(voxling, box++);
  if (!_cubbyVoxlingsList.empty()) {
    // Spares are made inactive at set-up, so this one has to be woken before it is dealt. `at`
    // throws if the index has no spare.
    auto& spare = _cubbyVoxlingsList.at(_boombox->CurrentCubbyIndex());
    spare->SetActive(true);
    spare->SetAsCubbyVoxling(true);
    Deal(spare, CubbySlot);
  }
  // The group gets the new list before it is asked to place it, and the anchors of the home slots
  // then have the last word on where the creatures stand.
  _voxlingsGroup->SetVoxlings(_tempVoxlingsList);
  _voxlingsGroup->SetVoxlingStartingPositions(_voxlingStartPoints);
  for (auto& voxling : _tempVoxlingsList)
    voxling->SetRootPosition(_boombox->Slots.Anchor(voxling->HomeSlot)->Position());
}

void GameWorldController::Deal(const Creature& voxling, int homeSlot) {
  voxling->HomeSlot = homeSlot;
  // The number is the count of those dealt before: after three for the boxes, the spare becomes
  // voxling_3.
  voxling->ObjectName = Format("voxling_{0}", _tempVoxlingsList.size());
  _boombox->SetVoxlingSleep(voxling, false);
  voxling->PlayReset();
  voxling->AcceptingInput = false;
  voxling->SetState(VoxlingState::Idle);  // which lets it fall
  _boombox->Slots.Take(voxling, homeSlot, Seating::Instant);
  _tempVoxlingsList.push_back(voxling);
}

void GameWorldController::SetVoxlingPhonemes() {
  auto& choices = _playerDataService->CurrentChoices();
  // Stops at the shorter list: with four creatures and three choices, the fourth keeps the sounds
  // it had. For a prefix "p_" and the choice "s" the ids are "p_s" and "p_elongated_s".
  for (std::size_t i = 0; i < std::min(_tempVoxlingsList.size(), choices.size()); ++i) {
    auto& voxling = *_tempVoxlingsList[i];
    voxling.Phoneme = choices[i];
    voxling.SoundId = _data.VoxlingPhonemeKey + choices[i];
    voxling.ElongatedSoundId = Format("{0}elongated_{1}", _data.VoxlingPhonemeKey, choices[i]);
  }
}

void GameWorldController::AllowVoxlingInput(bool allow) {
  for (auto& voxling : _tempVoxlingsList) voxling->SetToAcceptInput(allow);
}

IPromise<> GameWorldController::PlayVoxlingsLinking(bool toLink) {
  std::vector<IPromise<>> links;
  for (auto& voxling : _tempVoxlingsList) links.push_back(voxling->PlayLinkAnimation(toLink));
  return PromiseUtilities::All(links);
}

void GameWorldController::DiscardVoxlingsInUse() {
  // The list is emptied before the loop begins, so whatever runs during it already finds no
  // round's creatures. Each one leaves its slot while it still exists.
  for (auto& voxling : std::exchange(_tempVoxlingsList, {})) {
    _boombox->Slots.Leave(voxling);
    voxling->Destroy();
  }
}

// Moving one of them

std::optional<Vector3> GameWorldController::OnDefaultPlane(const Creature& voxling, Vector2 screenPoint) const {
  Plane plane{.Point = _voxlingsGroup->DefaultPositionOf(voxling)};
  return _cameraVectorResolver->GetScreenPointProjectionOnPlane(_camera, screenPoint, plane);
}

// Whatever its name says, the offset is in pixels.
void GameWorldController::MoveVoxlingToScreenPosProjectedOnDefaultPlane(const Creature& voxling,
                                                                        Vector2 screenPosition) {
  // Only x comes straight from the projection: y is held between 0 and 0.2, so 0.5 becomes 0.2,
  // and z is that of the dummy. Without a projection the creature stays where it is.
  if (auto point = OnDefaultPlane(voxling, screenPosition + _data.DragOffsetInInches))
    voxling->SetRootPosition({point->x, std::clamp(point->y, 0.f, HighestDrag), VoxlingDragZDummy->Position().z});
}

std::optional<Vector3> GameWorldController::WayBackOf(const Creature& voxling, bool toDefaultRegion) const {
  // A target that covers the same screen point as the source, but lies on the default plane. From
  // the present position the creature thus seems to keep its place on the screen while its depth
  // changes.
  auto source = toDefaultRegion ? _voxlingsGroup->DefaultPositionOf(voxling) : voxling->RootPosition();
  return OnDefaultPlane(voxling, Vector2(_camera->WorldToScreen(source)));
}

IPromise<> GameWorldController::WalkVoxlingToDefaultPlane(const Creature& voxling, bool alsoTranslateToDefaultRegion) {
  // Physics would pull against the walk. The body stays disabled afterwards, also when there is no
  // target.
  voxling->SetIsRigidBodyEnabled(false);
  auto target = WayBackOf(voxling, alsoTranslateToDefaultRegion);
  return target ? voxling->WalkToTarget(*target) : Promise<>::Resolved();
}

IPromise<> GameWorldController::JumpVoxlingToDefaultPlane(const Creature& voxling, float jumpStrength,
                                                          Duration jumpDuration, bool alsoTranslateToDefaultRegion) {
  voxling->SetIsRigidBodyEnabled(false);
  auto target = WayBackOf(voxling, alsoTranslateToDefaultRegion);
  // Without a target the promise is resolved at once, so that a chain goes on, and no jump is
  // played on the spot.
  if (!target) return Promise<>::Resolved();
  voxling->PlayExpression(VoxlingExpression::NormalJump);
  return voxling->JumpToTarget(*target, jumpStrength, jumpDuration);
}

IPromise<> GameWorldController::WalkVoxlingsToRestPositions(bool shouldLineUp) {
  auto region = Child(_data.VoxlingsData.RestRegionMarkerPath)->Get<Renderer>()->WorldBounds();
  float nearest = region.Min().z, furthest = region.Max().z;
  // One depth, drawn once, puts the whole group in a line; otherwise it gets the full depth of the
  // marker's bounds to spread over.
  if (shouldLineUp) return _voxlingsGroup->MoveVoxlingsToRegionWithZ(MathUtilities::GetRandom(nearest, furthest));
  return _voxlingsGroup->MoveVoxlingsToRegionWithZ({nearest, furthest});
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline GameWorld
