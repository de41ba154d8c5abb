#include "host/window/Screen.h"

namespace Host {

void Screen::SetSize(PixelSize size) {
  size = glm::max(size, 1);
  if (std::exchange(_size, size) != size) Resized.RaiseGuarded();
}

}  // namespace Host
