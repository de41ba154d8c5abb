#include "games/word-house/world/GameWorldController.h"

#include "games/common/GuardedSequence.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline GameWorld {

constexpr float HandScale = 0.22f;

void Mount(Place piece, Place seat) {
  piece->SetParent(seat);
  piece->SetLocalPosition(Vector3(0));
  piece->SetLocalRotation(NoRotation);
}

void GameWorldController::Describe(Description<GameWorldController>& d) {
  using Self = GameWorldController;
  d.Bases<WorldSetup>().Mark(
      Injects<&Self::_requestFactory, &Self::_mvcFactory, &Self::_lookAtTargetFactory, &Self::HelpingHand>());
}

// Both birds sit on the house, so that comes first.
IPromise<> GameWorldController::Setup(Place transform, const GameWorldData& data, Ref<Sdk::IScene> scene) {
  using Self = GameWorldController;
  _data = data;
  return Build(transform, scene,
               {{this, &Self::FindCameras},
                {this, &Self::SetupShadows, data.RoundShadowObjectTemplateKey, data.ShadowSquareObjectTemplateKey},
                {this, &Self::SetupHomeButton, data.HomeButtonPath},
                {this, &Self::CreatePiece, data.BirdHouseData.ObjectTemplateKey, &Self::SetupBirdHouse},
                {this, &Self::CreatePiece, data.ChickadeeData.ObjectTemplateKey, &Self::SetupChickadee},
                {this, &Self::CreatePiece, data.ScoreTreeData.ObjectTemplateKey, &Self::SetupScoreTree},
                {this, &Self::CreatePiece, data.CuckooData.ObjectTemplateKey, &Self::SetupCuckoo},
                {this, &Self::SetupSceneReferences},
                {this, &Self::SetupLookAtFactory},
                {this, &Self::SetupHelpingHand}});
}

IPromise<> GameWorldController::CreatePiece(const std::string& entityType,
                                            void (GameWorldController::*setUp)(const Place&)) {
  return CreateEntity(entityType)->Chain(this, [this, setUp](const Place& piece) {
    return GuardedSequence({{this, setUp, piece}});
  });
}

template <class TController, class TView, class TViewData>
Shared<TController> GameWorldController::Control(const Place& root, const TViewData& viewData) {
  auto request = _requestFactory->Create()->WithRootSceneObject(root)->WithModel(Make<ModelOf<TViewData>>(viewData));
  auto controller = _mvcFactory->Create<TController, ModelOf<TViewData>, TView>(request);
  controller->WorldController = this;
  return controller;
}

template <class TEvent, class TOwner>
void GameWorldController::RaiseAgain(TEvent& source, TEvent TOwner::* event) {
  source.Add([self = Ref(this), event](auto sender, auto args) {
    if (self) ((*self).*event).Raise(sender, args);
  });
}

void GameWorldController::FindCameras() {
  SetupCameras(_data.CameraPath);
  _cameraAnimator = _camera->Owner().Get<Animator>();
  _scoreCameraAnimator = TransformUtilities::GetComponentInChild<Animator>(_transform, _data.ScoreCameraPath);
}

void GameWorldController::SetupBirdHouse(const Place& house) {
  using Events = BirdHouseEvents;
  house->SetParent(_scene->Owner());
  if (auto spawnPoint = Child(_data.BirdHouseData.SpawnLocation)) house->SetPosition(spawnPoint->Position());
  house->SetRotation(NoRotation);
  BirdHouse = Control<IBirdHouseController, IBirdHouseView>(house, _data.BirdHouseData.ViewData);

  for (auto event : {&Events::DoneButtonClicked, &Events::PendulumClicked, &Events::GroundClicked,
                     &Events::Slot1Clicked, &Events::Slot2Clicked, &Events::Slot3Clicked})
    RaiseAgain((*BirdHouse).*event, event);
  for (auto event : {&Events::PendulumDragged, &Events::SliderDragged}) RaiseAgain((*BirdHouse).*event, event);
}

void GameWorldController::SetupChickadee(const Place& chickadee) {
  Mount(chickadee, BirdHouse->TweebleTransform());
  Chickadee = Control<IChickadeeController, IChickadeeView>(chickadee, _data.ChickadeeData.ViewData);
  RaiseAgain(Chickadee->Clicked, &GameWorldController::ChickadeeClicked);
}

void GameWorldController::SetupScoreTree(const Place& tree) {
  if (auto scene = Child(_data.ScoreCardScenePath)) tree->SetParent(scene);
  if (auto spawnPoint = Child(_data.ScoreTreeData.SpawnLocation)) {
    tree->SetPosition(spawnPoint->Position());
    tree->SetRotation(spawnPoint->Rotation());
  }
  ScoreTree = Control<IScoreTreeController, IScoreTreeView>(tree, _data.ScoreTreeData.ViewData);
}

void GameWorldController::SetupCuckoo(const Place& cuckoo) {
  Mount(cuckoo, BirdHouse->CuckooTransform());
  Cuckoo = Control<ICuckooController, ICuckooView>(cuckoo, _data.CuckooData.ViewData);
  RaiseAgain(Cuckoo->Clicked, &GameWorldController::CuckooClicked);
}

void GameWorldController::SetupSceneReferences() {
  ScoreCardScene = Child(_data.ScoreCardScenePath);
  HubRoomLights = Child(_data.HubRoomLightsPath);
  _readOutLoudIcon = TransformUtilities::GetComponentInChild<Animator>(_transform, _data.Readoutloudpath);
}

void GameWorldController::SetupLookAtFactory() {
  _lookAtTargetFactory->Setup(Make<LookAtTargetModel>(_data.LookAtViewData));
}

IPromise<> GameWorldController::SetupHelpingHand() {
  return HelpingHand->Initialize()->Then(this, [this] { HelpingHand->SetScaleOffset(Vector3(HandScale)); });
}

void GameWorldController::ForgetListeners() {
  for (auto event : {&HomeButtonClicked, &DoneButtonClicked, &PendulumClicked, &GroundClicked, &Slot1Clicked,
                     &Slot2Clicked, &Slot3Clicked, &ChickadeeClicked, &CuckooClicked})
    event->Clear();
  for (auto event : {&PendulumDragged, &SliderDragged}) event->Clear();
}

const OversizedWordData* GameWorldController::GetOversizedWordData(const std::string& wordToCheck) const {
  auto found = std::ranges::find(_data.OversizedWords, wordToCheck, &OversizedWordData::Word);
  return found == _data.OversizedWords.end() ? nullptr : &*found;
}

void GameWorldController::Pause() {
  BirdHouse->Pause();
  HelpingHand->Pause();
}

void GameWorldController::Resume() {
  BirdHouse->Resume();
  HelpingHand->Resume();
}

void GameWorldController::SetScoreCardSceneActive(bool isActive) {
  if (ScoreCardScene) ScoreCardScene->SetActive(isActive);
  if (HubRoomLights) HubRoomLights->SetActive(!isActive);
  BirdHouse->SetActive(!isActive);
  if (!isActive) SetScoreCameraPushedIn(false);
}

void GameWorldController::SetScoreCameraPushedIn(bool isPushedIn) {
  if (_scoreCameraAnimator) _scoreCameraAnimator->SetBool(_data.ScoreCameraPushedInFlag, isPushedIn);
}

void GameWorldController::ResetCuckooPosition() { Mount(Cuckoo->MyTransform(), BirdHouse->CuckooTransform()); }

void GameWorldController::ShowReadOutLoudIcon(bool toEnable) {
  if (!_readOutLoudIcon) return;
  if (toEnable) _readOutLoudIcon->Owner().SetActive(true);
  _readOutLoudIcon->SetBool("Active", toEnable);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline GameWorld
