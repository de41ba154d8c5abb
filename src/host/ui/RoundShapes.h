#pragma once
#include <array>
#include <map>

#include "host/drawing/DrawList.h"
#include "host/frame/Facility.h"

namespace Host {

// Draws rectangles with smooth round corners. The corners are quarters of small discs, which are made
// for the size at which they are shown and kept; most of the area is plain colour.
class RoundShapes final : public Facility {
 public:
  void AddSolid(DrawList& list, const Rect& area, float radius, Color color);
  void AddOutline(DrawList& list, const Rect& area, float radius, float width, Color color);
  void AddSoft(DrawList& list, const Rect& area, float radius, float blur, Color color);  // fades toward its edge

  // A white disc of about that radius in pixels. `ring` and `blur` are parts of the radius; a ring of 0 is full.
  Texture* Disc(float radius, float ring = 0, float blur = 0);

 private:
  std::map<std::array<int, 3>, Shared<Texture>> _discs;
};

}  // namespace Host
