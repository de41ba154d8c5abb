#pragma once
#include "host/ui/Layout.h"
#include "host/ui/RectComponent.h"

namespace Host {

// Makes its own rectangle as wide or as high as its text, its layout group or its hints prefer.
class SizeFitter final : public RectComponent, public virtual ILayoutRule {
 public:
  static void Describe(Description<SizeFitter>& d);

  bool Fits(Axis axis) const { return axis == Axis::Horizontal ? _fitsWidth : _fitsHeight; }
  void SetFits(Axis axis, bool fits) { ChangeLayout(axis == Axis::Horizontal ? _fitsWidth : _fitsHeight, fits); }

 private:
  void SizeSelf(Axis axis) override;

  bool _fitsWidth = false, _fitsHeight = false;
};

}  // namespace Host
