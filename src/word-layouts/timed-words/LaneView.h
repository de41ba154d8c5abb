#pragma once
#include "word-layouts/timed-words/WordTileView.h"

namespace Ombrel::WordLayouts::Widgets::TimedWordID {

// The pace of a kind of ride.
struct LaunchData {
  float BeforeLaunchingScale;  // the part of a ride's time between two launches, whatever their lanes
  Host::Duration LaneSpeed;    // the time of a ride, and of a drop into the gutter
};

// One lane: the points along it, and the rides of its tile.
class LaneView final : public Host::Component {
 public:
  static void Describe(Host::Description<LaneView>& d);

  Host::Ref<WordTileView> Tile() const { return _wordTileView; }

  Host::Task<> Launch(LaunchData launch, Host::CancelToken token);            // all the way to the gutter
  Host::Task<> LaunchToWA3Point(LaunchData launch, Host::CancelToken token);  // to where a word waits to be read
  Host::Task<> DropInGutter(LaunchData launch, Host::CancelToken token);
  void ToggleCancel(bool isCanceled);  // while it is, this ride and all that follow hurry

 private:
  Host::Task<> Ride(RidePath path, Host::Duration duration, Host::CancelToken token);

  Host::Vector3 _flipPoint{0}, _downHillPoint{0}, _hidePoint{0}, _gutterPoint{0}, _wa3WaitPoint{0};
  Host::Ref<WordTileView> _wordTileView;
  bool _canceled = false;
};

}  // namespace Ombrel::WordLayouts::Widgets::TimedWordID
