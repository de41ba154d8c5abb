#include "games/letter-tracing/letters/StrokeLayout.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

constexpr float TrackerSpacing = 90, GuideSpacing = 165, SharedGuideSpacing = 205;
constexpr float RoomForFigures = 170;  // no guide lies under the Voxling or the star
constexpr float RingGap = 260;         // a ring's star stands before its beginning, where the Voxling would hide it
constexpr float EarlyTurn = 90;        // nobody has to drag to the very end of a stem before turning back
constexpr float LaneOffset = 28, LaneReach = 70;

// Where a stroke runs both ways, each way's guides keep to their own side.
static PenLine::Spot KeepToTheRight(PenLine::Spot guide, const PenLine& otherWay) {
  if (otherWay.DistanceTo(guide.Position) < LaneReach)
    guide.Position += Vector2(guide.Heading.y, -guide.Heading.x) * LaneOffset;
  return guide;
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
    Guides = line.Spread(RoomForFigures, end - RoomForFigures, GuideSpacing);
    return;
  }

  // The Voxling aims at the first tracker of the way back until it touches the turn, so that one lies between the two.
  // The second is where the Voxling is by then.
  auto& back = *stroke.WayBack;
  Trackers.push_back(back.At(EarlyTurn + VoxlingReach * 0.6f).Position);
  addTrackers(back, EarlyTurn + VoxlingReach * 1.1f, back.Length());

  // The guides of the way back stand between those of the way there.
  float thereEnd = line.Length() - EarlyTurn;
  for (auto& guide : line.Spread(RoomForFigures, thereEnd, SharedGuideSpacing))
    Guides.push_back(KeepToTheRight(guide, back));
  float spacing = (thereEnd - RoomForFigures) / (Guides.size() - 1);
  for (float at = EarlyTurn + spacing / 2; at < back.Length() - RoomForFigures; at += spacing)
    Guides.push_back(KeepToTheRight(back.At(at), line));
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
