#pragma once
#include <vector>

#include "host/timelines/TimelinePlayer.h"

namespace Host {

// One play of a timeline, for its player: the behaviours of the clips, and which of them it is inside.
class TimelineRun final : public Object {
 public:
  explicit TimelineRun(TimelinePlayer& player);

  const std::vector<Shared<Track>>& Tracks() const { return _tracks; }

  void Show(Duration time);  // it has played on to this time
  void ShowFirstPose(Duration time);
  void JumpTo(Duration time);
  void SetHeld(bool isHeld);
  void End();

 private:
  struct RunningClip {
    Shared<TrackClip> Clip;
    Shared<ClipBehaviour> Behaviour;
    bool IsInside = false;
  };
  // One showing: the play has gone from `From` to `To`. It was last shown at `Before`, which differs after a jump.
  struct Pass {
    Duration Before, From, To, TimelineLength;
    bool HasJumped;
  };

  void ShowTrack(std::size_t index, const Pass& pass);
  void ShowClip(RunningClip& running, const Ref<Object>& bound, const Pass& pass, bool isPose);
  void Call(RunningClip& running, const Ref<Object>& bound, const Pass& pass);
  void Leave(RunningClip& running);

  TimelinePlayer& _player;
  std::vector<Shared<Track>> _tracks;
  std::vector<std::vector<RunningClip>> _clips;  // of each track, by their start
  Duration _shownTime = Duration::min(), _playedFrom;
  bool _isShown = false, _hasJumped = false, _isHeld = false, _hasEnded = false;
};

}  // namespace Host
