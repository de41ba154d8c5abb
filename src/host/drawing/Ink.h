#pragma once
#include "host/drawing/Pixels.h"
#include "host/looks/Material.h"

namespace Host {

// How a brush's pixels get onto the picture: tinted, and laid over what is there or added to it.
class Ink {
 public:
  Ink(Color tint, Blending blending);

  void Lay(const Pixels::Pixel* paint, Pixels::Pixel* ground, int count) const;
  void Fill(Pixels::Pixel* ground, int count) const;  // as if the paint were white

 private:
  Pixels::Four Tinted(Pixels::Four paint) const { return Pixels::Scale(paint, _blueAndRed, _greenAndOpacity); }
  void LayFaded(const Pixels::Pixel* paint, Pixels::Pixel* ground, int count) const;
  template <class Paint>
  void LayEach(Paint paintAt, Pixels::Pixel* ground, int count) const;

  Pixels::Factors _blueAndRed, _greenAndOpacity;
  bool _isTinted, _adds, _onlyFades;
};

}  // namespace Host
