#pragma once
#include <vector>

#include "host/drawing/Brush.h"
#include "host/drawing/Ink.h"

namespace Host {

// Paints an upright box row by row, and passes over what is clear in its picture.
class BoxBrush final : public Brush {
 public:
  explicit BoxBrush(const Stroke& stroke);

  bool Hides(const PixelArea& part) const override;
  void Paint(Bitmap& target, const PixelArea& part) const override;

 private:
  // A pixel lies between two of the picture's, `Part` of the way.
  struct Tap {
    int First, Second;
    Pixels::Pixel Part;
  };

  Tap TapAt(int axis, int pixel) const;  // rows are counted from the top
  void Copy(Bitmap& target, const PixelArea& part) const;
  void Stretch(Bitmap& target, const PixelArea& part) const;

  Ink _ink;
  // Of a stretched one, for each column of its area.
  std::vector<int> _firsts;
  std::vector<Pixels::Pixel> _parts;
};

}  // namespace Host
