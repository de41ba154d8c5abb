#pragma once
#include <optional>
#include <string>
#include <vector>

#include "host/core/Bounds.h"
#include "host/core/Geometry.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

// A way without corners, measured by its length.
class PenLine {
 public:
  struct Spot {
    Host::Vector2 Position, Heading;  // the heading has the length 1
  };

  void Add(Host::Vector2 point);
  const std::vector<Host::Vector2>& Points() const { return _points; }
  float Length() const { return _distances.back(); }
  Spot At(float distance) const;                                        // it stays between its ends
  std::vector<Spot> Spread(float from, float to, float spacing) const;  // evenly, about so far apart, with both ends
  float DistanceTo(Host::Vector2 point) const;

 private:
  std::vector<Host::Vector2> _points;
  std::vector<float> _distances;
};

// What the pen does between being set down and being lifted.
struct PenStroke {
  struct Waypoint {
    std::string Move;  // as it was written
    Host::Vector2 End;
  };

  bool IsDot() const { return Line.Points().size() == 1; }

  PenLine Line;
  std::optional<PenLine> WayBack;  // from where it turns back over itself
  std::vector<Waypoint> Waypoints;
};

// A letter as it is written, read from the moves that activities/letter-tracing/README.md describes. Its points are in
// the world's units, around the middle of its width on the midline.
struct LetterForm {
  using Moves = std::vector<std::vector<std::string>>;
  static constexpr float UnitsPerStep = 13;
  static constexpr float TopLine = 50 * UnitsPerStep, Baseline = -TopLine;

  static LetterForm Read(const Moves& strokes);  // a FormatException names what is wrong

  std::vector<const PenLine*> Lines() const;
  Host::Bounds Bounds() const;

  std::vector<PenStroke> Strokes;
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
