#include "host/ui/SizeFitter.h"

#include <algorithm>

namespace Host {

void SizeFitter::Describe(Description<SizeFitter>& d) {
  d.Bases<RectComponent>().Field("width", &SizeFitter::_fitsWidth).Field("height", &SizeFitter::_fitsHeight);
}

void SizeFitter::SizeSelf(Axis axis) {
  if (!Fits(axis)) return;
  auto asked = Layout::Measure(Owner(), axis);
  Rectangle().SetSize(axis, std::max({0.0f, asked.Min, asked.Preferred}));
}

}  // namespace Host
