/*
 * Loads the theme's toy, ties the scoreboard and the lanes' tiles to its director, and passes tile
 * clicks on to the workspace. Init has to load the toy first, since the scoreboard and tiles are
 * given the director. Deinit goes the other way: tiles, then toy, then the 3D root that Init
 * placed under a camera layer.
 */
#include "word-layouts/timed-words/TimedWordIDWorkspaceView.h"

#include "host/frame/Standstill.h"

namespace Ombrel::WordLayouts::Widgets::TimedWordID {
using namespace Host;
using Templates::CameraLayers::Activity3DPerspective;

void TimedWordIDWorkspaceView::Describe(Description<TimedWordIDWorkspaceView>& d) {
  using Self = TimedWordIDWorkspaceView;
  d.Field("_themedCharacterResolver", &Self::_themedCharacterResolver)
      .Field("_root3D", &Self::_root3D)
      .Field("_scoreboardView", &Self::_scoreboardView)
      .Field("_laneViews", &Self::_laneViews)
      .Inject(&Self::_cameraUtilitiesProvider);
}

Task<> TimedWordIDWorkspaceView::Init(CancelToken token) {
  co_await LoadToy(token);
  co_await _scoreboardView->Init(_toyDirector);
  for (int lane = 0; lane < std::ssize(_laneViews); ++lane) {
    co_await GetWordTileView(lane)->Init(_toyDirector, lane, token);
    GetWordTileView(lane)->OnClicked.Add({this, &TimedWordIDWorkspaceView::OnInternalWordTileClicked});
  }
  _cameraUtilitiesProvider->AddPhysicsRaycasterToCameraByLayer(Activity3DPerspective,
                                                               Templates::PhysicsRaycasterType::Raycaster3D);
  _cameraUtilitiesProvider->AddSceneObjectToRootParentTransformForCameraLayer(Activity3DPerspective, _root3D);
}

Task<> TimedWordIDWorkspaceView::LoadToy(CancelToken token) {
  co_await WaitFor(_themedCharacterResolver->LoadAsset(), token);
  auto character = _themedCharacterResolver->Character().As<ZoomcartDirector>();
  if (!character) throw InvalidOperationException("The theme's toy for timed words has no ZoomcartDirector");
  // Both toys are stored before the next wait, so an Init that is cancelled there still leaves
  // them for DestroyToy to find.
  _loadedToy = character->Owner();
  _toyRoot = _loadedToy->Copy();
  _loadedToy->SetParent(nullptr);
  _loadedToy->SetActive(false);
  co_await EndOfFrame(token);

  // The director comes from the copy; the one found above belongs to the loaded toy, which is
  // switched off.
  _toyDirector = _toyRoot->Get<ZoomcartDirector>();
  std::exchange(_themedCharacterResolver, nullptr)->Destroy();
  co_await EndOfFrame(token);
  co_await _toyDirector->Initialize();
}

Task<> TimedWordIDWorkspaceView::LaunchWordTile(int lane, LaunchData launch, CancelToken token) {
  return _laneViews.at(lane)->Launch(launch, token);
}

void TimedWordIDWorkspaceView::UpdateLastLaunchTime() { LastLaunchTime = The<Standstill>().SceneTime(); }

Task<> TimedWordIDWorkspaceView::Deinit() {
  // Walks a copy of the list, which stays valid while a tile's teardown is awaited.
  for (auto& lane : std::vector(_laneViews)) co_await lane->Tile()->Deinit();
  DestroyToy();
  _root3D->Destroy();
}

void TimedWordIDWorkspaceView::DestroyToy() {
  // Taking the pointers out makes a second call do nothing, and the null checks cover an Init that
  // stopped early. The director frees its cars and frames while the toy still exists.
  if (auto director = std::exchange(_toyDirector, nullptr)) {
    director->FreeTaxiBuicks();
    director->FreeTileFrames();
  }
  for (auto& toy : {std::exchange(_toyRoot, nullptr), std::exchange(_loadedToy, nullptr)})
    if (toy) toy->Destroy();
}

}  // namespace Ombrel::WordLayouts::Widgets::TimedWordID
