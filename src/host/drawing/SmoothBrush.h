#pragma once
#include <span>

#include "host/drawing/Mark.h"

namespace Host {

// Fills triangles in a bitmap with filtered texture and soft outlines. SDL's software renderer knows
// neither, and leaves whatever is turned or stretched jagged.
struct SmoothBrush {
  Bitmap& Target;
  PixelArea Clip;
  const Bitmap* Texture;  // none is white
  Host::Blending Blending;

  void Fill(std::span<const Corner> triangles, bool softensOutline) const;
};

}  // namespace Host
