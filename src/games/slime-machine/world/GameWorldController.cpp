/*
 * Builds the scene in a chain of steps and then serves as the one place through which a level
 * reaches machine, creatures and camera. Setup stores its input, creates the machine, then fills
 * the gameplay list and hands a separate outro group to the machine's view. Later calls work on
 * that list and on the places found during setup, so they need a finished Setup. Input on the
 * machine comes back out through this class's own events.
 */
#include "games/slime-machine/world/GameWorldController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline GameWorld {

// The upper limit for a dragged creature's y; the top of the desk is the lower one.
constexpr float HighestDrag = -0.55f;
constexpr int OutroVoxlingCount = 3;

void GameWorldController::Describe(Description<GameWorldController>& d) {
  using Self = GameWorldController;
  d.Bases<VoxlingWorld>().Mark(Injects<&Self::_cameraVectorResolver, &Self::_playerDataService, &Self::_voxlingFactory,
                                       &Self::_voxlingsGroup, &Self::_hand>());
}

// Building

IPromise<> GameWorldController::Setup(Place transform, GameWorldData data, Ref<Sdk::IScene> scene,
                                      Shared<Sdk::IContentSetPayload> contentSet, Words colorsBlacklist) {
  using Self = GameWorldController;
  // The members are filled before the list of steps is made, because paths such as
  // _data.CameraPath are read while the list is built.
  _data = std::move(data);
  _contentSet = std::move(contentSet);
  _colorsBlacklist = std::move(colorsBlacklist);

  // The order matters: ValidateData sets the cast that decides how many creatures are made, the
  // animator is taken from the camera, the machine's root must exist before it is set up, and the
  // drag dummy must be found before the gameplay creatures use it. The factory is disposed of last
  // since both groups come from it.
  return Build(transform, scene,
               {{this, &Self::ValidateData},
                {this, &Self::SetupCameras, _data.CameraPath},
                {this, &Self::SetupCameraAnimator},
                {this, [this] { return SetupShadowFactory(_data); }},
                {this, &Self::SetupHomeButton, _data.HomeButtonPath},
                {this, &Self::CreatePinballMachine},
                {this, &Self::SetupPinballMachine},
                {this, &Self::SetupReferences},
                {this, [this] { return PrepareVoxlings(_data.VoxlingsData, *_voxlingFactory, *_voxlingsGroup); }},
                {this, &Self::SetupGameplayVoxlings},
                {this, &Self::SetupOutroVoxlings},
                {this, [this] { _voxlingFactory->Dispose(); }}});
}

// A step of its own because the root arrives through a promise, and SetupPinballMachine needs it.
IPromise<> GameWorldController::CreatePinballMachine() {
  return CreateEntity(_data.PinballMachineData.ObjectTemplateKey)->Then(this, [this](const Place& root) {
    _machineRoot = root;
  });
}

void GameWorldController::SetupPinballMachine() {
  using Self = GameWorldController;
  PinballMachineRestLocation = Child(_data.PinballMachineData.SpawnLocation);
  _machineRoot->SetPosition(PinballMachineRestLocation->Position());
  _machineRoot->SetRotation(PinballMachineRestLocation->Rotation());
  _machineRoot->SetParent(_transform);

  auto model = Make<PinballMachineModel>(_data.PinballMachineData.PinballMachineViewData);
  _pinballMachine = BuildOn<IPinballMachineController, IPinballMachineView>(_machineRoot, model);
  Relay(_pinballMachine->DoneButtonClicked, &Self::DoneButtonClicked);
  Relay(_pinballMachine->LeverClicked, &Self::LeverClicked);
  Relay(_pinballMachine->LeverDragged, &Self::LeverDragged);
}

void GameWorldController::SetupReferences() {
  LeftVoxlingCollider = Child(_data.LeftVoxlingColliderPath);
  DeskCollider = Child(_data.DeskColliderPath);
  RightVoxlingCollider = Child(_data.RightVoxlingColliderPath);
  VoxlingDragZDummy = Child(_data.VoxlingDragZPositionObjectPath);
}

Creatures GameWorldController::Generate(int count, const std::string& prefix, int perRound) {
  auto voxlings = _voxlingFactory->CreateVoxlings(_data.VoxlingsData.DefaultVoxlingViewData, count, prefix, perRound);
  for (auto& voxling : voxlings) {
    voxling->ForceDesyncAnimator();
    voxling->SetIsRigidBodyEnabled(false);
    voxling->HomeSlot = -1;
  }
  return voxlings;
}

void GameWorldController::SetupGameplayVoxlings() {
  _gamePlayVoxlings = Generate(_cast.Count(), "gameplay", _cast.PerRound);
  _voxlingsGroup->SetVoxlings(_gamePlayVoxlings);
  // Each creature gets the same place: a list of 12 creatures yields 12 entries, all
  // VoxlingDragZDummy.
  _voxlingsGroup->SetVoxlingStartingPositions(std::vector(_gamePlayVoxlings.size(), VoxlingDragZDummy));
}

// These creatures never enter _gamePlayVoxlings, so the loops that set input, flags or drop
// targets pass them by.
void GameWorldController::SetupOutroVoxlings() {
  auto voxlings = Generate(OutroVoxlingCount, "outro", OutroVoxlingCount);
  for (auto& voxling : voxlings) voxling->SetColliderEnabled(false);
  _pinballMachine->View()->SetOutroVoxlings(voxlings);
}

void GameWorldController::PourSlime() {
  auto& level = *_playerDataService;
  auto& colors = *SceneTransform()->GetBelow<SlimeMaterialChanger>();
  // Level one is tested first, so it would win over a boss game if both were true.
  auto slime = level.IsLevelOneGame() ? colors.Pink() : level.IsBossGame() ? colors.Green() : colors.Cyan();
  colors.Show(slime);
  _pinballMachine->View()->SetupSunAndLights(slime);
  for (auto& voxling : _gamePlayVoxlings) voxling->SetupSlimeTexture(slime.Bits, slime.Flow);
}

void GameWorldController::ForgetListeners() {
  // Two loops, because a braced list needs one element type and clickable and draggable events
  // differ.
  for (auto event : {&HomeButtonClicked, &DoneButtonClicked, &LeverClicked}) event->Clear();
  for (auto event : {&VoxlingDragged, &LeverDragged}) event->Clear();
  _pinballMachine->Dispose();
}

// Pausing

void GameWorldController::Pause() {
  _pinballMachine->Pause();
  _hand->Pause();
}

void GameWorldController::Resume() {
  _pinballMachine->Resume();
  _hand->Resume();
}

// The creatures

Creature GameWorldController::FindCurrentRoundTargetVoxling() const {
  for (auto& voxling : _gamePlayVoxlings)
    if (voxling->IsActive() && voxling->SoundId == _playerDataService->CurrentTargetWord()) return voxling;
  // Callers must be ready for null, when no active creature has the target word.
  return nullptr;
}

void GameWorldController::SetGameplayVoxlingsToAcceptInput(bool acceptingInput) {
  for (auto& voxling : _gamePlayVoxlings) voxling->SetToAcceptInput(acceptingInput);
}

void GameWorldController::ResetVoxlingsTappedOnceFlag() {
  for (auto& voxling : _gamePlayVoxlings) voxling->TappedAtLeastOnce = false;
}

void GameWorldController::MoveVoxlingToScreenPosProjectedOnDefaultPlane(const Creature& voxling,
                                                                        Vector2 screenPosition) {
  Plane plane{.Point = _voxlingsGroup->DefaultPositionOf(voxling)};
  auto hit =
      _cameraVectorResolver->GetScreenPointProjectionOnPlane(_camera, screenPosition + _data.DragOffsetInInches, plane);
  // Without a point on the plane the creature stays where it is.
  if (!hit) return;

  // The limits are the outer edges of the side colliders: centre -3 with scale 2 gives -4 on the
  // left, centre 3 gives 4 on the right.
  float left = LeftVoxlingCollider->Position().x - LeftVoxlingCollider->Scale().x / 2;
  float right = RightVoxlingCollider->Position().x + RightVoxlingCollider->Scale().x / 2;
  float deskTop = DeskCollider->Position().y + DeskCollider->Scale().y / 2;
  // With a desk top of -1.75, a y of 1 becomes -0.55 and a y of -3 becomes -1.75. The desk is
  // applied last, so it wins if the two limits ever cross.
  voxling->SetRootPosition(
      {std::max(left, std::min(hit->x, right)), std::max(deskTop, std::min(hit->y, HighestDrag)), hit->z});
}

// A chain grows over both flippers, and a word for it may be dropped anywhere on them.
Slot GameWorldController::FindDropTargetUnder(const Creature& voxling) const {
  // The ray goes through the creature's centre on screen, not through the finger, so the drop
  // counts where the creature is seen.
  auto ray = _camera->RayThrough(Vector2(_camera->WorldToScreen(voxling->CenterPosition())));
  auto isHit = [&](const Slot& target) {
    return _cameraVectorResolver->IsRayIntersectingBounds(ray, target->Bounds());
  };
  auto& targets = voxling->Targets;
  // If boxes overlap, the earlier target in the creature's list wins.
  if (auto hit = std::ranges::find_if(targets, isHit); hit != targets.end()) return *hit;
  auto& board = _pinballMachine->Board();
  // Only level one goes on from here, and only when the ray hits one of the board's triggers; the
  // first main flipper target in the creature's list is then taken, though the ray missed its box.
  if (!_playerDataService->IsLevelOneGame() || std::ranges::none_of(board.Triggers(), isHit)) return nullptr;
  auto next = std::ranges::find_if(targets, [&](auto& each) { return board.IsDropTargetAMainFlipperTarget(each); });
  return next == targets.end() ? nullptr : *next;
}

void GameWorldController::TestSetGameplayVoxlingsToLocators(const std::vector<Place>& transforms) {
  // More places than creatures makes at() throw; with fewer, the remaining creatures aren't moved.
  for (std::size_t i = 0; i < transforms.size(); ++i) _gamePlayVoxlings.at(i)->StandOn(transforms[i]);
}

void GameWorldController::TestSetGameplayVoxlingsDropTargets() {
  for (auto& voxling : _gamePlayVoxlings) voxling->SetTargets(_pinballMachine->Board().DropTargetsMinusAnchor());
  // Comes after the loop, which also gives the first creature the ordinary targets.
  _gamePlayVoxlings.at(0)->SetTargets(_pinballMachine->Board().AnchorDropTargets());
}

// The camera

void GameWorldController::SetMainCameraZoomedIn(bool toZoom) {
  _cameraAnimator->SetTrigger(toZoom ? _data.CameraZoomInTrigger : _data.CameraZoomOutTrigger);
  if (toZoom) return;
  SetCameraChimePan(false);
  CameraSetSlimePan(false);
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline GameWorld
