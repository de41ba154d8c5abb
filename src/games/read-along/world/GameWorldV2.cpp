/*
 * Sets up and plays the second version's parade, in which nine vehicles with a tile each, and a
 * robot, move within a loaded intro set. StepsOfV2 gives the order: load the set, then vehicles
 * and materials, then create the pairs, place everything and add the robot. Results pass from step
 * to step through the controller's fields. Movement is left to the animators: they are told the
 * version and a place in the row beforehand, and PlayIntroV2 and PlayOutroV2 merely pull the
 * triggers and wait a fixed time.
 */
#include "games/read-along/projector/ProjectorController.h"
#include "games/read-along/world/GameWorldController.h"
#include "host/frame/Chance.h"
#include "legacy/util/PromiseUtilities.h"
#include "legacy/web/PromiseRelay.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm {

constexpr auto SharedBundle = "RWP-V2_SharedAssets";
// Nine vehicles of two kinds make five of the first and four of the second, so with four materials
// the first kind repeats its last one once.
constexpr int VehicleCount = 9, MaterialsOfAKind = 4, TileColors = 8;

// Any index other than 1 or 2, 0 included, gets the last sound.
static const char* IntroSound(int introIndex) {
  if (introIndex == 1) return "ZUVUZ_Intro_vA_29B_SFX";
  return introIndex == 2 ? "ZUVUZ_Intro_vB_12_SFX" : "ZUVUZ_Intro_vC_08B_SFX";
}

// The vehicles' shadows are those of the intro set; all others are the world's.
Promise<>::Factories GameWorldController::StepsOfV2() {
  // Each step leans on earlier ones: LoadIntroSet needs the projector from SetupReferences,
  // LoadVehicles needs the set for its shadows, and CreateVehicles needs the templates and
  // materials. The shadow factory is set up again only after the vehicles have theirs, and before
  // the robot gets its own.
  return {{this, &Self::SetupShadowFactory, _data},
          {this, &Self::SetupReferences},
          {this, &Self::LoadIntroSet},
          {this, &Self::LoadVehicles},
          {this, &Self::LoadVehicleMaterials},
          {this, &Self::CreateVehicles},
          {this, &Self::SetupShadowFactory, _data},
          {this, &Self::PlaceIntroSet},
          {this, &Self::SetupRobotV2}};
}

// Loading

template <class T>
IPromise<Shared<T>> GameWorldController::Load(const std::string& name, const std::string& bundleName) {
  return _contentLoadingService->LoadContentItem<T>(Make<Sdk::RuntimeContentItemPayload>(name, name, bundleName));
}

IPromise<> GameWorldController::LoadIntroSet() {
  // There are only two sets, so index 2 shares "Intro_2" with index 1 although its sound differs.
  auto name = _settings->IntroIndex == 0 ? "Intro_1" : "Intro_2";
  return PromiseRelay::Converted(this, Load<Template>(name, SharedBundle), [this](const Shared<Template>& set) {
    _introSet = set->Copy(ProjectorController->IntroAnimator->Owner());
    _introSet->SetLocalPosition(Vector3(0));
    return _introSet;
  });
}

IPromise<> GameWorldController::LoadVehicles() {
  // The info gets its services before Init, and the tile factory receives it after both. It is
  // kept as well, for the tiles' setup data and colours.
  auto setUpTiles = [this](const Shared<CharacterSetupInfo>& info) {
    _injector->Inject(info);
    info->Init();
    _tileFactory->Setup(info);
    return _tileSetupInfo = info;
  };
  auto setUpShadows = [this](const Shared<ShadowSetupInfo>& info) {
    // Points the shared factory at the intro set, which must be loaded by now.
    _shadowFactory->Setup(_introSet, info);
    return info;
  };
  std::vector<IPromise<>> loads{
      PromiseRelay::Converted(this, Load<CharacterSetupInfo>("RWP_TilesSetupInfo", SharedBundle), setUpTiles),
      PromiseRelay::Converted(this, Load<ShadowSetupInfo>("RWP_ShadowSetupInfo", SharedBundle), setUpShadows)};
  for (int number = 1; auto& kind : _vehicleKinds) {
    // The reference is to an element of a member array, so it still holds when the load ends after
    // the loop has.
    auto keep = [&kind](const Shared<Template>& vehicle) { kind.ObjectTemplate = vehicle; };
    loads.push_back(Load<Template>(Format("Vehicle_Prefab_{0}", number++), VehicleBundle())->Then(this, keep));
  }
  return PromiseUtilities::All(loads);
}

// Asks for eight materials, from "Vehicle1_Mat_1" to "Vehicle2_Mat_4". They are kept as they
// arrive, so the order of coats can differ from one run to the next.
IPromise<> GameWorldController::LoadVehicleMaterials() {
  std::vector<IPromise<>> loads;
  for (int number = 1; auto& kind : _vehicleKinds) {
    auto keep = [&kind](const Shared<Material>& material) { kind.Materials.push_back(material); };
    for (int coat = 1; coat <= MaterialsOfAKind; ++coat)
      loads.push_back(Load<Material>(Format("Vehicle{0}_Mat_{1}", number, coat), VehicleBundle())->Then(this, keep));
    // Counted up after the inner loop, because the four names of a kind share one number.
    ++number;
  }
  return PromiseUtilities::All(loads);
}

// The parade

void GameWorldController::CreateVehicles() {
  auto setupData = _tileSetupInfo->GetSetupData<TileSetupData>();
  for (int index = 0; index < VehicleCount; ++index) {
    // Even indexes take the first kind and odd ones the second. Car and tile are made in the same
    // turn, which keeps the two lists in step.
    CreateVehicle(_vehicleKinds[index % _vehicleKinds.size()]);
    CreateTile(*setupData);
  }
}

// Each takes its kind's next material, until only the last is left.
void GameWorldController::CreateVehicle(VehicleKind& kind) {
  auto vehicle = kind.ObjectTemplate->Copy();
  PutIntoIntroSet(vehicle);
  auto animator = _cars.emplace_back(vehicle->GetBelow<Animator>());
  _shadowFactory->Create(animator->Owner(), "Car", /*isRound=*/true)->SetIsEnabled(true);

  // The whole vehicle wears one material, whatever number of renderers it has.
  for (auto& renderer : vehicle->GetAllBelow<Renderer>()) renderer->SetMaterial(kind.Materials.front());
  // With four materials the list shrinks 4, 3, 2, 1 and then stays, so a fifth vehicle looks like
  // the fourth and front() has something to give.
  if (kind.Materials.size() > 1) kind.Materials.erase(kind.Materials.begin());
}

void GameWorldController::CreateTile(const TileSetupData& setupData) {
  auto tile = _tileFactory->Create(Vector3(0), Tile::Size::Small, _introSet);
  // Drawn anew for each tile, so two tiles can have the same colour.
  AssignTileColor(tile, setupData.SkinnedMeshParentPath, The<Chance>().Int(0, TileColors));
  _animatedTextureFactory->Create(tile, setupData.AnimatedTextureSetupData)->Run();
  PutIntoIntroSet(tile);
  _tiles.push_back(tile->GetBelow<Animator>());
}

void GameWorldController::AssignTileColor(const Place& tile, const std::string& meshPath, int rColor) {
  auto renderer = tile->Find(meshPath)->GetBelow<Renderer>();
  // Both material slots of the mesh get the same colour.
  for (int slot : {0, 1}) renderer->SetMaterial(_tileSetupInfo->MaterialsMap->Entries().at(rColor).Value(), slot);
}

void GameWorldController::PlaceIntroSet() {
  ProjectorController->Room->SetLocalPosition({0, -0.1f, -1.184f});
  _introSet->SetLocalPosition({0, 0, -0.06f});
  // The camera's coordinator moves into the set as well, so it shares the set's offset.
  PutIntoIntroSet(ProjectorController->CameraCoordinator->Owner());
  for (int index = 0; index < VehicleCount; ++index) {
    // Both get the same index, so car 3 and tile 3 blend to the same place in the parade.
    for (auto& animator : {_cars[index], _tiles[index]}) {
      animator->SetFloat("Version", _settings->IntroIndex);
      animator->SetFloat("Blend", index);
    }
  }
  CameraAnimator().SetFloat("Version", _settings->IntroIndex);
}

IPromise<> GameWorldController::SetupRobotV2() {
  return PromiseRelay::Converted(this, CreateEntity("Robot_Prefab"), [this](const Place& robot) {
    PutIntoIntroSet(robot);
    _robotAnim = robot->GetBelow<Animator>();
    _robotAnim->SetFloat("Version", _settings->IntroIndex);
    // By now the factory serves the world again, so the robot's shadows are made with the world's
    // setup and not with that of the vehicles.
    GiveShadows(_robotAnim->Owner());
    return robot;
  });
}

void GameWorldController::PutIntoIntroSet(const Place& object) {
  object->SetParent(_introSet);
  // Set after the parent, since a local position counts from whatever the parent is at that
  // moment. Vehicles and tiles thus share one origin, and their animations have to spread them
  // out.
  object->SetLocalPosition(Vector3(0));
}

// Looked up anew at each call, and needs the projector and an animator below its coordinator.
Animator& GameWorldController::CameraAnimator() const {
  return *ProjectorController->CameraCoordinator->Owner().GetBelow<Animator>();
}

// Coming and going

Routine GameWorldController::PlayIntroV2() {
  for (auto parade : {&_cars, &_tiles})
    for (auto& animator : *parade) animator->SetTrigger("Intro");
  // The screen and the projector learn the version only here; cars, tiles, camera and robot were
  // told during setup.
  ProjectorController->ScreenAnimator_V2->SetFloat("Version", _settings->IntroIndex);
  ProjectorController->ProjectorAnimator_V2->SetFloat("Version", _settings->IntroIndex);
  _sounds->PlaySound(IntroSound(_settings->IntroIndex));
  CameraAnimator().SetTrigger("IntroPlay");
  _robotAnim->SetTrigger("Intro");
  // A fixed wait for the whole intro: no animator reports its end, so a change in the animations'
  // length must be made here too.
  co_yield 8.3s;
}

Routine GameWorldController::PlayOutroV2() {
  _sounds->PlaySound("ZUVUZ_Outro_vA_52_SFX");
  ProjectorController->Confetti->SetActive(true);
  // Tiles, camera and robot take part in the outro; the cars get no trigger.
  for (auto& tile : _tiles) tile->SetTrigger("Outro");
  CameraAnimator().SetTrigger("OutroPlay");
  _robotAnim->SetTrigger("Outro");
  // Also a fixed time, counted from the moment the triggers are pulled.
  co_yield 4.27s;
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm
