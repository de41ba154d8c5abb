#pragma once
#include <vector>

#include "host/drawing/Brush.h"

namespace Host {

// Fills triangles with filtered texture and soft outlines.
class SmoothBrush final : public Brush {
 public:
  explicit SmoothBrush(const Stroke& stroke);
  ~SmoothBrush() override;

  void Paint(Bitmap& target, const PixelArea& part) const override;

 private:
  struct Triangle;
  std::vector<Triangle> _triangles;
};

}  // namespace Host
