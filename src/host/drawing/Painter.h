#pragma once
#include <vector>

#include "host/drawing/DrawList.h"
#include "host/drawing/Renditions.h"
#include "host/drawing/Sdl.h"

namespace Host {

// Paints one draw list after the other with an SDL renderer, and knows where they differ.
class Painter {
 public:
  using Areas = std::vector<PixelArea>;

  // A software renderer comes with the bitmap that it draws into.
  explicit Painter(Sdl::Owned<SDL_Renderer> renderer, Bitmap* pixels = nullptr);

  SDL_Renderer& Renderer() const { return *_renderer; }
  Areas Changes(const DrawList& list) const;  // since the last one that was painted; they don't overlap
  void Paint(const DrawList& list, const Areas& areas);

 private:
  using Rendition = Renditions::Rendition;
  void PaintMark(const Mark& mark, const PixelArea& area);
  void PaintPlain(const PixelArea& area, Color color, SDL_BlendMode mode);
  bool PaintBox(const Mark& mark, Rendition* rendition, const PixelArea& area);
  void PaintCopy(const Mark& mark, Rendition& rendition, glm::ivec2 from, const PixelArea& area);
  void PaintTriangles(std::span<const Corner> triangles, const Mark& mark, Rendition* rendition, const PixelArea& area);

  Sdl::Owned<SDL_Renderer> _renderer;
  Bitmap* _pixels;
  Renditions _renditions;
  PixelSize _size{0};
  std::vector<Mark> _painted;
  Areas _rough;  // painted with stand-ins
};

}  // namespace Host
