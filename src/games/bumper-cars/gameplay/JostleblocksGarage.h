#pragma once
#include <array>

#include "games/bumper-cars/arena/JostleblocksArena.h"
#include "legacy/game-kit/pre-render/PreRenderer.h"
#include "legacy/game-kit/tiles/TileFactory.h"
#include "legacy/sdk/content/ContentLoadingService.h"

namespace Ombrel::Keldra::Reading::Jostleblocks {

// Builds the game's cars, once, with their tiles and colours, and moves them between the intro, the rounds and the
// outro.
class JostleblocksGarage final : public Host::Object {
 public:
  using Cars = JostleblocksCar::Cars;
  static void Describe(Host::Description<JostleblocksGarage>& d);

  // Loads what cars are made of. Then `CreateCars` makes as many as the largest round needs.
  IPromise<> LoadCars(const Host::Shared<Sdk::IContentSetPayload>& contentSet);
  IPromise<> LoadMaterials(const Host::Shared<Sdk::IContentSetPayload>& contentSet);
  void CreateCars(const JostleblocksGameDataPayload& game, JostleblocksArena& arena);
  void ShuffleTileColors();

  const Cars& AllCars() const { return _cars; }

  void SetVehiclesForIntro(JostleblocksArena& arena);             // each tile carries its car
  Cars SetVehiclesForRound(JostleblocksArena& arena, int count);  // each car its tile; the others wait unseen
  void SetVehiclesForOutro(JostleblocksArena& arena, const std::string& letter);  // three with that letter stay

 private:
  // One of the two kinds of car, which take turns.
  struct Model {
    Host::Shared<Host::Template> ObjectTemplate;
    std::vector<Host::Shared<Host::Material>> Mats;
  };

  void CreateJostleblocks(const Host::Shared<CharacterSetupInfo>& tileSetupInfo);

  Host::Injected<Sdk::IContentLoadingService> _content;
  Host::Injected<Ioc::Interfaces::IInjector> _injector;
  Host::Injected<ITileFactory> _tileFactory;

  std::array<Model, 2> _models;
  std::vector<Containers::MaterialInfo> _tileColors;
  Cars _cars;
};

// An asset of the game's core bundle, which the packet need not list.
inline Host::Shared<Sdk::IContentItemPayload> CoreAsset(const std::string& key) {
  return Host::Make<Sdk::RuntimeContentItemPayload>(key, key, "Jostleblocks-CoreAssets");
}

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
