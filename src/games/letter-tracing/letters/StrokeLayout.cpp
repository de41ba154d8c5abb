#include "games/letter-tracing/letters/StrokeLayout.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

constexpr float TrackerSpacing = 90, GuideSpacing = 165;
constexpr float RoomForFigures = 170;  // no guide lies under the Voxling or the star
constexpr float RingGap = 260;         // a ring's star stands before its beginning, where the Voxling would hide it
constexpr float EarlyTurn = 60;        // nobody has to drag to the very end of a stem before turning back
constexpr float LaneOffset = 36, LaneReach = 70;

// Where a stroke runs both ways, each way's guides keep to their own side.
static void AddGuides(std::vector<PenLine::Spot>& guides, const std::vector<PenLine::Spot>& spots,
                      const PenLine* otherWay) {
  for (auto spot : spots) {
    if (otherWay && otherWay->DistanceTo(spot.Position) < LaneReach)
      spot.Position += Vector2(spot.Heading.y, -spot.Heading.x) * LaneOffset;
    guides.push_back(spot);
  }
}

StrokeLayout::StrokeLayout(const PenStroke& stroke) {
  auto addTrackers = [&](const PenLine& line, float from, float to) {
    for (auto& spot : line.Spread(from, to, TrackerSpacing)) Trackers.push_back(spot.Position);
  };
  auto& line = stroke.Line;
  bool isRing = !stroke.IsDot() && glm::distance(line.Points().front(), line.Points().back()) < 1;
  float end = line.Length() - (stroke.WayBack ? EarlyTurn : isRing ? RingGap : 0);
  addTrackers(line, 0, end);
  TrackersBeforeWayBack = Trackers.size();
  if (stroke.IsDot()) return;

  if (!stroke.WayBack) {
    AddGuides(Guides, line.Spread(RoomForFigures, end - RoomForFigures, GuideSpacing), nullptr);
    return;
  }

  // The Voxling aims at the first tracker of the way back until it touches the turn, so that one lies between the two.
  // The second is where the Voxling is by then.
  auto& back = *stroke.WayBack;
  Trackers.push_back(back.At(EarlyTurn + VoxlingReach * 0.6f).Position);
  addTrackers(back, EarlyTurn + VoxlingReach * 1.1f, back.Length());
  AddGuides(Guides, line.Spread(RoomForFigures, line.Length() - EarlyTurn, GuideSpacing), &back);
  AddGuides(Guides, back.Spread(EarlyTurn, back.Length() - RoomForFigures, GuideSpacing), &line);
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
