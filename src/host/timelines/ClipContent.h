#pragma once
#include "host/assets/Asset.h"
#include "host/core/Duration.h"

namespace Host {

class TimelinePlayer;
class TrackClip;

// Where a player stands in a clip.
struct ClipFrame {
  TimelinePlayer& Player;
  const TrackClip& Clip;
  Ref<Object> Bound;  // to the track, if anything
  Duration Time;      // since the clip's start, times its speed; never past its end
  Duration Delta;     // played since it was last shown: 0 at a standstill, after a jump, at a marker at 0
  float Weight;       // rises from 0 to 1 while the clip eases in, and falls again while it eases out
  bool HasJumped;     // the time was set, or has wrapped round, since it was last shown

  template <class T>
  Ref<T> BoundAs() const {
    return Bound.As<T>();
  }
};

// What a clip does during one play of its timeline. What a callback throws is logged, and the play goes on.
class ClipBehaviour : public Object {
 public:
  virtual void OnEnter(const ClipFrame& frame) {}  // before its first frame, and again after it was left
  virtual void OnFrame(const ClipFrame& frame) {}  // inside it, and once more when the play reaches or passes its end
  virtual void OnHold(bool isHeld) {}              // inside it: the player pauses or has speed 0, or goes on
  virtual void OnLeave() {}                        // also when the play ends inside it
  virtual void OnPlayEnded() {}                    // stopped, rebuilt or destroyed; the last call
};

// The settings of a clip, shared by all who play its timeline. Subclasses name it among their bases.
class ClipContent : public Asset {
 public:
  static constexpr Duration DefaultLength = 1s;

  virtual Duration NaturalLength() const { return DefaultLength; }          // for a clip that names no length
  virtual Shared<ClipBehaviour> MakeBehaviour(TimelinePlayer& player) = 0;  // a fresh one for each play, or none
};

}  // namespace Host
