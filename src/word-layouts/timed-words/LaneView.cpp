#include "word-layouts/timed-words/LaneView.h"

namespace Ombrel::WordLayouts::Widgets::TimedWordID {
using namespace Host;

void LaneView::Describe(Description<LaneView>& d) {
  d.Field("FlipPoint", &LaneView::FlipPoint)
      .Field("DownHillPoint", &LaneView::DownHillPoint)
      .Field("HidePoint", &LaneView::HidePoint)
      .Field("GutterPoint", &LaneView::GutterPoint)
      .Field("WA3WaitPoint", &LaneView::WA3WaitPoint)
      .Field("WordTileView", &LaneView::_wordTileView);
}

Task<> LaneView::Launch(LaunchData launch, CancelToken token) {
  co_await Tile()->Reset(token);
  if (_canceled) Tile()->SpeedupMove();
  co_await Ride({FlipPoint, DownHillPoint, HidePoint, GutterPoint}, launch.LaneSpeed, token);
}

Task<> LaneView::LaunchToWA3Point(LaunchData launch, CancelToken token) {
  co_await Tile()->Reset(token);
  co_await Ride({FlipPoint, WA3WaitPoint, WA3WaitPoint, WA3WaitPoint}, launch.LaneSpeed, token);
}

Task<> LaneView::Ride(RidePath path, Duration duration, CancelToken token) {
  Tile()->ToggleInteractivity(false);
  co_await Tile()->MoveToStart(token);
  co_await Tile()->MoveAndFlip(path, duration, token);
}

Task<> LaneView::DropInGutter(LaunchData launch, CancelToken token) {
  return Tile()->Move(GutterPoint, launch.LaneSpeed, token);
}

void LaneView::ToggleCancel(bool isCanceled) {
  _canceled = isCanceled;
  if (isCanceled) Tile()->CancelMove();
}

}  // namespace Ombrel::WordLayouts::Widgets::TimedWordID
