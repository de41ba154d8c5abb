#pragma once
#include <vector>

#include "host/drawing/Sdl.h"

namespace Host {

// A texture's pixels at one size, ready to be painted: their colours are multiplied by opacity.
class Rendition {
 public:
  // What is not clear in a row lies from `Begin` up to, but without, `End`.
  struct Row {
    int Begin, End;
    bool IsOpaque;  // from edge to edge
  };

  Rendition() : Rendition(Bitmap(PixelSize(1))) {}
  explicit Rendition(Bitmap multiplied);
  static Rendition Over(const Bitmap& opaque);  // without a copy, for as long as that stays as it is

  const Bitmap& Pixels() const { return _borrowed ? *_borrowed : _own; }
  const Row& RowAt(int fromTop) const { return _rows[fromTop]; }
  SDL_Texture* Uploaded(SDL_Renderer& renderer);

 private:
  Bitmap _own;
  const Bitmap* _borrowed = nullptr;
  std::vector<Row> _rows;
  Sdl::Owned<SDL_Texture> _uploaded;
};

}  // namespace Host
