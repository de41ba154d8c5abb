#include "host/ui/LayoutHints.h"

namespace Host {

void LayoutHints::Describe(Description<LayoutHints>& d) {
  d.Bases<RectComponent>()
      .Field("minWidth", &LayoutHints::_minWidth)
      .Field("minHeight", &LayoutHints::_minHeight)
      .Field("width", &LayoutHints::_width)
      .Field("height", &LayoutHints::_height)
      .Field("growX", &LayoutHints::_growX)
      .Field("growY", &LayoutHints::_growY)
      .Field("ignored", &LayoutHints::_isIgnored);
}

LayoutSize LayoutHints::Along(Axis axis) const {
  return axis == Axis::Horizontal ? LayoutSize{_minWidth, _width, _growX} : LayoutSize{_minHeight, _height, _growY};
}

LayoutSize LayoutHints::Overrule(LayoutSize asked, Axis axis) const {
  auto own = Along(axis);
  if (own.Preferred >= 0) asked = {std::min(asked.Min, own.Preferred), own.Preferred, asked.Flexible};
  if (own.Min >= 0) asked.Min = own.Min;
  if (own.Flexible >= 0) asked.Flexible = own.Flexible;
  return asked;
}

}  // namespace Host
