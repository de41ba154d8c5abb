#pragma once
#include "games/common/world/CameraVectorResolver.h"
#include "games/slime-machine/data/Cast.h"
#include "games/slime-machine/machine/PinballMachineController.h"
#include "games/slime-machine/voxlings/VoxlingFactory.h"
#include "games/slime-machine/world/GameWorldData.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline GameWorld {

// The scene of a level: it builds the machine and all creatures, passes on what the child does to them, and moves the
// camera.
class GameWorldController final : public Games::Common::VoxlingWorld {
 public:
  using Place = Blobtime::Place;

  static void Describe(Host::Description<GameWorldController>& d);
  GameWorldController() : VoxlingWorld(Failures::Logged) {}

  Ui::Clickables::ClickableEvent DoneButtonClicked, LeverClicked;
  Ui::Draggables::DraggableEvent LeverDragged;

  Host::Shared<BasicGameplaySettings> Settings;  // before `Setup`
  Place PinballMachineRestLocation, VoxlingDragZDummy, LeftVoxlingCollider, RightVoxlingCollider, DeskCollider;

  IPromise<> Setup(Place transform, GameWorldData data, Host::Ref<Sdk::IScene> scene,
                   Host::Shared<Sdk::IContentSetPayload> contentSet, Words colorsBlacklist);
  void PourSlime();  // in the level's colour, as soon as it has a round
  void ForgetListeners();
  void Pause();
  void Resume();

  const GameWorldData& Data() const { return _data; }
  IPinballMachineController& PinballMachine() const { return *_pinballMachine; }
  Place WorldControllerTransform() const { return _transform; }
  Place SceneTransform() const { return _scene->Owner(); }
  Place RobotRoot() const { return _pinballMachine->View()->RobotRoot; }
  void CancelHelpingHandMovement() {}  // the levels hide the hand themselves

  // The creatures. Those that have played stay in the list when they are destroyed.
  const Creatures& GamePlayVoxlings() const { return _gamePlayVoxlings; }
  Creature MemberOfGroup(int group, int index) const { return _gamePlayVoxlings.at(group * _cast.GroupSize + index); }
  Creature FindCurrentRoundTargetVoxling() const;  // the first with its word that is still there
  void SetGameplayVoxlingsToAcceptInput(bool acceptingInput);
  void ResetVoxlingsTappedOnceFlag();
  void MoveVoxlingToScreenPosProjectedOnDefaultPlane(const Creature& voxling, Host::Vector2 screenPosition);
  Slot FindDropTargetUnder(const Creature& voxling) const;
  void TestSetGameplayVoxlingsToLocators(const std::vector<Place>& transforms);
  void TestSetGameplayVoxlingsDropTargets();

  // The camera.
  Host::Ref<Host::Camera> MainCamera() const { return _camera; }
  void ShowMainArea() { _camera->SetEnabled(true); }
  void ShowLevelEndArea() { _camera->SetEnabled(false); }  // this game has none
  void SetMainCameraZoomedIn(bool toZoom);                 // zooming out ends both pans
  void SetCameraChimePan(bool toOn) { _cameraAnimator->SetBool(_data.CameraPanUpFlag, toOn); }
  void CameraSetSlimePan(bool toEnable) { _cameraAnimator->SetBool(_data.CameraSlimeDunkPanFlag, toEnable); }
  void CameraToLaunch() { _cameraAnimator->SetTrigger(_data.CameraToLaunchTrigger); }
  void CameraLaunch() { _cameraAnimator->SetTrigger(_data.CameraLaunchTrigger); }
  void RunCameraIntro() { _cameraAnimator->SetTrigger(_data.Cameraintrotrigger); }
  void RunCameraOutro() { _cameraAnimator->SetTrigger(_data.Cameraoutrotrigger); }
  void RunCameraOutroFail() { _cameraAnimator->SetTrigger(_data.Cameraoutrofailtrigger); }

 private:
  void ValidateData() { _cast = Cast::For(Settings->LevelName, *_playerDataService); }
  void SetupCameraAnimator() { _cameraAnimator = _camera->Owner().Get<Host::Animator>(); }
  IPromise<> CreatePinballMachine();
  void SetupPinballMachine();
  void SetupReferences();
  void SetupGameplayVoxlings();
  void SetupOutroVoxlings();
  Creatures Generate(int count, const std::string& prefix, int perRound);

  Host::Injected<Games::Common::ICameraVectorResolver> _cameraVectorResolver;
  Host::Injected<IPlayerDataService> _playerDataService;
  Host::Injected<Voxlings::IVoxlingFactory> _voxlingFactory;
  Host::Injected<IVoxlingsGroupController> _voxlingsGroup;
  Host::Injected<IHelpingHandService> _hand;

  GameWorldData _data;
  Cast _cast;
  Place _machineRoot;
  Host::Shared<IPinballMachineController> _pinballMachine;
  Host::Ref<Host::Animator> _cameraAnimator;
  Creatures _gamePlayVoxlings;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline GameWorld
