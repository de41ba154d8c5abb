/*
 * Loads what a world's creatures are made of and hands it to the factories that build and animate
 * them. `PrepareVoxlings` keeps the stock and the factory for its steps, passes the group's events
 * on as the world's own, and then runs the steps as one sequence. Each step reads its keys from
 * the stock, and the results end up in the factories or in fields of the world.
 */
#include "games/common/voxlings/VoxlingWorld.h"

#include "games/common/GuardedSequence.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Games::Common {

void VoxlingStock::Describe(Description<VoxlingStock>& d) {
  using Self = VoxlingStock;
  d.Field("ObjectTemplateKeys", &Self::ObjectTemplateKeys)
      .Field("MaterialsMapKey", &Self::MaterialsMapKey)
      .Field("NormalWalkStyleKeys", &Self::NormalWalkStyleKeys)
      .Field("JumpWalkStyleKeys", &Self::JumpWalkStyleKeys)
      .Field("RandomAnimationKeys", &Self::RandomAnimationKeys)
      .Field("LookAtViewData", &Self::LookAtViewData)
      .Field("StartingPositionPaths", &Self::StartingPositionPaths)
      .Field("RestRegionMarkerPath", &Self::RestRegionMarkerPath)
      .Field("NormalSpawnRegionPaths", &Self::NormalSpawnRegionPaths)
      .Field("TutorialSpawnRegionPaths", &Self::TutorialSpawnRegionPaths)
      .Field("JumpCurveInfoKey", &Self::JumpCurveInfoKey);
}

void VoxlingWorld::Describe(Description<VoxlingWorld>& d) {
  using Self = VoxlingWorld;
  d.Bases<WorldSetup>().Mark(Injects<&Self::_engineMvcRequestFactory, &Self::_mvcFactory, &Self::_walkerFactory,
                                     &Self::_randomAnimationFactory, &Self::_lookAtTargetFactory>());
}

IPromise<> VoxlingWorld::PrepareVoxlings(const VoxlingStock& stock, VoxlingFactoryBase& factory,
                                         VoxlingGroupBase& group) {
  using Self = VoxlingWorld;
  _stock = &stock;
  _factory = &factory;
  // Each call adds handlers, so preparing twice with the same group would raise each of its events
  // twice.
  Relay(group.Dragged, &Self::VoxlingDragged);
  Relay(group.VoxlingStateChanged, &Self::VoxlingStateChanged);
  // Materials have to come before the creatures, because `TakeVoxlingTemplates` hands the loaded
  // map to the factory.
  return GuardedSequence({{this, &Self::SetupVoxlingMaterials},
                          {this, &Self::SetupVoxlings},
                          {this, &Self::SetupLookAtFactory},
                          {this, &Self::SetupPathing},
                          {this, &Self::SetupRandomAnimation}});
}

// Its return type is deduced from the body, so this definition must stay above the steps that call
// it.
template <class T>
auto VoxlingWorld::LoadAll(const std::vector<std::string>& names) {
  return _contentLoadingService->LoadContentItems<T>(_contentSet, names);
}

IPromise<> VoxlingWorld::SetupVoxlingMaterials() {
  return _contentLoadingService->LoadContentItem<MaterialDictionary>(_contentSet, _stock->MaterialsMapKey)
      ->Then(this, [this](const Shared<MaterialDictionary>& materials) { _voxlingMaterialsMap = materials; });
}

IPromise<> VoxlingWorld::SetupVoxlings() {
  return _contentLoadingService->CreateEntities(_scene, _stock->ObjectTemplateKeys)
      ->Chain(this, &VoxlingWorld::TakeVoxlingTemplates);
}

IPromise<> VoxlingWorld::TakeVoxlingTemplates(const std::vector<Ref<Sdk::IEntity>>& entities) {
  std::vector<Place> templates;
  for (auto& entity : entities) {
    auto& original = entity->Owner();
    original.SetParent(_transform, Keep::LocalPose);
    // The originals serve only as templates for the factory, so they are kept out of sight under
    // the world's root.
    original.SetActive(false);
    templates.push_back(original);
  }
  _factory->Setup(templates, _transform, _voxlingMaterialsMap, _colorsBlacklist);
  for (auto& path : _stock->StartingPositionPaths) _voxlingStartPoints.push_back(Child(path));
  // The blacklist may leave no colour to use. Asked after `Setup`, this makes the preparation fail
  // here and not at the first creature.
  return _factory->CanCreate() ? Promise<>::Resolved() : OnSetupException("No Voxling colour is allowed.");
}

void VoxlingWorld::SetupLookAtFactory() {
  _lookAtTargetFactory->Setup(Make<LookAtTargetModel>(_stock->LookAtViewData));
}

IPromise<> VoxlingWorld::SetupPathing() {
  auto useStyles = [this](const Keldra::Reading::PathFinding::WalkStyles& styles) {
    _walkerFactory->SetupNormalStyles(styles);
  };
  IPromise<> walks = LoadAll<WalkStyle>(_stock->NormalWalkStyleKeys)->Then(this, useStyles);
  if (!LoadsJumpWalkStyles()) return walks;
  // Only the normal styles go to the walker factory. The jump styles are just loaded, at the same
  // time, and the step ends when both are there.
  return PromiseUtilities::All({walks, LoadAll<WalkStyle>(_stock->JumpWalkStyleKeys)});
}

IPromise<> VoxlingWorld::SetupRandomAnimation() {
  return LoadAll<RandomAnimBehaviorData>(_stock->RandomAnimationKeys)
      ->Then(this, [this](const IRandomizedAnimationFactory::Data& breaks) { _randomAnimationFactory->Setup(breaks); });
}

}  // namespace Ombrel::Games::Common
