/*
 * Builds the world in one sequence: cameras and shadows, the places of the scene, the three props,
 * then all the creatures. The order matters, since the word card hangs on the boombox, the
 * creatures for the intro are announced to it, and the factory is disposed of only after the last
 * batch. Each prop is created asynchronously from its template and then handed to its own set-up
 * method. Every creature comes from `Generate`, which leaves it without physics and without a slot
 * until it is dealt or placed.
 */
#include "games/boombox/world/GameWorldController.h"

#include "games/common/GuardedSequence.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline GameWorld {

constexpr float HandScale = 0.5f;
constexpr int IntroVoxlingCount = 10, SoundSheetVoxlingCount = 12;

void GameWorldController::Describe(Description<GameWorldController>& d) {
  using Self = GameWorldController;
  d.Bases<VoxlingWorld>().Mark(Injects<&Self::_cameraVectorResolver, &Self::_playerDataService, &Self::_helpingHand,
                                       &Self::_voxlingFactory, &Self::_voxlingsGroup>());
}

IPromise<> GameWorldController::Setup(Place transform, GameWorldData data, Ref<Sdk::IScene> scene,
                                      Shared<Sdk::IContentSetPayload> contentSet,
                                      std::vector<std::string> colorsBlacklist) {
  using Self = GameWorldController;
  // Stored before the steps are listed, because they take paths and pointers out of `_data` and
  // not from the parameter.
  _data = std::move(data);
  _contentSet = std::move(contentSet);
  _colorsBlacklist = std::move(colorsBlacklist);
  _helpingHand->SetScaleOffset(Vector3(HandScale));

  return Build(transform, scene,
               {{this, &Self::SetupCameras, _data.CameraPath},
                {this, [this] { return SetupShadowFactory(_data); }},
                {this, &Self::SetupReferences},
                {this, &Self::SetupProp, &_data.BoomBoxData, &Self::SetupBoombox},
                {this, &Self::SetupProp, &_data.SoundSheetData, &Self::SetupSoundSheet},
                {this, &Self::SetupProp, &_data.WordCardData, &Self::SetupWordCard},
                {this, [this] { return PrepareVoxlings(_data.VoxlingsData, *_voxlingFactory, *_voxlingsGroup); }},
                {this, &Self::SetupGameplayVoxlings},
                {this, &Self::SetupIntroVoxlings},
                {this, &Self::SetupSoundSheetVoxling},
                {this, &Self::DisposeVoxlingFactory}});
}

// The props

void GameWorldController::SetupReferences() {
  LeftVoxlingCollider = Child(_data.LeftVoxlingColliderPath);
  RightVoxlingCollider = Child(_data.RightVoxlingColliderPath);
  ScoreCardScene = Child(_data.ScoreCardScenePath);
  VoxlingDragZDummy = Child(_data.VoxlingDragZPositionObjectPath);
}

// As a sequence of its own, so that a faulty prop fails the set-up.
IPromise<> GameWorldController::SetupProp(const PropData* prop, void (GameWorldController::*setUp)(const Place&)) {
  // The entity is only requested here. The first step waits for it, so the second can read its
  // value; both share the same promise through their captures.
  auto created = CreateEntity(prop->ObjectTemplateKey);
  return Games::Common::GuardedSequence(
      {{this, [created] { return IPromise<>(created); }}, {this, [=, this] { (this->*setUp)(created->Value()); }}});
}

void GameWorldController::SetupBoombox(const Place& root) {
  // Kept in a member, as the place is also of use to others after the set-up.
  BoomboxRestLocation = Child(_data.BoomBoxData.RestLocation);
  // The parent comes first, so that the world position set next is the one that stays.
  root->SetParent(SceneTransform());
  root->SetPosition(BoomboxRestLocation->Position());
  _boombox = BuildOn<IBoomboxController, IBoomboxView>(root, Make<BoomboxModel>(_data.BoomBoxData.BoomBoxViewData));
  _boombox->SetTransform(root);
  // The slots are looked up below the root by the names in the view data; dealing needs their
  // anchors.
  _boombox->Slots.Find(root, _boombox->View()->Data());
}

void GameWorldController::SetupSoundSheet(const Place& root) {
  auto& data = _data.SoundSheetData;
  root->SetParent(Child(data.SpawnLocation));
  _soundSheet = BuildOn<ISoundSheetController, ISoundSheetView>(root, Make<SoundSheetModel>(data.SoundSheetViewData));
  // Run after the sheet has its parent, whose place it is to take.
  _soundSheet->ResetTransform();
}

void GameWorldController::SetupWordCard(const Place& root) {
  // The attach point is a child of the boombox itself, so the card moves along with it. This needs
  // `_boombox` to be built already.
  root->SetParent(TransformUtilities::GetChild(_boombox->MyTransform(), _boombox->View()->Data().CardAttachPath));
  root->SetLocalPosition(Vector3(0));
  _wordCard =
      BuildOn<IWordCardController, IWordCardView>(root, Make<WordCardModel>(_data.WordCardData.WordCardViewData));
  _wordCard->MyTransform = root;
}

// All creatures of the game

Creatures GameWorldController::Generate(int count, const std::string& prefix) {
  auto voxlings = _voxlingFactory->CreateDomeVoxlings(_data.VoxlingsData.DefaultVoxlingViewData, count, prefix);
  for (auto& voxling : voxlings) {
    // Creatures of one batch would otherwise move in step.
    voxling->ForceDesyncAnimator();
    // Without this they would fall before they have a place to stand on.
    voxling->SetIsRigidBodyEnabled(false);
    voxling->HomeSlot = NoSlot;
  }
  return voxlings;
}

void GameWorldController::SetupGameplayVoxlings() {
  // Any count other than the number of boxes means one spare a round, so 5 gives the same as 4.
  bool hasSpares = _data.ActiveVoxlingCount != BoxCount;
  int perRound = BoxCount + hasSpares;
  for (int i = 0; auto& voxling : Generate(perRound * BoomboxDome::SetCount, "gameplay")) {
    // With spares a round takes four: numbers 0, 4, 8 and so on go to the cubby, and the three
    // after each go to the dome. Without them `i` isn't even counted and all go to the dome.
    bool isSpare = hasSpares && i++ % perRound == 0;
    if (isSpare) voxling->SetActive(false);
    (isSpare ? _cubbyVoxlingsList : _domeVoxlingsList).push_back(voxling);
  }
}

void GameWorldController::SetupIntroVoxlings() {
  _introVoxlingsList = Generate(IntroVoxlingCount, "intro");
  for (auto& voxling : _introVoxlingsList) voxling->SetActive(false);
  // Comes last, when the list that the boombox may want to read is filled.
  _boombox->SetupIntroVoxlings();
}

void GameWorldController::SetupSoundSheetVoxling() {
  _soundSheetVoxlingsList = Generate(SoundSheetVoxlingCount, "outro");
  for (int i = 0; auto& voxling : _soundSheetVoxlingsList) {
    // Places are appended, so they match the creatures by index only because the list starts out
    // empty. The path is formatted with 0 to 11.
    auto spot = SoundSheetVoxlingSpawnLocation.emplace_back(Child(Format(_data.VoxlingSpawnLocationFormat, i++)));
    voxling->SetAsIntroVoxling();
    voxling->SetRootPosition(spot->Position());
    voxling->Transform()->SetRotation(spot->Rotation());
    // Placed and turned already, they only have to be activated when the sheet is shown.
    voxling->SetActive(false);
  }
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline GameWorld
