/*
 * Works out where a clip ends and how strongly it counts at a given moment.
 */
#include "host/timelines/TrackClip.h"

#include <algorithm>

namespace Host {

void TrackClip::Describe(Description<TrackClip>& d) {
  d.Field("name", &TrackClip::Name)
      .Field("start", &TrackClip::Start)
      .Field("length", &TrackClip::Length)
      .Field("easeIn", &TrackClip::EaseIn)
      .Field("easeOut", &TrackClip::EaseOut)
      .Field("speed", &TrackClip::Speed);
}

Duration TrackClip::End() const { return Start + std::max(Length, Duration()); }

float TrackClip::WeightAt(Duration sinceStart) const {
  auto ramp = [](Duration done, Duration whole) { return whole > 0s ? std::clamp(done / whole, 0.0, 1.0) : 1.0; };
  // The ramps multiply where they overlap: with a length and both eases of 1 s, the middle gives
  // 0.5 * 0.5 = 0.25.
  return static_cast<float>(ramp(sinceStart, EaseIn) * ramp(Length - sinceStart, EaseOut));
}

}  // namespace Host
