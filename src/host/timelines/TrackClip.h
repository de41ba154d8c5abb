#pragma once
#include <string>

#include "host/timelines/ClipContent.h"
#include "host/types/Description.h"

namespace Host {

// A stretch of a track, and what happens in it. Changes count at once, also while it is played.
class TrackClip final : public Object {
 public:
  static void Describe(Description<TrackClip>& d);

  Duration End() const;
  float WeightAt(Duration sinceStart) const;

  std::string Name;
  Duration Start{}, Length{}, EaseIn{}, EaseOut{};  // in the timeline's time
  double Speed = 1;                                 // of its content
  Shared<ClipContent> Content;
};

}  // namespace Host
