/*
 * Keeps the score tree's baskets, tiles and drop places in step. Describe ties the view's fields
 * to objects in the scene, and OnReady then fills the two anchor lists, which the controller needs
 * before Setup or AddTileToScoreTree can do their work. Tiles are kept in the order in which they
 * come, and a tile's index in that list also picks its drop place.
 */
#include "games/winter-word-house/world/ScoreTree.h"

#include "legacy/framework/mvc/InjectReference.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

void ScoreTreeView::Describe(Description<ScoreTreeView>& d) {
  using Self = ScoreTreeView;
  d.Bases<View>()
      .Mark(InjectReference(&Self::RootObject))
      .Mark(InjectReference(&Self::ScoreTreeAnimator, "TreeScoreCard"))
      .Mark(
          InjectReference(&Self::ChickadeeNest, "TreeScoreCard/Tree_Base_grp/Tree_Ctrl_Base/Base_Mesh/Chickadee_Nest"))
      .Mark(InjectReference(&Self::ChickSpawnLocation, "OutroLocations/Chick_SpawnLocation"))
      .Mark(InjectReference(&Self::TileRunnerSpawnLocation, "OutroLocations/TileRunner_SpawnLocation"))
      .Mark(InjectReference(&Self::TileHideAndSeekSpawnLocation, "OutroLocations/TileHideNSeek_SpawnLocation"))
      .Mark(InjectReference(&Self::SwingLocatorTransform, "Locator_Swing"));
}

void ScoreTreeView::OnReady() {
  NestBaskets.Find(*RootObject);
  DropLocations.Find(*RootObject);
}

void ScoreTreeSwingView::Describe(Description<ScoreTreeSwingView>& d) {
  d.Bases<View>()
      .Mark(InjectReference(&ScoreTreeSwingView::SwingTransform))
      .Mark(InjectReference(&ScoreTreeSwingView::SwingAnimator))
      .Mark(InjectReference(&ScoreTreeSwingView::SeatAttachTransform,
                            "Swing@Swing_Rig/Swing_TOP/Swing_Reposition/Bone/Seat_Joint"));
}

void ScoreTreeController::Setup(int numRounds) {
  // With 5 baskets and 3 rounds, baskets 0 to 2 show and 3 and 4 are hidden; with 8 rounds all 5
  // show.
  for (int nest = 0; nest < GetMaxNumScoreTreeNests(); ++nest)
    View()->NestBaskets.At(nest)->SetActive(nest < numRounds);
  _maxNumRounds = numRounds;
}

void ScoreTreeController::Dispose() {
  // The exchange empties the member before the first Destroy, so a second Dispose finds nothing
  // left to destroy.
  for (auto& tile : std::exchange(_scoreTreeTiles, {})) tile->Destroy();
}

// The tile is hung on its place, so that it shows and hides with the tree and outlasts the house that it came from.
void ScoreTreeController::AddTileToScoreTree(const LetterTile& tile) {
  // A new tile is not found, which makes nest the current count: with 2 tiles it gets 2 and is
  // appended. A tile already at 0 gets 0 again and is only hung anew.
  int nest = static_cast<int>(std::ranges::find(_scoreTreeTiles, tile) - _scoreTreeTiles.begin());
  if (nest == GetCurrNumScoreTreeTiles()) _scoreTreeTiles.push_back(tile);

  auto place = View()->DropLocations.At(nest);
  // The tile has been counted by now, so it helps to complete the tree even if there is no place
  // to hang it.
  if (!place) return;
  RootOf(tile)->SetParent(place, Keep::LocalPose);
  RootOf(tile)->SetLocalPosition(Vector3(0));
}

LetterTile ScoreTreeController::GetScoreTreeTile(int nestIndex) const {
  return nestIndex >= 0 && nestIndex < GetCurrNumScoreTreeTiles() ? _scoreTreeTiles[nestIndex] : nullptr;
}

bool ScoreTreeController::DidCompleteScoreTree() const {
  // With 8 rounds and 5 nests, the fifth tile completes the tree.
  return GetCurrNumScoreTreeTiles() >= std::min(_maxNumRounds, GetMaxNumScoreTreeNests());
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
