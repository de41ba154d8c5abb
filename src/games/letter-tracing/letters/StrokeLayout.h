#pragma once
#include <vector>

#include "games/letter-tracing/letters/LetterForm.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

// Where a stroke's trackers and guides lie, so that a Voxling that is dragged along it always comes closer to the
// tracker that it aims at.
struct StrokeLayout {
  static constexpr float VoxlingReach = 70;  // the radius of its collider

  explicit StrokeLayout(const PenStroke& stroke);

  std::vector<Host::Vector2> Trackers;
  std::size_t TrackersBeforeWayBack;  // the last of them is the turn; all, for a stroke without one
  std::vector<PenLine::Spot> Guides;
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
