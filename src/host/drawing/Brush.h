#pragma once
#include "host/drawing/Stroke.h"

namespace Host {

// Paints one stroke into a bitmap, part by part. Several threads may use it at once, each for other rows.
class Brush {
 public:
  explicit Brush(const Stroke& stroke) : _stroke(stroke) {}
  virtual ~Brush() = default;

  const PixelArea& Area() const { return _stroke.Area; }
  // The part lies within its area.
  virtual bool Hides(const PixelArea& part) const { return false; }  // nothing below it shows there
  virtual void Paint(Bitmap& target, const PixelArea& part) const = 0;

 protected:
  const Stroke& _stroke;
};

}  // namespace Host
