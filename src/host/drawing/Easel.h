#pragma once
#include "host/drawing/Planner.h"

namespace Host {

// A picture in memory that follows one draw list after the other. It needs no display.
class Easel {
 public:
  explicit Easel(Redrawing redrawing = Redrawing::InBackground) : _planner(redrawing) {}

  Planner::Areas Show(const DrawList& list);                        // paints what has changed, and says where that is
  bool Await(Duration most) const { return _planner.Await(most); }  // whether there is more to show by then
  const Bitmap& Picture() const { return _picture; }                // its colours are multiplied by opacity

 private:
  Bitmap _picture;
  Planner _planner;
};

}  // namespace Host
