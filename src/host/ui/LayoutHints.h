#pragma once
#include "host/ui/Layout.h"
#include "host/ui/RectComponent.h"

namespace Host {

// Says how much room its object takes in a layout, over what its other components ask for.
class LayoutHints final : public RectComponent {
 public:
  static void Describe(Description<LayoutHints>& d);

  LayoutSize Along(Axis axis) const;
  void SetPreferred(Axis axis, float size) { ChangeLayout(axis == Axis::Horizontal ? _width : _height, size); }

  bool IsIgnored() const { return _isIgnored; }  // the parent's layout leaves it alone

  LayoutSize Overrule(LayoutSize asked, Axis axis) const;

 private:
  float _minWidth = -1, _minHeight = -1, _width = -1, _height = -1, _growX = -1, _growY = -1;
  bool _isIgnored = false;
};

}  // namespace Host
