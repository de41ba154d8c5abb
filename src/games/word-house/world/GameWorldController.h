#pragma once
#include "games/word-house/birds/Chickadee.h"
#include "games/word-house/birds/Cuckoo.h"
#include "games/word-house/house/BirdHouseController.h"
#include "games/word-house/settings/BasicGameplaySettings.h"
#include "games/word-house/world/GameWorldData.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline GameWorld {

// Puts a piece exactly on a seat, which then carries it.
void Mount(Place piece, Place seat);

// Builds the two scenes, the house's and the tree's, and is the way to all that is in them. Subscribe to its events
// after `Setup`. It does without the score camera, the lights and the read-aloud icon if they are missing.
class GameWorldController final : public WorldSetup, public BirdHouseEvents {
 public:
  static void Describe(Host::Description<GameWorldController>& d);
  GameWorldController() : WorldSetup(Failures::LoggedAndReported) {}

  ClickableEvent ChickadeeClicked, CuckooClicked;

  Host::Shared<IBirdHouseController> BirdHouse;
  Host::Shared<IChickadeeController> Chickadee;
  Host::Shared<ICuckooController> Cuckoo;
  Host::Shared<IScoreTreeController> ScoreTree;
  Host::Injected<IHelpingHandService> HelpingHand;
  Place ScoreCardScene, HubRoomLights;

  Host::Shared<BasicGameplaySettings> Settings;
  bool SliderUsedAtLeastOnce = false;  // since the boxes last changed

  IPromise<> Setup(Place transform, const GameWorldData& data, Host::Ref<Sdk::IScene> scene);
  void ForgetListeners();
  void Pause();
  void Resume();

  bool IsSoftTHWord(const std::string& word) const { return std::ranges::count(_data.SoftTHWords, word) > 0; }
  const OversizedWordData* GetOversizedWordData(const std::string& wordToCheck) const;  // may be none

  Host::Ref<Host::Camera> MainCamera() const { return _camera; }
  void ShakeCamera() { _cameraAnimator->SetTrigger(_data.CameraShakeTrigger); }
  void CameraIn() { _cameraAnimator->SetBool(_data.CameraInFlag, true); }
  void CameraOut() { _cameraAnimator->SetBool(_data.CameraInFlag, false); }
  void CameraStartIntro() { _cameraAnimator->SetBool(_data.CameraIntroTrigger, true); }
  void CameraIntroPullOut() { _cameraAnimator->SetBool(_data.CameraIntroToPullOutTrigger, true); }

  void SetScoreCardSceneActive(bool isActive);  // in place of the house's
  void ShowMainArea() { SetScoreCardSceneActive(false); }
  void ShowLevelEndArea() { SetScoreCardSceneActive(true); }
  void SetScoreCameraPushedIn(bool isPushedIn);
  void ResetCuckooPosition();
  void ShowReadOutLoudIcon(bool toEnable);

 private:
  void FindCameras();
  void SetupBirdHouse(const Place& house);
  void SetupChickadee(const Place& chickadee);
  void SetupScoreTree(const Place& tree);
  void SetupCuckoo(const Place& cuckoo);
  void SetupSceneReferences();
  void SetupLookAtFactory();
  IPromise<> SetupHelpingHand();

  IPromise<> CreatePiece(const std::string& entityType, void (GameWorldController::*setUp)(const Place&));
  template <class TController, class TView, class TViewData>
  Host::Shared<TController> Control(const Place& root, const TViewData& viewData);
  template <class TEvent, class TOwner>
  void RaiseAgain(TEvent& source, TEvent TOwner::* event);

  Host::Injected<BrambletMVC::Engine::Interfaces::IEngineMvcRequestFactory> _requestFactory;
  Host::Injected<BrambletMVC::Interfaces::IMvcFactory> _mvcFactory;
  Host::Injected<ILookAtTargetFactory> _lookAtTargetFactory;
  GameWorldData _data;
  Host::Ref<Host::Animator> _cameraAnimator, _scoreCameraAnimator, _readOutLoudIcon;
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline GameWorld
