#pragma once
#include <optional>

#include "host/drawing/Painter.h"

namespace Host {

// A picture in memory that follows one draw list after the other. It needs no display.
class Easel {
 public:
  Painter::Areas Show(const DrawList& list);          // paints what has changed, and says where that is
  const Bitmap& Picture() const { return _picture; }  // its colours are multiplied by opacity

 private:
  Bitmap _picture;
  Sdl::Owned<SDL_Surface> _surface;
  std::optional<Painter> _painter;
};

}  // namespace Host
