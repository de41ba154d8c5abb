#pragma once
#include <array>
#include <map>

#include "host/drawing/DrawList.h"
#include "host/frame/Facility.h"

namespace Host {

// Draws rectangles with smooth round corners by slicing small discs, which are made for the size at which
// they are shown and kept. Most of such a shape is one colour, and so is painted quickly.
class RoundShapes final : public Facility {
 public:
  // Widths, from the edge inward. With neither, the shape is solid.
  struct Rim {
    float Outline = 0;  // only this much is drawn
    float Blur = 0;     // it fades out over this much
  };

  void Add(DrawList& list, const Rect& area, float radius, Color color, Rim rim);
  const Sprite& Disc(float radius, Rim rim);  // white, and of about these measures in pixels

 private:
  std::map<std::array<int, 3>, Shared<Sprite>> _discs;
};

}  // namespace Host
