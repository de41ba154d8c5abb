/*
 * Lights the tiles of a word step by step for the length of its slow read, taking the two parts of
 * the silent-e tile as one step. It also passes the row's group changes on as input changes.
 */
#include "word-layouts/builders/workspaces/SilentEWordBuilderWorkspaceController.h"

namespace Ombrel::WordLayouts::Builders {

using namespace Host;

void SilentEWordBuilderWorkspaceController::Describe(Description<SilentEWordBuilderWorkspaceController>& d) {
  d.Bases<SpellingWorkspace>().Field("_splitTileSequencer",
                                     &SilentEWordBuilderWorkspaceController::_splitTileSequencer);
}

Task<> SilentEWordBuilderWorkspaceController::DealTiles() {
  // Added before the tiles are dealt, so that a change during the deal is passed on too.
  Row().GroupChanged.Add({this, &SilentEWordBuilderWorkspaceController::OnGroupChanged});
  return SpellingWorkspace::DealTiles();
}

Task<> SilentEWordBuilderWorkspaceController::FollowRead(Duration length) {
  TileRow::Anchors row = Row().ResponseSequence(), parts;
  std::copy_if(row.begin(), row.end(), std::back_inserter(parts),
               [&](auto& each) { return Row().IsTileSilentE(each); });
  // Two anchors share one step, hence one less: c, a, k, e over 1.5 s gives 3 steps of 0.5 s. The
  // lower bound of 1 covers a row of one tile or none.
  Duration step = length / std::max<int>(row.size() - 1, 1);
  for (auto& anchor : row) {
    if (!Row().IsTileSilentE(anchor))
      co_await Light({anchor}, step);
    else if (anchor == parts.front())
      co_await Light(parts, step);
  }
}

Task<> SilentEWordBuilderWorkspaceController::Light(TileRow::Anchors anchors, Duration time) {
  auto show = [&](bool isLit) {
    for (auto& anchor : anchors) {
      auto tile = anchor->InstancedTile();
      // Not awaited, so the wait below alone sets how long the light lasts.
      tile->PlayAnimation(isLit ? TilesAnimationType::Tapped : TilesAnimationType::Idle).Forget();
      tile->SetOuterLineActive(isLit);
      tile->SetOutlineActive(isLit);
    }
  };
  show(true);
  co_await Wait(time);
  show(false);
}

}  // namespace Ombrel::WordLayouts::Builders
