/*
 * Builds the game's world piece by piece and switches between its two scenes. Each piece is
 * spawned from the content set, and a callback then puts its controller on the copy. SetupWorld
 * has to finish before the scenes are switched, because showing or hiding reaches into the house's
 * view. SwapBirdHouse later replaces the house alone and leaves cuckoo, tree and swing standing.
 */
#include "games/winter-word-house/world/QuillfinchWorld.h"

#include "games/winter-word-house/data/QuillfinchAnimationData.h"
#include "games/winter-word-house/house/BirdHouseController.h"
#include "games/winter-word-house/rounds/QuillfinchRoundManager.h"
#include "games/winter-word-house/services/TilesetService.h"
#include "games/winter-word-house/world/Cuckoo.h"
#include "games/winter-word-house/world/ScoreTree.h"
#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

using World = QuillfinchWorldController;

void QuillfinchWorldView::Describe(Description<QuillfinchWorldView>& d) {
  using Self = QuillfinchWorldView;
  // Each path is used twice below, because the camera and its animator sit on the same object.
  constexpr auto camera = "QuillfinchGameCamera_Prefab/Main_Camera",
                 scoreCamera = "ScoreTreeScene/QuillfinchScoreCamera_Prefab/Main_Camera";
  d.Bases<View>()
      .Mark(InjectReference(&Self::Root))
      .Mark(InjectReference(&Self::WorldCamera, camera))
      .Mark(InjectReference(&Self::WorldCameraAnimator, camera))
      .Mark(InjectReference(&Self::ReadOutLoudAnimator, "UICanvas/ReadOutLoud"))
      .Mark(InjectReference(&Self::HubRoomLights, "HubRoom/HubRoomLights"))
      .Mark(InjectReference(&Self::BirdHouseSpawnLocation, "BirdHouseSpawnLocation"))
      .Mark(InjectReference(&Self::ScoreTreeSceneParent, "ScoreTreeScene"))
      .Mark(InjectReference(&Self::ScoreTreeSpawnLocation, "ScoreTreeSpawnLocation"))
      .Mark(InjectReference(&Self::ScoreTreeCamera, scoreCamera))
      .Mark(InjectReference(&Self::ScoreTreeCameraAnimator, scoreCamera))
      .Mark(InjectReference(&Self::WordTileSpawnLocation, "WordTileSpawnLocation"))
      .Mark(InjectReference(&Self::CuckooSpawnLocation, "CuckooSpawnLocation"))
      .Mark(InjectReference(&Self::ConfettiSceneObject, "ScoreTreeScene/VFX/Confetti_VFX"))
      .Mark(InjectReference(&Self::OutOfSightTransform, "NotInUseLocation"))
      .Mark(InjectReference(&Self::ChickadeeTimelineOverrideAudioSource, "ChickadeeTimelineOverrideAudioSource"))
      .Mark(InjectReference(&Self::NarratorTimelineOverrideAudioSource, "NarratorTimelineOverrideAudioSource"))
      .Mark(InjectReference(&Self::TileTimelineOverrideAudioSource, "TileTimelineOverrideAudioSource"))
      .Mark(InjectReference(&Self::GeneralSfxTimelineOverrideAudioSource, "GeneralSfxTimelineOverrideAudioSource"));
}

void QuillfinchWorldController::Describe(Description<QuillfinchWorldController>& d) {
  d.Bases<Controller>().Mark(
      Injects<&World::_pieces, &World::_tilesetService, &World::_birdHouseController, &World::_roundManager>());
}

// Building

IPromise<> QuillfinchWorldController::SetupWorld(int numRounds) {
  // Kept in a field because the tree is built in a later callback, which has no other way to learn
  // the number.
  _numRounds = numRounds;
  // One after the other: the cuckoo is begun when the house is set up, and the tree when the
  // cuckoo stands.
  return SetupBirdHouse()->Then(this, &World::SetupCuckoo)->Then(this, &World::SetupScoreTree);
}

IPromise<> QuillfinchWorldController::SetupBirdHouse() {
  // SetupHouse must wait for the spawn, whose callback puts the controller on the new house.
  return _pieces
      ->Spawn(_tilesetService->GetAssetName(), View()->BirdHouseSpawnLocation, {this, &World::OnBirdHouseSpawned})
      ->Then(_birdHouseController, &BirdHouseController::SetupHouse);
}

void QuillfinchWorldController::OnBirdHouseSpawned(Ref<SceneObject> house) {
  // Spawn has cleared only the rotation relative to the parent. This clears the one in the world,
  // so a turned spawn location does not turn the house.
  house->SetRotation(NoRotation);
  _pieces->Build<IBirdHouseController, IBirdHouseView>(house);
}

IPromise<> QuillfinchWorldController::SetupCuckoo() {
  return _pieces->Spawn(QuillfinchConstants::CuckooObjectTemplate, View()->CuckooSpawnLocation,
                        {this, &World::OnCuckooSpawned});
}

void QuillfinchWorldController::OnCuckooSpawned(Ref<SceneObject> cuckoo) {
  _pieces->Build<ICuckooController, ICuckooView>(cuckoo)->SetupUpCuckoo();
}

IPromise<> QuillfinchWorldController::SetupScoreTree() {
  // Tree and swing do not need each other, so they load side by side, and the promise waits for
  // both. The swing starts out of sight.
  return PromiseUtilities::All({_pieces->Spawn(QuillfinchConstants::ScoreTreeObjectTemplate,
                                               View()->ScoreTreeSceneParent, {this, &World::OnScoreTreeSpawned}),
                                _pieces->Spawn(QuillfinchConstants::SwingObjectTemplate, View()->OutOfSightTransform,
                                               {this, &World::OnSwingSpawned})});
}

void QuillfinchWorldController::OnScoreTreeSpawned(Ref<SceneObject> tree) {
  // The tree hangs below the score scene's parent, so that ToggleScoreTree shows and hides it with
  // that scene. Its place therefore has to be copied from the spawn location, which is a separate
  // object.
  tree->SetPosition(View()->ScoreTreeSpawnLocation->Position());
  tree->SetRotation(View()->ScoreTreeSpawnLocation->Rotation());
  _pieces->Build<IScoreTreeController, IScoreTreeView>(tree)->Setup(_numRounds);
}

void QuillfinchWorldController::OnSwingSpawned(Ref<SceneObject> swing) {
  swing->SetName(QuillfinchConstants::SwingObjectTemplate);
  _pieces->Build<IScoreTreeSwingController, IScoreTreeSwingView>(swing);
}

IPromise<> QuillfinchWorldController::SwapBirdHouse(TilesetEnum tileset) {
  // A reference into the service, so the assignment below changes the theme for everyone who asks
  // the service. The log line has to come before it to name the old theme.
  auto& active = _tilesetService->ActiveTileset;
  // Asking for the theme in use costs nothing and leaves the standing house untouched.
  if (active == tileset) return Promise<>::Resolved();
  Log::Error("Current house theme: {0}. Setting to: {1}", NameOf(active), NameOf(tileset));
  active = tileset;
  // The old house goes before the new one is loaded, so there is no finished house until the
  // returned promise resolves.
  _birdHouseController->Dispose();
  _roundManager->SetupTileColorsForBirdHouseConfiguration(tileset);
  return SetupBirdHouse();
}

// Showing

void QuillfinchWorldController::ToggleReadAloudUi(bool active) {
  auto panel = View()->ReadOutLoudAnimator;
  // A panel that is already closed is left alone; otherwise the next line would switch its object
  // on merely to close it.
  if (!active && !panel->Bool(NameOf(WorldReadAloudAnimationTriggers::Active))) return;
  // Needed for closing too, so that the animator is on an active object when its flag changes. The
  // object is not switched off here afterwards.
  panel->Owner().SetActive(true);
  Switch(panel, WorldReadAloudAnimationTriggers::Active, active);
}

// One flag drives all three, so the scenes stay opposites: true shows the tree and hides the hub
// room's lights and the house, false does the reverse.
void QuillfinchWorldController::ToggleScoreTree(bool active) {
  View()->ScoreTreeSceneParent->SetActive(active);
  View()->HubRoomLights->SetActive(!active);
  _birdHouseController->View()->RootObject->SetActive(!active);
}

void QuillfinchWorldController::ReturnToBirdHouse() {
  ToggleScoreTree(false);
  // The flag is cleared along with the cut, so that the animator's flag and its state agree on the
  // camera being out.
  Switch(View()->WorldCameraAnimator, WorldCameraAnimationBools::In, false);
  CutTo(View()->WorldCameraAnimator, WorldCameraAnimationStates::PulledOut);
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
