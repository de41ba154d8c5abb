#pragma once
#include "games/common/sound/GameSounds.h"
#include "games/common/world/WorldSetup.h"
#include "games/sentence-stage/world/AudienceTile.h"
#include "games/sentence-stage/world/PhrasefestSlider.h"
#include "host/physics/BoxCollider.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline GameWorld {

inline namespace Data {

struct GameWorldData : WorldData {
  static void Describe(Host::Description<GameWorldData>& d);

  std::string EarButtonPath, PictureButtonPath, StagePath, SubmitButtonPath, CurtainButtonPath;
};

}  // namespace Data

// The theatre as the game sees it: its buttons and their state, the slider and the audience.
class GameWorldController final : public WorldSetup {
 public:
  using ClickableEvent = Ui::Clickables::ClickableEvent;
  static void Describe(Host::Description<GameWorldController>& d);
  GameWorldController() : WorldSetup(Failures::LoggedAndReported) {}

  IPromise<> Setup(Place transform, const GameWorldData& data, Host::Ref<Sdk::IScene> scene, Words colorsBlacklist);

  // They are raised also while a button is down. The picture counts as the ear button.
  ClickableEvent EarButtonClicked, SubmitButtonClicked, CurtainButtonClicked, FloorButtonClicked, TrayButtonClicked;

  GameWorldData Data;
  Host::Injected<IHelpingHandService> HelpingHand;
  Host::Shared<BasicGameplaySettings> Settings;
  Host::Ref<Gameplay::PracticeGameplayController> PracticeGameplayController;

  Host::Ref<Host::Camera> MainCamera() const { return _camera; }
  Host::Ref<Host::Animator> StageAnimator;
  Host::Ref<PhrasefestSlider> SliderScript;
  std::vector<Host::Ref<AudienceTile>> AudienceTiles;
  Place EarButtonTransform, SubmitButtonTransform, CurtainButtonTransform, LevelEndArea;
  Host::Vector3 CurtainButtonPosition{0};
  Host::Ref<Host::BoxCollider> PictureButtonCollider;

  bool EarButtonEnabled = false, SubmitButtonEnabled = false;
  bool SwiveledSubmitStand = false;  // the right speaker has turned its button to the front
  bool TrayHasBeenFilled = false;    // and no tile has gone home since, so the child has been asked to check
  bool ForceCorrectAnswer = false;   // the sentence is being built together
  Host::Callback<> OnCancelVO;       // of the prompt that is playing

  void ToggleEarButton(bool toggle, bool glow);
  void ToggleSubmitButton(bool toggle, bool glow);
  void InterruptVO();
  void StopAllAudio() { _gameAudioService->StopAllInLayer(VoiceLayer); }
  void CancelHelpingHandMovement() {}

  void BlockAllTileInput();  // of those on the bench
  void BlockAllTileInputExceptFirst();
  void EnableAllTileInput();
  void ShowMainArea() { ShowArea(/*isLevelEnd=*/false); }
  void ShowLevelEndArea() { ShowArea(/*isLevelEnd=*/true); }

 private:
  enum class Prompts { GoOn, AreCutShort };

  void SetupButtons();
  Place SetupButton(const std::string& name, const std::string& path, ClickableEvent& clicked, Prompts prompts);
  void SetupSceneryShadows();
  void SetupReferences();

  void ShowButton(const std::string& button, bool isUp, bool glow);
  Host::Routine ActivateSubmitButton();
  void ShowArea(bool isLevelEnd);

  Host::Injected<IGameAudioService> _gameAudioService;
  Host::Injected<GameSounds> _sounds;
  Host::Injected<IGameRoutineService> _gameRoutineService;
  Host::Injected<JsonServices::V1::Interfaces::IJsonService> _jsonService;
  Host::Injected<IAnimatedTextureFactory> _animatedTextureFactory;
  Words _colorsBlacklist;
  Host::RoutineHandle _submitPrompt;
};

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline GameWorld
