#pragma once
#include "host/drawing/Mark.h"
#include "host/drawing/Rendition.h"

namespace Host {

// A mark with the pixels that fill it, and the quickest way to paint it.
struct Stroke {
  enum class Way {
    Plain,    // its area in one colour
    Copy,     // pixel for pixel
    Stretch,  // any other upright box
    Triangles
  };

  Stroke(const Host::Mark& mark, Rendition* picture);

  const Host::Mark* Mark;
  Rendition* Picture;  // none is white
  Way Kind = Way::Triangles;
  PixelArea Area;
  Color Tint;           // of a box
  glm::ivec2 Shift{0};  // of a copy: from a pixel of the area to that of the picture's part
};

// The first pixel whose middle lies at or after a place.
inline int PixelFrom(float place, int least, int most) {
  return std::ceil(std::min(std::max<float>(least, place - 0.5f), float(most)));
}

}  // namespace Host
