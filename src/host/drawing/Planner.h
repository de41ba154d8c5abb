#pragma once
#include <vector>

#include "host/drawing/DrawList.h"
#include "host/drawing/Renditions.h"
#include "host/drawing/Stroke.h"

namespace Host {

// Follows the draw lists of one screen: it knows where each differs from the one before, and by which strokes
// that is painted.
class Planner {
 public:
  using Areas = std::vector<PixelArea>;

  explicit Planner(Redrawing redrawing) : _renditions(redrawing) {}

  bool Await(Duration most) const { return _renditions.Await(most); }  // whether more drawings turn sharp by then
  Areas Changes(const DrawList& list);  // since the last one that was planned; they don't overlap
  // The later on top. They hold until the planner is asked again.
  std::vector<Stroke> Plan(const DrawList& list, const Areas& areas);

 private:
  Renditions::Choice Choose(const Mark& mark);

  Renditions _renditions;
  PixelSize _size{0};
  std::vector<Mark> _painted;
  Areas _rough;  // painted with stand-ins
};

}  // namespace Host
