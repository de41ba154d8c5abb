#include "host/ui/Mask.h"

#include "host/ui/Graphic.h"

namespace Host {

void Mask::Describe(Description<Mask>& d) {
  d.Bases<RectComponent>().Field("showsOwnGraphic", &Mask::_showsOwnGraphic);
}

Color Mask::TintOf(const Graphic& graphic) const {
  return !_showsOwnGraphic && &graphic.Owner() == &Owner() ? Color() : Color::White();
}

}  // namespace Host
