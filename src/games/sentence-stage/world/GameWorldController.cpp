#include "games/sentence-stage/world/GameWorldController.h"

#include "games/common/world/TileShadow.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline GameWorld {

constexpr auto FloorPath = "HubRoom/Stage/Stage_Master/Stage_Base_grp/Stage_Ctrl_Base/Platform/ShadowCollider";
constexpr auto TrayPath = "HubRoom/Stage/Stage_Master/Stage_Base_grp/Stage_Ctrl_Base/Shelf_Master/Shelf";

void GameWorldData::Describe(Description<GameWorldData>& d) {
  d.Bases<WorldData>()
      .Field("EarButtonPath", &GameWorldData::EarButtonPath)
      .Field("PictureButtonPath", &GameWorldData::PictureButtonPath)
      .Field("StagePath", &GameWorldData::StagePath)
      .Field("SubmitButtonPath", &GameWorldData::SubmitButtonPath)
      .Field("CurtainButtonPath", &GameWorldData::CurtainButtonPath);
}

void GameWorldController::Describe(Description<GameWorldController>& d) {
  using Self = GameWorldController;
  d.Bases<WorldSetup>().Mark(
      Injects<&Self::_gameRoutineService, &Self::_jsonService, &Self::_animatedTextureFactory>());
}

// Setting up

IPromise<> GameWorldController::Setup(Place transform, const GameWorldData& data, Ref<Sdk::IScene> scene,
                                      Words colorsBlacklist) {
  using Self = GameWorldController;
  Data = data;
  _colorsBlacklist = std::move(colorsBlacklist);
  return Build(transform, scene,
               {{this, &Self::SetupCameras, data.CameraPath},
                {this, &Self::SetupShadowFactory, data},
                {this, &Self::SetupButtons},
                {this, &Self::SetupSceneryShadows},
                {this, &Self::SetupReferences}});
}

void GameWorldController::SetupButtons() {
  EarButtonTransform = SetupButton("Ear", Data.EarButtonPath, EarButtonClicked);
  auto picture = SetupButton("Picture", Data.PictureButtonPath, EarButtonClicked);
  PictureButtonCollider = picture->Get<BoxCollider>();
  SubmitButtonTransform = SetupButton("Submit", Data.SubmitButtonPath, SubmitButtonClicked);
  CurtainButtonTransform = SetupButton("Curtain", Data.CurtainButtonPath, CurtainButtonClicked);
  CurtainButtonPosition = CurtainButtonTransform->Position();
  SetupButton("Floor", FloorPath, FloorButtonClicked);
  SetupButton("Tray", TrayPath, TrayButtonClicked);
}

auto GameWorldController::SetupButton(const std::string& name, const std::string& path, ClickableEvent& clicked)
    -> Place {
  auto button = Require(path, name + " button not found. Exiting.");
  auto passOn = [self = Ref(this), &clicked](Sender sender, ClickArgs args) {
    if (self) clicked.Raise(sender, args);
  };
  _clickableFactory->CreateDefault(button)->ButtonClicked.Add(passOn);
  Log::Info("{0} button created.", name);
  return button;
}

void GameWorldController::SetupSceneryShadows() {
  for (auto& figure : Child("HubRoom")->GetAllBelow<TileShadow>())
    figure->SetupServices(*_shadowFactory, *_jsonService, *_animatedTextureFactory);
}

void GameWorldController::SetupReferences() {
  StageAnimator = Require(Data.StagePath, "Stage not found. Exiting.")->Get<Animator>();
  SliderScript = The<Host::Scenes>().Find<PhrasefestSlider>();
  AudienceTiles = The<Host::Scenes>().FindAll<AudienceTile>();
  for (auto& spectator : AudienceTiles)
    spectator->SetupServices(_gameRoutineService, _jsonService, _animatedTextureFactory);
}

void GameWorldController::ShowArea(bool isLevelEnd) {
  _camera->SetEnabled(!isLevelEnd);
  if (LevelEndArea) LevelEndArea->SetActive(isLevelEnd);
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline GameWorld
