/*
 * Loads the parts of the bumper cars, builds the cars from them and seats cars and tiles where the
 * intro, the rounds and the outro want them. LoadCars and LoadMaterials must both have finished
 * before CreateCars, which takes templates, materials and tile colours from the fields that the
 * loads fill. From then on _cars keeps its order, and the later steps walk it from the front, so a
 * car's index decides its model, its material and whether a round uses it.
 */
#include "games/bumper-cars/gameplay/JostleblocksGarage.h"

#include "games/bumper-cars/arena/Seating.h"
#include "legacy/util/PromiseUtilities.h"
#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Jostleblocks {

constexpr auto TileRootPath = "Tile_Rig/grp_master/ctrl_master/grp_root/ctrl_root";
constexpr int ColorsOfAModel = 4;

void JostleblocksGarage::Describe(Description<JostleblocksGarage>& d) {
  using Self = JostleblocksGarage;
  d.Mark(Injects<&Self::_content, &Self::_injector, &Self::_tileFactory>());
}

IPromise<> JostleblocksGarage::LoadCars(const Shared<Sdk::IContentSetPayload>& contentSet) {
  std::vector<IPromise<>> loads{_content->LoadContentItem<CharacterSetupInfo>(CoreAsset("Jostleblocks_TilesSetupInfo"))
                                    ->Then(this, &JostleblocksGarage::CreateJostleblocks)};
  for (int model : {0, 1}) {
    // The lambda copies model, since it runs after the loop has moved on.
    auto keep = [=, this](const Shared<Template>& loaded) { _models[model].ObjectTemplate = loaded; };
    auto name = Format("BumperCar_Prefab_{0}", model + 1);
    loads.push_back(_content->LoadContentItem<Template>(contentSet, name)->Then(this, keep));
  }
  return PromiseUtilities::All(loads);
}

void JostleblocksGarage::CreateJostleblocks(const Shared<CharacterSetupInfo>& tileSetupInfo) {
  _injector->Inject(tileSetupInfo);
  tileSetupInfo->Init();
  _tileFactory->Setup(tileSetupInfo);
  // A list of the garage's own, because ShuffleTileColors reorders it.
  _tileColors = tileSetupInfo->MaterialsMap->Entries();
}

IPromise<> JostleblocksGarage::LoadMaterials(const Shared<Sdk::IContentSetPayload>& contentSet) {
  std::vector<IPromise<>> loads;
  for (int model : {0, 1}) {
    // Materials are stored in the order in which they arrive, so a place in Mats says nothing of
    // the number in the asset's name. CreateCars needs only that enough of them are there.
    auto keep = [=, this](const Shared<Material>& loaded) { _models[model].Mats.push_back(loaded); };
    for (int color = 1; color <= ColorsOfAModel; ++color) {
      auto name = Format("Vehicle{0}_Mat_{1}", model + 1, color);
      loads.push_back(_content->LoadContentItem<Material>(contentSet, name)->Then(this, keep));
    }
  }
  return PromiseUtilities::All(loads);
}

void JostleblocksGarage::CreateCars(const JostleblocksGameDataPayload& game, JostleblocksArena& arena) {
  auto letters = game.RoundData.front()->AllLetters();
  std::size_t count = 0;
  for (auto& round : game.RoundData) count = std::max(count, round->AllLetters().size());
  // Two models with four materials each give at most 8 different cars, fewer if there are fewer
  // tile colours. Checking before the first car is made keeps the indexing here and in
  // ShuffleTileColors within range.
  if (count > std::min(_models.size() * ColorsOfAModel, _tileColors.size()))
    throw OutOfRangeException(Format("There are not enough colours for {0} cars", count));

  // Car 5 takes model 5 % 2 = 1 and material 5 / 2 = 2, so no two cars share both. The letters
  // start over if the first round has fewer than the largest one.
  for (std::size_t i = 0; i < count; ++i) {
    auto& model = _models[i % _models.size()];
    auto car = TemplateOf<JostleblocksCar>(model.ObjectTemplate).Copy(arena.Owner());
    auto tile = _tileFactory->Create<JostleblocksTile>(Vector3(0), Tile::Size::Small, nullptr, "");
    _injector->Inject(car);
    car->Init(tile, letters[i % letters.size()]);
    car->SetMats(model.Mats.at(i / _models.size()));
    _cars.push_back(car);
  }
  ShuffleTileColors();
}

void JostleblocksGarage::ShuffleTileColors() {
  CollectionUtilities::Shuffle(_tileColors);
  for (std::size_t i = 0; i < _cars.size(); ++i) _cars[i]->Tile->SetMaterial(_tileColors[i].Value());
}

void JostleblocksGarage::SetVehiclesForIntro(JostleblocksArena& arena) {
  for (int place = 0; auto& car : _cars) {
    SeatOn(car->Tile->Owner(), arena.IntroPos);
    SeatOn(car->Owner(), car->Tile->Owner().Find(TileRootPath));
    car->Tile->SetAnimatorFloat("Blend", place++);
    car->SetAnimTrigger("Intro");
  }
}

auto JostleblocksGarage::SetVehiclesForRound(JostleblocksArena& arena, int count) -> Cars {
  for (int index = 0; auto& car : _cars) {
    // The move from the intro's seating happens once, when the flag turns true. Later rounds only
    // show or hide the car.
    if (!std::exchange(car->IsGameplayReady, true)) {
      SeatOn(car->Owner(), arena.Owner());
      car->ResetTilePos();
    }
    car->Owner().SetActive(index++ < count);
  }
  // With 6 cars and a count of 4, cars 0 to 3 are active and returned. The count must not exceed
  // the number of cars, or the range would run past the end.
  return {_cars.begin(), _cars.begin() + count};
}

void JostleblocksGarage::SetVehiclesForOutro(JostleblocksArena& arena, const std::string& letter) {
  for (int place = 0; auto& car : _cars) {
    auto& tile = *car->Tile;
    car->IsDriving = false;
    car->SetAnimatorFloat("WheelSpeed", 0);
    // The place moves on only for a car that stays, so these get 0, 1, 2 and so on whatever their
    // index. Once TargetsPerRound are placed, a further car with the letter is put away too.
    if (place < TargetsPerRound && tile.Letter() == letter) {
      SeatOn(tile.Owner(), arena.OutroPos);
      SeatOn(car->Owner(), arena.OutroPos);
      tile.SetAnimatorFloat("Blend", place);
      car->SetAnimatorFloat("TurnLeftAmount", place++);
      car->SetAnimTrigger("Outro");
    } else {
      car->Active = false;
      tile.Shadow->SetIsEnabled(false);
      car->Owner().SetActive(false);
      tile.Owner().SetActive(false);
    }
  }
}

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
