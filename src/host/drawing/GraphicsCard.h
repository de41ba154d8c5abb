#pragma once
#include "host/drawing/Planner.h"
#include "host/drawing/Sdl.h"

namespace Host {

// Shows one draw list after the other in a window, through an accelerated SDL renderer.
class GraphicsCard {
 public:
  explicit GraphicsCard(Sdl::Owned<SDL_Renderer> renderer) : _renderer(std::move(renderer)) {}

  // A card keeps nothing of the picture before: it paints all of it, or nothing if the window has it already.
  void Show(const DrawList& list, bool isPictureLost);

 private:
  void PaintPlain(const Stroke& stroke);
  void PaintCopy(const Stroke& stroke);
  void PaintTriangles(const Stroke& stroke, std::span<const Corner> triangles);

  Sdl::Owned<SDL_Renderer> _renderer;
  Planner _planner{Redrawing::InBackground};
  int _height = 0;
};

}  // namespace Host
