#pragma once
#include "games/common/world/WorldSetup.h"
#include "games/sentence-stage/world/AudienceTile.h"
#include "games/sentence-stage/world/PhrasefestSlider.h"
#include "host/physics/BoxCollider.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline GameWorld {

inline namespace Data {

struct GameWorldData : WorldData {
  static void Describe(Host::Description<GameWorldData>& d);

  std::string EarButtonPath, PictureButtonPath, StagePath, SubmitButtonPath, CurtainButtonPath;
};

}  // namespace Data

// The theatre as the game sees it: its buttons, the slider and the audience.
class GameWorldController final : public WorldSetup {
 public:
  using ClickableEvent = Ui::Clickables::ClickableEvent;
  static void Describe(Host::Description<GameWorldController>& d);
  GameWorldController() : WorldSetup(Failures::LoggedAndReported) {}

  IPromise<> Setup(Place transform, const GameWorldData& data, Host::Ref<Sdk::IScene> scene, Words colorsBlacklist);

  // They are raised also while a button is down. The picture counts as the ear button.
  ClickableEvent EarButtonClicked, SubmitButtonClicked, CurtainButtonClicked, FloorButtonClicked, TrayButtonClicked;

  GameWorldData Data;
  Host::Shared<BasicGameplaySettings> Settings;

  Host::Ref<Host::Camera> MainCamera() const { return _camera; }
  Host::Ref<Host::Animator> StageAnimator;
  Host::Ref<PhrasefestSlider> SliderScript;
  std::vector<Host::Ref<AudienceTile>> AudienceTiles;
  Place EarButtonTransform, SubmitButtonTransform, CurtainButtonTransform, LevelEndArea;
  Host::Vector3 CurtainButtonPosition{0};
  Host::Ref<Host::BoxCollider> PictureButtonCollider;

  void CancelHelpingHandMovement() {}
  void ShowMainArea() { ShowArea(/*isLevelEnd=*/false); }
  void ShowLevelEndArea() { ShowArea(/*isLevelEnd=*/true); }

 private:
  void SetupButtons();
  Place SetupButton(const std::string& name, const std::string& path, ClickableEvent& clicked);
  void SetupSceneryShadows();
  void SetupReferences();
  void ShowArea(bool isLevelEnd);

  Host::Injected<IGameRoutineService> _gameRoutineService;
  Host::Injected<JsonServices::V1::Interfaces::IJsonService> _jsonService;
  Host::Injected<IAnimatedTextureFactory> _animatedTextureFactory;
  Words _colorsBlacklist;
};

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline GameWorld
