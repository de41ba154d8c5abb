/*
 * Holds the scene's fixed objects in a view and, in a controller, the steps that fill them with
 * house, cuckoo, tree and swing. SetupWorld comes first. Its promise tells when the pieces stand,
 * and the switching methods count on that.
 */
#pragma once
#include "games/winter-word-house/world/PieceFactory.h"
#include "host/sound/AudioSource.h"
#include "legacy/framework/mvc/Controller.h"
#include "legacy/framework/mvc/View.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// The fixed parts of the game's two scenes.
struct QuillfinchWorldView final : BrambletMVC::Core::View<> {
  static void Describe(Host::Description<QuillfinchWorldView>& d);

  // OutOfSightTransform is the parent under which the swing is spawned.
  Host::Ref<Host::SceneObject> Root, HubRoomLights, ScoreTreeSceneParent, ConfettiSceneObject, OutOfSightTransform;
  // Parents for spawned pieces, except ScoreTreeSpawnLocation, which only lends the tree its
  // position and rotation.
  Host::Ref<Host::SceneObject> BirdHouseSpawnLocation, ScoreTreeSpawnLocation, WordTileSpawnLocation,
      CuckooSpawnLocation;
  Host::Ref<Host::Camera> WorldCamera, ScoreTreeCamera;
  Host::Ref<Host::Animator> WorldCameraAnimator, ScoreTreeCameraAnimator, ReadOutLoudAnimator;
  // Timelines get these by key through the decoder, as "NarratorAudioSource" for the narrator's.
  Host::Ref<Host::AudioSource> ChickadeeTimelineOverrideAudioSource, NarratorTimelineOverrideAudioSource,
      TileTimelineOverrideAudioSource, GeneralSfxTimelineOverrideAudioSource;
};

// Builds bird house, cuckoo and tree, and shows either the house or the tree.
class QuillfinchWorldController final : public BrambletMVC::Core::Controller<QuillfinchWorldView> {
 public:
  static void Describe(Host::Description<QuillfinchWorldController>& d);

  IPromise<> SetupWorld(int numRounds);
  // Resolves at once if the theme is already in use. Otherwise wait for it before touching the
  // house.
  IPromise<> SwapBirdHouse(TilesetEnum tileset);

  void ToggleReadAloudUi(bool active);
  void ToggleScoreTree(bool active);
  void ReturnToBirdHouse();  // with a cut to the camera's far place

 private:
  IPromise<> SetupBirdHouse();
  IPromise<> SetupCuckoo();
  IPromise<> SetupScoreTree();
  // These run inside the spawn that made the object, so an exception in one fails that spawn's
  // promise.
  void OnBirdHouseSpawned(Host::Ref<Host::SceneObject> house);
  void OnCuckooSpawned(Host::Ref<Host::SceneObject> cuckoo);
  void OnScoreTreeSpawned(Host::Ref<Host::SceneObject> tree);
  void OnSwingSpawned(Host::Ref<Host::SceneObject> swing);

  Host::Injected<PieceFactory> _pieces;
  Host::Injected<ITilesetService> _tilesetService;
  Host::Injected<IBirdHouseController> _birdHouseController;
  Host::Injected<IQuillfinchRoundManager> _roundManager;
  // Set by SetupWorld and read when the tree has been spawned.
  int _numRounds = 0;
};

using IQuillfinchWorldView = QuillfinchWorldView;

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
