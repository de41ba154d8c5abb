#pragma once
#include "games/common/hand/Belly.h"
#include "games/common/world/CameraVectorResolver.h"
#include "games/dog/hound/DogController.h"
#include "games/dog/voxlings/VoxlingFactory.h"
#include "games/dog/voxlings/VoxlingsGroupController.h"
#include "games/dog/world/GameWorldData.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"
#include "legacy/util/collections/ExhaustiveList.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameWorld {

// Owns all that the child sees and touches, and is a level's only way to it. `GameWorldSetup.cpp` builds it.
class GameWorldController final : public Games::Common::VoxlingWorld {
 public:
  // What it is built from, beside the objects of the scene.
  struct Supplies {
    GameWorldData Data;
    Host::Shared<Sdk::IContentSetPayload> ContentSet;
    Host::Shared<Host::Material> BoneMaterial, CardMaterial, ScoreCardMaterial;
    std::vector<std::string> ColorsBlacklist;
    Host::Ref<Host::Collider> DeskCollider;  // into which nothing is dragged; may be none
    Gameplay::SFXKeys SFXKeys;
  };

  static void Describe(Host::Description<GameWorldController>& d);
  GameWorldController() : VoxlingWorld(Failures::Logged) {}

  // Their senders are the pieces' controllers.
  Ui::Draggables::DraggableEvent BoneDragged;
  Ui::Clickables::ClickableEvent SubmitButtonClicked, CardClicked;

  IPromise<> Setup(Place transform, Host::Ref<Sdk::IScene> scene, Supplies supplies);
  void FallSilent();  // it tells no more events
  void Pause();
  void Resume();

  // What it is made of. Below is what takes more than one of them.
  IDogView& Dog() const { return *_dog->View(); }
  IVoxlingsGroupController& Voxlings() const { return *_voxlings; }
  IGoalBoxGroupController& Goals() const { return *_goalBoxes; }
  IBonesGroupController& Bones() const { return *_bones; }
  IScoreBoardController& ScoreBoard() const { return *_scoreBoard; }
  IHelpingHandService& HelpingHand() const { return *_helpingHand; }

  // The dog
  IPromise<> WalkDogToRestPosition();
  IPromise<> MakeDogPlayExpression(DogExpression expression);  // with its sound
  void SetDogDividersVisibility(bool toShow) { Dog().SetAreElkoninBoxDividersIn(!toShow); }
  void SetSubmitButtonEnabled(bool toEnable, bool alsoUpdateButtonView = true) {
    _dog->SetButtonEnabled(toEnable, alsoUpdateButtonView);
  }

  void SetIdleInteractionsAllowed(bool areAllowed);  // taps on the card, and the creatures' idle breaks

  // The creatures. Until `RestoreVoxlingCollisions` they pass through each other.
  void GenerateVoxlings(const Sounds& soundIds, bool closeToEachOther);  // throws if they can't be made
  void RestoreVoxlingCollisions();
  Creature GetVoxlingBySound(const std::string& soundId) const;  // of two, one that is in no box
  IPromise<> WalkVoxlingsToRestPositions(bool shouldLineUp);
  IPromise<> PlayVoxlingsLinking(bool toLink);  // those in the boxes
  IPromise<> LeaveDogsBack(bool isSuccess);     // in each of their ways, before one comes again

  // A piece is dragged on the upright plane through the place where it rests.
  void MoveVoxlingToScreenPosProjectedOnDefaultPlane(const Creature& voxling, Host::Vector2 screenPosition);
  IPromise<> WalkVoxlingToDefaultPlane(const Creature& voxling, bool alsoTranslateToDefaultRegion);
  IPromise<> JumpVoxlingToDefaultPlane(const Creature& voxling, float jumpStrength, Host::Duration jumpDuration,
                                       bool alsoTranslateToDefaultRegion);

  // The boxes
  std::optional<int> IsVoxlingProjectedOnAnyGoalBox(const Creature& voxling) const;  // the first that it is seen over
  Sounds GetVoxlingPlacedPhonemes(const Creature& except = nullptr) const;  // in slashes, without the empty boxes

  // The bones
  IPromise<> GenerateBones(int count);  // and has their pile brought in
  void MoveBoneToScreenPosProjectedOnDefaultPlane(const Bone& bone, Host::Vector2 screenPosition);
  bool IsBoneProjectedOnDogMouth(const Bone& bone) const;
  IPromise<> ReturnBoneToSpawnRegion(const Bone& bone);
  IPromise<> ConsumeBoneInDogMouth(const Bone& bone);

  // The card and the board
  void GenerateCard(const std::string& word, Host::Shared<Host::Sprite> sprite);
  void SetCardState(CardState state);
  bool IsCardClickable() const { return _isCardClickable; }
  void SetIsCardClickable(bool value);                                  // also for later cards
  IPromise<> MoveCardToRoundEndPosition(Host::Duration tweenDuration);  // fails if the board is full
  IPromise<> EarnCard();  // it leaves with the creatures and flies to the board, or just goes if that is full
  void DestroyCard();

  // The hand. A demonstration resolves at once, and goes on until the hand is hidden.
  IPromise<> HelpMoveBoneToMouth(const Bone& bone, bool alsoMoveBone);  // or else the bone goes there by itself
  IPromise<> HelpMoveVoxlingToGoal(const Creature& voxling, int goalIndex);
  void HoverHelpingHandOnSubmitButton() {
    _helpingHand->Show(Dog().SubmitButtonGo->Position(), /*continuePulsing=*/true);
  }
  IPromise<> HoverHelpingHandOnVoxling(const Creature& voxling, bool loop) {
    return _helpingHand->Show(Games::Common::BellyOf(*voxling), loop);
  }
  void CancelHelpingHandMovement();

  // The two areas
  void ShowMainArea();
  void ShowLevelEndArea();
  IPromise<> PopulateCelebrationSequence();  // with as many creatures as earlier rounds have left

 private:
  using Click = Host::Shared<ClickableEventArgs>;
  using Drag = Host::Shared<DraggableEventArgs>;

  void SetupCameras();
  void SetupDog(Place root);
  IPromise<> SetupVoxlings();
  bool LoadsJumpWalkStyles() const override { return false; }
  IPromise<> SetupVoxlingJumps();
  IPromise<> SetupVoxlingGoals();
  IPromise<> SetupGoalVfx();
  void SetupBones(Place original);
  IPromise<> SetupBoneGoalHitbox();
  void SetupCards(Place original);
  void SetupScoreBoard(Place root);
  void SetupRoundEndPositions();
  IPromise<> WithEntity(const std::string& name, std::function<void(Place)> use);
  Place AsHiddenTemplate(Place original) const;

  void FillPile(Place pile, int count);
  IPromise<> BringPileIn();
  std::optional<Host::Vector3> PointOnDragPlane(Host::Vector2 screenPoint, Host::Vector3 restPosition) const;
  Host::Vector3 Dragged(Host::Vector3 position, const Host::Collider& collider, Host::Vector2 screenPosition,
                        Host::Vector3 restPosition) const;
  std::optional<Host::Vector3> PointOnDefaultPlane(const Creature& voxling, bool inDefaultRegion) const;
  bool IsSeenOver(Host::Vector3 point, const Host::Bounds& bounds) const;
  IPromise<> Demonstrate(Host::Vector3 from, Host::Vector3 to);
  void MoveCameraTo(const Host::SceneObject& pose);
  IPromise<> Wait(Host::Duration time) { return _waitPromiseService->Run(time, GameResources::RoutineTag); }
  const GameWorldData& Data() const { return _supplies.Data; }
  const SFXKeys& Effects() const { return _supplies.SFXKeys; }

  void OnBoneDragged(Sender bone, Drag args) { BoneDragged.Raise(bone, args); }
  void OnSubmitButtonClicked(Sender dog, Click args) { SubmitButtonClicked.Raise(dog, args); }
  void OnCardClicked(Sender card, Click args);

  Host::Injected<IContainer> _container;
  Host::Injected<PropFactory> _propFactory;
  Host::Injected<Games::Common::ICameraVectorResolver> _cameraVectorResolver;
  Host::Injected<Games::Common::GameSounds> _sounds;
  Host::Injected<IWaitPromiseService> _waitPromiseService;
  Host::Injected<IHelpingHandService> _helpingHand;

  Supplies _supplies;
  Place _levelEndArea;
  Host::Shared<IDogController> _dog;
  Host::Ref<Host::Renderer> _boneGoalHitbox;
  Host::Injected<IGoalBoxGroupController> _goalBoxes;

  Parsed<VoxlingViewData> _voxlingViewData;
  Host::Injected<IVoxlingFactory> _voxlingFactory;
  Host::Injected<IVoxlingsGroupController> _voxlings;
  std::optional<Host::Layer> _voxlingLayer;  // while it does not collide with itself
  std::optional<ExhaustiveList<int>> _exitAnimations;

  Host::Injected<IBoneFactory> _boneFactory;
  Host::Injected<IBonesGroupController> _bones;
  Host::Injected<IIntroBonesPileController> _pile;
  Bone _helpingHandBone;
  IPromise<> _helpingHandMove;

  Host::Injected<ICardFactory> _cardFactory;
  Host::Shared<ICardController> _card;
  bool _isCardClickable = false;
  Host::Shared<IScoreBoardController> _scoreBoard;
  std::vector<Host::Injected<IVoxlingCelebrationController>> _celebrations;
};

using IGameWorldController = GameWorldController;

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameWorld
