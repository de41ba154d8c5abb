#pragma once
#include <optional>
#include <vector>

#include "host/drawing/Sdl.h"

namespace Host {

// A texture's pixels at one size, or those of a part of it, ready to be painted: their colours are multiplied by
// opacity.
class Rendition {
 public:
  // What is not clear in a row lies from `Begin` up to, but without, `End`; the longest opaque part of it likewise.
  struct Row {
    int Begin, End;
    int OpaqueBegin = 0, OpaqueEnd = 0;
  };

  Rendition() : Rendition(Bitmap(PixelSize(1))) {}
  explicit Rendition(Bitmap multiplied) : Rendition(std::move(multiplied), std::nullopt, {0, 0}) {}
  Rendition(Bitmap part, std::optional<PixelSize> whole, glm::ivec2 partFrom);
  static Rendition Over(const Bitmap& opaque);  // without a copy, for as long as that stays as it is

  PixelSize Whole() const { return _whole; }
  PixelArea Part() const { return {_partFrom, _partFrom + Pixels().Size}; }
  const Bitmap& Pixels() const { return _borrowed ? *_borrowed : _own; }
  const Row& RowAt(int fromTop) const { return _rows[fromTop]; }
  SDL_Texture* Uploaded(SDL_Renderer& renderer);

 private:
  Bitmap _own;
  const Bitmap* _borrowed = nullptr;
  PixelSize _whole;
  glm::ivec2 _partFrom{0};
  std::vector<Row> _rows;
  Sdl::Owned<SDL_Texture> _uploaded;
};

}  // namespace Host
