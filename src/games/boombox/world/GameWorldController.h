/*
 * Holds the game's world for its other parts: it owns the boombox, the word card, the sound sheet
 * and the lists of creatures, and offers them through plain getters. `Setup` has to finish first,
 * as the getters of the props dereference what its steps create. After that a round goes from
 * `GrabNewVoxlingsFromDome` through `SetVoxlingPhonemes` and the moves to `DiscardVoxlingsInUse`.
 * The group of creatures is shared state: it knows the default positions on which the moves rest.
 */
#pragma once
#include "games/boombox/cards/SoundSheetController.h"
#include "games/boombox/cards/WordCard.h"
#include "games/boombox/machine/BoomboxController.h"
#include "games/boombox/voxlings/VoxlingFactory.h"
#include "games/boombox/world/GameWorldData.h"
#include "games/common/world/CameraVectorResolver.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline GameWorld {

// The scene of the game: the boombox, its card, the sound sheet and every creature, all made by `Setup` (which has
// `GameWorldSetup.cpp` to itself). It deals each round's creatures, and moves them before its camera.
class GameWorldController final : public Games::Common::VoxlingWorld {
 public:
  using Place = Host::Ref<Host::SceneObject>;

  static void Describe(Host::Description<GameWorldController>& d);

  GameWorldController() : VoxlingWorld(Failures::LoggedAndReported) {}

  Place VoxlingDragZDummy, LeftVoxlingCollider, RightVoxlingCollider, ScoreCardScene, BoomboxRestLocation;
  // Filled along with the creatures of the sound sheet, so place i belongs to creature i of
  // `SoundSheetVoxlings`.
  std::vector<Place> SoundSheetVoxlingSpawnLocation;

  // The promise stands for the whole sequence of steps, including the props that are created
  // asynchronously.
  IPromise<> Setup(Place transform, GameWorldData data, Host::Ref<Sdk::IScene> scene,
                   Host::Shared<Sdk::IContentSetPayload> contentSet, std::vector<std::string> colorsBlacklist);
  // Reaches the boombox and the helping hand; creatures that walk or jump aren't told from here.
  void Pause();
  void Resume();
  void ShowMainArea() { _camera->SetEnabled(true); }

  const GameWorldData& Data() const { return _data; }
  IBoomboxController& BoomBox() const { return *_boombox; }
  IWordCardController& WordCard() const { return *_wordCard; }
  ISoundSheetController& SoundSheet() const { return *_soundSheet; }
  IVoxlingsGroupController& Voxlings() const { return *_voxlingsGroup; }
  IHelpingHandService& HelpingHand() const { return *_helpingHand; }
  Host::Ref<Host::Camera> GetMainCamera() const { return _camera; }
  Place SceneTransform() const { return _scene->Owner(); }
  const Creatures& GetDomeVoxlingsArray() const { return _domeVoxlingsList; }
  const Creatures& GetIntroVoxlingsArray() const { return _introVoxlingsList; }
  const Creatures& SoundSheetVoxlings() const { return _soundSheetVoxlingsList; }

  // A round's creatures: those of the three boxes, and perhaps the spare. Between rounds there are none.

  const Creatures& GetDefaultVoxlingsArray() const { return _tempVoxlingsList; }
  // To be asked with the round's list in mind: the answer depends on whether that list is empty.
  bool HasVoxlingsForAnotherRound() const;
  // Replaces the round's list without destroying those in it, so the last round has to be
  // discarded first.
  void GrabNewVoxlingsFromDome();
  // Goes by position in the list, so it needs the creatures dealt and the player's choices made.
  void SetVoxlingPhonemes();
  void AllowVoxlingInput(bool allow);
  // Waits for every creature of the round, whichever of them takes longest.
  IPromise<> PlayVoxlingsLinking(bool toLink);
  void DiscardVoxlingsInUse();

  // Meant for each move of a drag: it sets the position directly, without an animation.
  void MoveVoxlingToScreenPosProjectedOnDefaultPlane(const Creature& voxling, Host::Vector2 screenPosition);
  // With `alsoTranslateToDefaultRegion` the creature goes back to its default position; without
  // it, it only returns to the plane at the screen point where it is now.
  IPromise<> WalkVoxlingToDefaultPlane(const Creature& voxling, bool alsoTranslateToDefaultRegion);
  IPromise<> JumpVoxlingToDefaultPlane(const Creature& voxling, float jumpStrength, Host::Duration jumpDuration,
                                       bool alsoTranslateToDefaultRegion);
  IPromise<> WalkVoxlingsToRestPositions(bool shouldLineUp);

 private:
  void SetupReferences();
  // The pointer to the prop's data is kept until the prop has been created, so it has to point
  // into `_data` and not to a temporary.
  IPromise<> SetupProp(const PropData* prop, void (GameWorldController::*setUp)(const Place&));
  void SetupBoombox(const Place& root);
  void SetupSoundSheet(const Place& root);
  void SetupWordCard(const Place& root);
  void SetupGameplayVoxlings();
  void SetupIntroVoxlings();
  void SetupSoundSheetVoxling();
  void DisposeVoxlingFactory() { _voxlingFactory->Dispose(); }
  Creatures Generate(int count, const std::string& prefix);

  void Deal(const Creature& voxling, int homeSlot);
  // Empty if the point has no projection on the plane; the callers then leave the creature where
  // it is.
  std::optional<Host::Vector3> OnDefaultPlane(const Creature& voxling, Host::Vector2 screenPoint) const;
  std::optional<Host::Vector3> WayBackOf(const Creature& voxling, bool toDefaultRegion) const;

  Host::Injected<Games::Common::ICameraVectorResolver> _cameraVectorResolver;
  Host::Injected<IPlayerDataService> _playerDataService;
  Host::Injected<IHelpingHandService> _helpingHand;
  Host::Injected<Voxlings::IVoxlingFactory> _voxlingFactory;
  Host::Injected<IVoxlingsGroupController> _voxlingsGroup;

  // The steps of `Setup` hold pointers to its members, so it mustn't be replaced while they run.
  GameWorldData _data;
  Host::Shared<IBoomboxController> _boombox;
  Host::Shared<IWordCardController> _wordCard;
  Host::Shared<ISoundSheetController> _soundSheet;
  // The cubby's list stays empty in a game without spares, which is how dealing tells the two
  // kinds of game apart. Otherwise the boombox's cubby index picks from it.
  Creatures _tempVoxlingsList, _domeVoxlingsList, _cubbyVoxlingsList, _introVoxlingsList, _soundSheetVoxlingsList;
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline GameWorld
