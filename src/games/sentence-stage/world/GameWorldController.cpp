#include "games/sentence-stage/world/GameWorldController.h"

#include "games/common/world/TileShadow.h"
#include "games/sentence-stage/gameplay/PracticeGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline GameWorld {

constexpr auto FloorPath = "HubRoom/Stage/Stage_Master/Stage_Base_grp/Stage_Ctrl_Base/Platform/ShadowCollider";
constexpr auto TrayPath = "HubRoom/Stage/Stage_Master/Stage_Base_grp/Stage_Ctrl_Base/Shelf_Master/Shelf";
constexpr auto CheckWithTheSlider = "narr_drag_the_slider_and_read_out_loud_to_check_your_answer";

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
  d.Bases<WorldSetup>().Mark(Injects<&Self::_gameAudioService, &Self::_sounds, &Self::_gameRoutineService,
                                     &Self::_jsonService, &Self::_animatedTextureFactory>());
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
  using enum Prompts;
  EarButtonTransform = SetupButton("Ear", Data.EarButtonPath, EarButtonClicked, AreCutShort);
  auto picture = SetupButton("Picture", Data.PictureButtonPath, EarButtonClicked, AreCutShort);
  PictureButtonCollider = picture->Get<BoxCollider>();
  SubmitButtonTransform = SetupButton("Submit", Data.SubmitButtonPath, SubmitButtonClicked, AreCutShort);
  CurtainButtonTransform = SetupButton("Curtain", Data.CurtainButtonPath, CurtainButtonClicked, GoOn);
  CurtainButtonPosition = CurtainButtonTransform->Position();
  SetupButton("Floor", FloorPath, FloorButtonClicked, GoOn);
  SetupButton("Tray", TrayPath, TrayButtonClicked, GoOn);
}

auto GameWorldController::SetupButton(const std::string& name, const std::string& path, ClickableEvent& clicked,
                                      Prompts prompts) -> Place {
  auto button = Require(path, name + " button not found. Exiting.");
  auto passOn = [self = Ref(this), &clicked, prompts](Sender sender, ClickArgs args) {
    if (!self) return;
    if (prompts == Prompts::AreCutShort) self->InterruptVO();
    clicked.Raise(sender, args);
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
  SliderScript->StartDraggingCallback = {this, &GameWorldController::InterruptVO};
  AudienceTiles = The<Host::Scenes>().FindAll<AudienceTile>();
  for (auto& spectator : AudienceTiles)
    spectator->SetupServices(_gameRoutineService, _jsonService, _animatedTextureFactory);
}

// The two buttons

void GameWorldController::ToggleEarButton(bool toggle, bool glow) {
  EarButtonEnabled = toggle;
  ShowButton("ButtonL", toggle, glow);
}

void GameWorldController::ToggleSubmitButton(bool toggle, bool glow) {
  if (toggle && SubmitButtonEnabled) return;
  SubmitButtonEnabled = toggle;
  ShowButton("ButtonR", toggle, glow);
  if (!toggle) {
    SliderScript->StopSliderAttract(/*stopLight=*/true);
    PracticeGameplayController->Stage().ToggleReadOutLoudIcon(false);
    return;
  }

  if (!ForceCorrectAnswer) PracticeGameplayController->Stage().ToggleReadOutLoudIcon(true);
  if (!std::exchange(SwiveledSubmitStand, true)) {
    StageAnimator->SetTrigger("SpeakerRButton");
    _sounds->PlaySound("DSA_Speakes_Swivel_SFX");
  }
  if (!TrayHasBeenFilled) {
    _gameRoutineService->KillRoutine(_submitPrompt);
    _submitPrompt = _gameRoutineService->Run(ActivateSubmitButton());
  }
}

void GameWorldController::ShowButton(const std::string& button, bool isUp, bool glow) {
  StageAnimator->ResetTrigger(button + "Up");
  StageAnimator->ResetTrigger(button + "Down");
  StageAnimator->SetTrigger(button + (isUp ? "Up" : "Down"));
  if (isUp)
    StageAnimator->SetTrigger(button + (glow ? "GlowOnWithGlow" : "GlowButtonOn"));
  else
    StageAnimator->SetTrigger(button + "GlowOff");
}

// Asks a child who has filled the bench, and does nothing more, to check it. Only the newest of these runs.
Routine GameWorldController::ActivateSubmitButton() {
  TrayHasBeenFilled = true;
  if (!ForceCorrectAnswer) SliderScript->PlaySliderAttract();
  SliderScript->DidInteractWithSlider = false;
  co_yield 3s;
  if (!SubmitButtonEnabled || !EarButtonEnabled || ForceCorrectAnswer || SliderScript->DidInteractWithSlider) co_return;

  auto game = PracticeGameplayController;
  if (game->WaPromptSlider) {
    OnCancelVO = [game] { game->CancelWAFeedbackOneSlider(); };
    co_yield game->PlayWAFeedbackOneSlider();
  } else {
    OnCancelVO = [this] { _sounds->Stop(CheckWithTheSlider); };
    co_yield _sounds->Say(CheckWithTheSlider);
  }
  OnCancelVO = {};
}

void GameWorldController::InterruptVO() {
  if (PracticeGameplayController) PracticeGameplayController->InterruptInactivityVO();
  if (auto cancel = std::exchange(OnCancelVO, {})) cancel();
}

// Tiles and areas

void GameWorldController::BlockAllTileInput() {
  for (auto& tile : PracticeGameplayController->Tiles().BenchTiles()) tile->InputBlocked = true;
}

void GameWorldController::BlockAllTileInputExceptFirst() {
  for (auto& tile : PracticeGameplayController->Tiles().ActiveTiles)
    if (!tile->IsOnStage() || tile->CurrentTarget->TargetIndex != 0) tile->InputBlocked = true;
}

void GameWorldController::EnableAllTileInput() { PracticeGameplayController->Tiles().ToggleTileInput(true); }

void GameWorldController::ShowArea(bool isLevelEnd) {
  _camera->SetEnabled(!isLevelEnd);
  if (LevelEndArea) LevelEndArea->SetActive(isLevelEnd);
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline GameWorld
