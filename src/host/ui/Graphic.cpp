/*
 * Describes the two fields that Image takes over through Bases<Graphic>.
 */
#include "host/ui/Graphic.h"

namespace Host {

void Graphic::Describe(Description<Graphic>& d) {
  d.Bases<RectComponent>().Field("color", &Graphic::_color).Field("catchesPointers", &Graphic::_catchesPointers);
}

}  // namespace Host
