#pragma once
#include "host/core/Color.h"
#include "host/drawing/DrawList.h"
#include "host/ui/Layout.h"
#include "host/ui/RectComponent.h"

namespace Host {

// Base of what a canvas shows in a rectangle: images and labels. One that asks for room in a layout
// overrides `Measure`, and calls `MarkLayoutChanged` when its answer may have changed.
class Graphic : public RectComponent, public virtual ILayoutItem {
 public:
  static void Describe(Description<Graphic>& d);

  Host::Color Color() const { return _color; }
  void SetColor(Host::Color color) { _color = color; }
  void SetAlpha(float alpha) { _color.A = alpha; }

  // Its whole rectangle does, however clear it is.
  bool CatchesPointers() const { return _catchesPointers; }
  void SetCatchesPointers(bool catches) { _catchesPointers = catches; }

  // Asked in each shown frame. The list is placed at its object and clipped by the masks above it; every
  // colour, its own too, is to be multiplied by `tint`, which the groups and controls above it give.
  virtual void Draw(DrawList& list, Host::Color tint) = 0;

 protected:
  Host::Color _color = Host::Color::White();
  bool _catchesPointers = true;
};

}  // namespace Host
