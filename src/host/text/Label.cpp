#include "host/text/Label.h"

namespace Host {

Label::Label() : Lettering(36) { _color = Host::Color::Black(); }

void Label::Describe(Description<Label>& d) { d.Bases<Graphic, Lettering>(); }

LayoutSize Label::Measure(Axis axis) {
  return {.Preferred = axis == Axis::Horizontal ? PreferredSize().x : PreferredSize(Rectangle().Width()).y};
}

}  // namespace Host
