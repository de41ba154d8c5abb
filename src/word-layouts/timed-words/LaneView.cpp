#include "word-layouts/timed-words/LaneView.h"

namespace Ombrel::WordLayouts::Widgets::TimedWordID {
using namespace Host;

void LaneView::Describe(Description<LaneView>& d) {
  d.Field("FlipPoint", &LaneView::_flipPoint)
      .Field("DownHillPoint", &LaneView::_downHillPoint)
      .Field("HidePoint", &LaneView::_hidePoint)
      .Field("GutterPoint", &LaneView::_gutterPoint)
      .Field("WA3WaitPoint", &LaneView::_wa3WaitPoint)
      .Field("WordTileView", &LaneView::_wordTileView);
}

Task<> LaneView::Launch(LaunchData launch, CancelToken token) {
  co_await Tile()->Reset(token);
  if (_canceled) Tile()->SpeedupMove();
  co_await Ride({_flipPoint, _downHillPoint, _hidePoint, _gutterPoint}, launch.LaneSpeed, token);
}

Task<> LaneView::LaunchToWA3Point(LaunchData launch, CancelToken token) {
  co_await Tile()->Reset(token);
  co_await Ride({_flipPoint, _wa3WaitPoint, _wa3WaitPoint, _wa3WaitPoint}, launch.LaneSpeed, token);
}

Task<> LaneView::Ride(RidePath path, Duration duration, CancelToken token) {
  Tile()->ToggleInteractivity(false);
  co_await Tile()->MoveToStart(token);
  co_await Tile()->MoveAndFlip(path, duration, token);
}

Task<> LaneView::DropInGutter(LaunchData launch, CancelToken token) {
  return Tile()->Move(_gutterPoint, launch.LaneSpeed, token);
}

void LaneView::ToggleCancel(bool isCanceled) {
  _canceled = isCanceled;
  if (isCanceled) Tile()->CancelMove();
}

}  // namespace Ombrel::WordLayouts::Widgets::TimedWordID
