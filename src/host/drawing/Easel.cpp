#include "host/drawing/Easel.h"

namespace Host {

Painter::Areas Easel::Show(const DrawList& list) {
  if (!_painter || list.Size() != _picture.Size) {
    _painter.reset();
    _picture = Bitmap(list.Size());
    _surface = Sdl::SurfaceOver(_picture);
    _painter.emplace(Sdl::Own(SDL_CreateSoftwareRenderer(_surface.get())), &_picture);
  }
  auto changes = _painter->Changes(list);
  if (!changes.empty()) _painter->Paint(list, changes);
  return changes;
}

}  // namespace Host
