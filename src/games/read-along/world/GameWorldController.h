/*
 * Declares the keeper of the game's room, which gathers the scene's controls for others to use and
 * owns what the second version adds to it. Callers run Setup, wait for its promise, and may then
 * ask HasControls and play the intro and the outro. The private part falls into two groups: the
 * finding of references shared by both versions, and the loading and placing of vehicles, tiles
 * and robot for the second. Those steps pass their results on through the fields at the end, so
 * their order matters.
 */
#pragma once
#include "games/common/sound/GameSounds.h"
#include "games/common/world/WorldSetup.h"
#include "games/read-along/gameplay/BasicGameplaySettings.h"
#include "games/read-along/world/Buttons.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"
#include "legacy/game-kit/tiles/TileFactory.h"

namespace Ombrel::Keldra::Reading::ReadingWithPimm {

using GameWorldData = Common::WorldData;

// Finds the projector, the slider and the buttons, brings in the audience, and plays the intro and the outro. In the
// first version a Voxling and a robot come into the room; in the second the robot leads nine tiles in their vehicles.
class GameWorldController final : public Common::WorldSetup {
 public:
  using Animators = std::vector<Host::Ref<Host::Animator>>;

  static void Describe(Host::Description<GameWorldController>& d);
  GameWorldController() : WorldSetup(Failures::LoggedAndReported) {}

  // Must resolve before PlayIntro or PlayOutro, which read the settings and the projector without
  // a check.
  IPromise<> Setup(Place transform, const GameWorldData& data, Host::Ref<Sdk::IScene> scene,
                   Host::Shared<Gameplay::IGameplaySettings> gameplaySettings);
  const GameWorldData& Data() const { return _data; }
  bool HasControls() const;  // all were found, and still stand

  Host::Routine PlayIntro();
  Host::Routine PlayOutro();
  void ShowMainArea() { EnableCamera(true); }
  void ShowLevelEndArea() { EnableCamera(false); }

  Host::Injected<IHelpingHandService> HelpingHand;
  // This member and several below bear the name of their type and hide it inside the class, so the
  // type is written with its namespace.
  Host::Ref<ReadingWithPimm::ProjectorController> ProjectorController;
  Host::Ref<DragAndDrop> SliderController;
  Host::Ref<ReadingWithPimm::PlayButton> PlayButton;
  Host::Ref<ReadingWithPimm::NextButton> NextButton;
  Host::Ref<ReadingWithPimm::YesButton> YesButton;
  Host::Ref<ReadingWithPimm::NoButton> NoButton;
  Host::Ref<ReadingWithPimm::PictureButton> PictureButton;
  Host::Ref<Host::Animator> EndGameDialogueAnim, IntroAnimator;
  // Gathered from below the audience, so in the first version it includes the figures brought in
  // during Setup.
  Animators OutroAnimators;

 private:
  using Self = GameWorldController;

  // CreateVehicle uses up the materials from the front but leaves the last one, so the list must
  // hold at least one when the vehicles are made.
  struct VehicleKind {
    Host::Shared<Host::Template> ObjectTemplate;
    std::vector<Host::Shared<Host::Material>> Materials;  // in the order of their arrival
  };

  void SetupReferences();
  // Defined in GameWorldController.cpp and so of use there alone, as Load is in GameWorldV2.cpp.
  template <class T>
  Host::Ref<T> FirstAt(const std::string& path) const;
  IPromise<> BringIntoRoom(const std::string& entityName);
  void GiveShadows(const Place& figures);
  void EnableCamera(bool isEnabled);

  // GameWorldV2.cpp
  Promise<>::Factories StepsOfV2();
  template <class T>
  IPromise<Host::Shared<T>> Load(const std::string& name, const std::string& bundleName);
  IPromise<> LoadIntroSet();
  IPromise<> LoadVehicles();
  IPromise<> LoadVehicleMaterials();
  void CreateVehicles();
  void CreateVehicle(VehicleKind& kind);
  void CreateTile(const TileSetupData& setupData);
  void AssignTileColor(const Place& tile, const std::string& meshPath, int rColor);
  void PlaceIntroSet();
  IPromise<> SetupRobotV2();
  void PutIntoIntroSet(const Place& object);
  Host::Routine PlayIntroV2();
  Host::Routine PlayOutroV2();
  Host::Animator& CameraAnimator() const;
  // With a set index of 3 this gives "VehicleSet_3"; both the vehicles and their materials are
  // loaded from it.
  std::string VehicleBundle() const { return Host::Format("VehicleSet_{0}", _settings->VehicleSetIndex); }

  Host::Injected<Common::GameSounds> _sounds;
  Host::Injected<JsonServices::V1::Interfaces::IJsonService> _jsonService;
  Host::Injected<IAnimatedTextureFactory> _animatedTextureFactory;
  Host::Injected<ITileFactory> _tileFactory;
  Host::Injected<Ioc::Interfaces::IInjector> _injector;

  GameWorldData _data;
  Host::Shared<Gameplay::IGameplaySettings> _settings;

  // Stays empty in the first version. In the second LoadIntroSet fills it, and the vehicles,
  // tiles, robot and camera are hung below it.
  Place _introSet;
  // Kept from LoadVehicles for CreateVehicles and AssignTileColor.
  Host::Shared<CharacterSetupInfo> _tileSetupInfo;
  // The loading callbacks hold references to these elements, which a fixed array never moves.
  std::array<VehicleKind, 2> _vehicleKinds;
  // Run in parallel: the car and the tile at one index belong together and get the same blend
  // value.
  Animators _cars, _tiles;
  Host::Ref<Host::Animator> _robotAnim;
};

using IGameWorldController = GameWorldController;

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm
