/*
 * Builds the room for one of two versions of the game and then plays its intro and outro. Setup
 * stores the data and settings and hands the base class a list of steps; SetupReferences fills the
 * public references by looking up fixed paths in the scene. PlayIntro and PlayOutro rely on those
 * references, so Setup must have finished first. The version flag in the settings picks the steps
 * at the start and the routines later.
 */
#include "games/read-along/world/GameWorldController.h"

#include "games/common/world/TileShadow.h"
#include "games/read-along/projector/DragAndDrop.h"
#include "games/read-along/projector/ProjectorController.h"
#include "games/read-along/projector/TextController.h"
#include "legacy/web/PromiseRelay.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm {

// Used twice: the figures are hung here, and SetupReferences gathers the outro's animators from
// below it.
constexpr auto AudiencePath = "HubRoom/Intro/Intro_Dummy";

void GameWorldController::Describe(Description<GameWorldController>& d) {
  d.Bases<WorldSetup>().Mark(Injects<&Self::_sounds, &Self::_jsonService, &Self::_animatedTextureFactory,
                                     &Self::_tileFactory, &Self::_injector>());
}

IPromise<> GameWorldController::Setup(Place transform, const GameWorldData& data, Ref<Sdk::IScene> scene,
                                      Shared<Gameplay::IGameplaySettings> gameplaySettings) {
  // Data and settings are stored before the steps are listed, as StepsOfV2 reads the one and later
  // steps the other.
  _data = data;
  _settings = std::move(gameplaySettings);
  if (_settings->IsGameVersion2) return Build(transform, scene, StepsOfV2());
  // The figures come in before SetupReferences, which would otherwise miss their animators and
  // shadows; the shadow factory comes earlier still, because GiveShadows hands it on.
  return Build(transform, scene,
               {{this, &Self::SetupCameras, data.CameraPath},
                {this, &Self::SetupShadowFactory, data},
                {this, &Self::BringIntoRoom, std::string("Voxling_Prefab")},
                {this, &Self::BringIntoRoom, std::string("Robot_Prefab")},
                {this, &Self::SetupReferences},
                {this, &Self::SetupHomeButton, data.HomeButtonPath}});
}

IPromise<> GameWorldController::BringIntoRoom(const std::string& entityName) {
  return PromiseRelay::Converted(this, CreateEntity(entityName), [this](const Place& figure) {
    auto audience = Child(AudiencePath);
    figure->SetParent(audience);
    // The world position is set after the parent, so the figure stands exactly where the audience
    // does.
    figure->SetPosition(audience->Position());
    return figure;
  });
}

// Gives null when nothing stands at the path. Inactive objects count too, so a control that starts
// hidden is still found.
template <class T>
Ref<T> GameWorldController::FirstAt(const std::string& path) const {
  auto child = Child(path);
  return child ? child->GetBelow<T>(Inactive::Included) : nullptr;
}

void GameWorldController::SetupReferences() {
  const std::string controls = "HubRoom/Intro/Intro_Projector/Proj_Base_grp/Proj_Ctrl_Base/Proj_Ctrl_Base_ROT/";
  SliderController = FirstAt<DragAndDrop>(controls + "Proj_Ctrl_Slider/GlobalSlider_Prefab/Slider_grp");
  ProjectorController = FirstAt<ReadingWithPimm::ProjectorController>("Camera_RT");
  PlayButton = FirstAt<ReadingWithPimm::PlayButton>(controls + "Proj_Ctrl_Button_Left/Left_Button_Collider");
  NextButton = FirstAt<ReadingWithPimm::NextButton>(controls + "Proj_Ctrl_Button_Right/Right_Button_Collider");
  YesButton = FirstAt<ReadingWithPimm::YesButton>("UICanvas/EndGameDialogue/Group/ButtonYes");
  // The search starts at the whole group, and the type alone picks out the button.
  NoButton = FirstAt<ReadingWithPimm::NoButton>("UICanvas/EndGameDialogue/Group");
  PictureButton = FirstAt<ReadingWithPimm::PictureButton>("HubRoom/Intro/Intro_Screen");
  if (auto audience = Child(AudiencePath)) OutroAnimators = audience->GetAllBelow<Animator>();
  if (auto figures = Child("HubRoom/Intro")) GiveShadows(figures);
  EndGameDialogueAnim = FirstAt<Animator>("UICanvas");
  IntroAnimator = FirstAt<Animator>("HubRoom");
  _injector->Inject(ProjectorController);
}

// Looks at the projector and the controls but not at the animators, so true says nothing about
// those.
bool GameWorldController::HasControls() const {
  return ProjectorController && SliderController && PlayButton && NextButton && YesButton && NoButton && PictureButton;
}

void GameWorldController::GiveShadows(const Place& figures) {
  // Needs the shadow factory to be set up already, since each shadow is given a reference to it.
  for (auto& shadow : figures->GetAllBelow<Common::TileShadow>())
    shadow->SetupServices(*_shadowFactory, *_jsonService, *_animatedTextureFactory);
}

void GameWorldController::EnableCamera(bool isEnabled) {
  // Does nothing while there is no camera.
  if (_camera) _camera->SetEnabled(isEnabled);
}

Routine GameWorldController::PlayIntro() {
  // The font size comes from the settings in both versions, and is applied before either intro
  // begins.
  for (auto& word : ProjectorController->TextControllers()) word->SizeFont(_settings->FontSize);
  co_yield _settings->IsGameVersion2 ? PlayIntroV2() : ProjectorController->PlayIntroV1();
}

Routine GameWorldController::PlayOutro() {
  co_yield _settings->IsGameVersion2 ? PlayOutroV2() : ProjectorController->PlayProjectorOutro();
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm
