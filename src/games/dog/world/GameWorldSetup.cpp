/*
 * Builds the scene of a level from its description. Setup keeps what the caller supplies and hands
 * Build a list of steps, some plain calls and some promises. The steps work together through the
 * controller's fields, so their order counts: one step makes a group or factory and a later one
 * fills or reads it. Several entities are created by key and passed to a setup method, which
 * either places the object or hides it as a template for a factory.
 */
#include "games/dog/world/GameWorldController.h"

#include "games/common/GuardedSequence.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameWorld {

constexpr float HandScale = 0.6f;

void GameWorldController::Describe(Description<GameWorldController>& d) {
  using Self = GameWorldController;
  d.Bases<VoxlingWorld>().Mark(Injects<&Self::_container, &Self::_propFactory, &Self::_cameraVectorResolver,
                                       &Self::_sounds, &Self::_waitPromiseService, &Self::_helpingHand>());
}

IPromise<> GameWorldController::Setup(Place transform, Ref<Sdk::IScene> scene, Supplies supplies) {
  using Self = GameWorldController;
  // Stored before the steps are built, because the setup of bones, cards and score board reads its
  // materials from the member; the argument is moved from here on.
  _supplies = std::move(supplies);
  _contentSet = _supplies.ContentSet;
  _colorsBlacklist = _supplies.ColorsBlacklist;

  // Versions are numbered from 0: a count of 3 gives 0, 1, 2. A count of 0 or less still gives the
  // single version 0, so the list is not empty.
  std::vector<int> exitVersions(std::max(Data().ExitAnimationVersionCount, 1));
  std::iota(exitVersions.begin(), exitVersions.end(), 0);
  _exitAnimations.emplace(exitVersions);
  _helpingHand->SetScaleOffset(Vector3(HandScale));

  auto with = [this](const std::string& entity, void (Self::*setUp)(Place)) {
    return Promises::V1::Core::SequenceStep(this, &Self::WithEntity, entity, std::bind_front(setUp, this));
  };
  // SetupDog has to precede SetupVoxlingGoals and SetupBoneGoalHitbox, which search the dog.
  // SetupVoxlings makes the factory that SetupVoxlingJumps completes, and SetupVoxlingGoals the
  // group that SetupGoalVfx fills.
  return Build(transform, scene,
               {{this, &Self::SetupCameras},
                {this, [this] { return SetupShadowFactory(Data()); }},
                with(Data().DogData.ObjectTemplateKey, &Self::SetupDog),
                {this, &Self::SetupVoxlings},
                {this, &Self::SetupVoxlingJumps},
                {this, &Self::SetupVoxlingGoals},
                {this, &Self::SetupGoalVfx},
                with(Data().BonesData.ObjectTemplateKey, &Self::SetupBones),
                {this, &Self::SetupBoneGoalHitbox},
                with(Data().CardsData.ObjectTemplateKey, &Self::SetupCards),
                with(Data().LevelEndAreaData.ScoreBoardKey, &Self::SetupScoreBoard),
                {this, &Self::SetupRoundEndPositions}});
}

// What `use` throws fails the promise.
IPromise<> GameWorldController::WithEntity(const std::string& name, std::function<void(Place)> use) {
  // Creation starts before the sequence is made. The first step waits for it, so the second can
  // read Value(); both hold the promise by copy.
  auto entity = CreateEntity(name);
  return Games::Common::GuardedSequence(
      {{this, [entity] { return IPromise<>(entity); }}, {this, [entity, use] { use(entity->Value()); }}});
}

Place GameWorldController::AsHiddenTemplate(Place original) const {
  // The original stays in the scene, inactive. Its local pose is kept through the change of
  // parent, so its pose in the world may shift.
  original->SetParent(_transform, Keep::LocalPose);
  original->SetActive(false);
  return original;
}

void GameWorldController::SetupCameras() {
  // The old camera goes off before the new one takes over, so the two are not active together.
  Require(Data().CameraPath, "Camera transform not found. Exiting.")->SetActive(false);
  WorldSetup::SetupCameras(Data().NewCameraPath);
  _camera->Owner().SetActive(true);
  _levelEndArea = Require(Data().LevelEndAreaData.LevelEndAreaGoPath, "Level-end transform not found. Exiting.");
}

// The dog and its boxes

void GameWorldController::SetupDog(Place root) {
  auto spawn = Child(Data().DogData.SpawnLocation);
  root->SetParent(spawn);
  // Set after the parent, so that the dog stands at the spawn point whatever the new parent does
  // to its pose.
  root->SetPosition(spawn->Position());
  _dog = _propFactory->Build<IDogController, IDogView>(root, Make<DogModel>(Data().DogData.DogViewData));
  _dog->ButtonClicked.Add({this, &GameWorldController::OnSubmitButtonClicked});
  Dog().Transform->SetActive(false);
}

IPromise<> GameWorldController::SetupVoxlingGoals() {
  auto& roots = Dog().VoxlingGoalSceneObjects;
  if (roots.empty()) return OnSetupException("No goal hitboxes set for voxlings. Exiting.");
  _goalBoxes = _container->Resolve<IGoalBoxGroupController>();
  _goalBoxes->Setup(Effects());
  // Each listed object becomes one box with a model of its own, in the order of the dog's list.
  for (auto& root : roots) {
    auto model = Make<GoalBoxModel>(Data().GoalBoxData.DefaultGoalBoxViewData);
    _goalBoxes->Goals.push_back(_propFactory->Build<IGoalBoxController, IGoalBoxView>(root, model));
  }
  return Promise<>::Resolved();
}

IPromise<> GameWorldController::SetupGoalVfx() {
  auto add = [this](const std::string& entity, GoalBoxVfxType type) {
    return WithEntity(entity, [this, type](Place effect) { _goalBoxes->SetVfx(type, effect); });
  };
  // The two effects load side by side, and the step is done when both are set.
  return PromiseUtilities::All({add(Data().GoalBoxData.PulseVfxKey, GoalBoxVfxType::Pulse),
                                add(Data().GoalBoxData.BurstVfxKey, GoalBoxVfxType::Burst)});
}

IPromise<> GameWorldController::SetupBoneGoalHitbox() {
  auto mouth = Dog().BoneGoalTransform;
  if (mouth) _boneGoalHitbox = mouth->Get<Renderer>();
  return _boneGoalHitbox ? Promise<>::Resolved() : OnSetupException("Hitbox not found. Exiting.");
}

// What creatures are made of

IPromise<> GameWorldController::SetupVoxlings() {
  _voxlingViewData = std::make_shared<const VoxlingViewData>(Data().VoxlingsData.DefaultVoxlingViewData);
  _voxlings = _container->Resolve<IVoxlingsGroupController>();
  _voxlings->Setup(Effects());
  _voxlingFactory = _container->Resolve<IVoxlingFactory>();
  return PrepareVoxlings(Data().VoxlingsData, *_voxlingFactory, *_voxlings);
}

IPromise<> GameWorldController::SetupVoxlingJumps() {
  auto& key = Data().VoxlingsData.JumpCurveInfoKey;
  // The promise returned covers the assignment as well, so whoever waits for it finds the default
  // curve in place.
  return _contentLoadingService->LoadContentItem<VoxlingJumpCurve>(_contentSet, key)
      ->Then(this, [this](const Shared<VoxlingJumpCurve>& curve) { _voxlingFactory->DefaultJumpCurve = curve; });
}

// Bones, cards and the level-end area

void GameWorldController::SetupBones(Place original) {
  auto& data = Data().BonesData;
  _pile = _container->Resolve<IIntroBonesPileController>();
  _pile->Setup(Child(data.PushBoneGoPath), data.IntroBonesPileData);
  _boneFactory = _container->Resolve<IBoneFactory>();
  _boneFactory->Setup(AsHiddenTemplate(original), _transform, data.ShadowViewData, _supplies.BoneMaterial);
}

void GameWorldController::SetupCards(Place original) {
  _cardFactory = _container->Resolve<ICardFactory>();
  _cardFactory->Setup(AsHiddenTemplate(original), _transform, Data().CardsData.CardViewData, _supplies.CardMaterial);
}

void GameWorldController::SetupScoreBoard(Place root) {
  auto& data = Data().LevelEndAreaData;
  // Unlike bones and cards, the board hangs under the scene's owner and not under the level; only
  // its position comes from a spot in the level.
  root->SetParent(_scene->Owner());
  root->SetPosition(Child(data.ScoreBoardSpawnLocation)->Position());
  auto model = Make<ScoreBoardModel>(data.ScoreBoardViewData);
  _scoreBoard = _propFactory->Build<IScoreBoardController, IScoreBoardView>(root, model);
  _scoreBoard->SetMaterials(_supplies.CardMaterial, _supplies.ScoreCardMaterial);
}

void GameWorldController::SetupRoundEndPositions() {
  auto& data = Data().LevelEndAreaData;
  Require(data.RoundEndPosition, "Round end position not found. Exiting.");
  // Cleared so that a repeated setup does not add to the earlier celebrations.
  _celebrations.clear();
  // The count is the number of creatures a list of spots is meant for. Lists of 1, 2 and 3 spots
  // give six controllers with the counts 1, 2, 2, 3, 3, 3; an empty list still uses up its number.
  for (int count = 1; auto& spots : data.LevelEndVoxlingPositionPathsByCount) {
    for (auto& path : spots) {
      _celebrations.push_back(_container->Resolve<IVoxlingCelebrationController>());
      _celebrations.back()->Setup(Child(path), count, data.DefaultCelebrationViewData);
    }
    ++count;
  }
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameWorld
