#include "host/drawing/Rendition.h"

#include <tuple>

namespace Host {

Rendition::Rendition(Bitmap part, std::optional<PixelSize> whole, glm::ivec2 partFrom)
    : _own(std::move(part)), _whole(whole.value_or(_own.Size)), _partFrom(partFrom) {
  const int width = _own.Size.x;
  for (int y = 0; y < _own.Size.y; ++y) {
    auto pixels = _own.Pixels.data() + y * width;
    Row row{0, width};
    while (row.End > 0 && pixels[row.End - 1] == 0) --row.End;
    while (row.Begin < row.End && pixels[row.Begin] == 0) ++row.Begin;
    for (int x = row.Begin, begin = x; x < row.End; ++x) {
      if (pixels[x] >> 24 != 255)
        begin = x + 1;
      else if (x - begin >= row.OpaqueEnd - row.OpaqueBegin)
        std::tie(row.OpaqueBegin, row.OpaqueEnd) = std::pair(begin, x + 1);
    }
    _rows.push_back(row);
  }
}

Rendition Rendition::Over(const Bitmap& opaque) {
  Rendition rendition;
  rendition._whole = opaque.Size;
  rendition._borrowed = &opaque;
  rendition._rows.assign(opaque.Size.y, {0, opaque.Size.x, 0, opaque.Size.x});
  return rendition;
}

SDL_Texture* Rendition::Uploaded(SDL_Renderer& renderer) {
  if (_uploaded) return _uploaded.get();
  auto& pixels = Pixels();
  _uploaded =
      Sdl::Own(SDL_CreateTexture(&renderer, Sdl::BitmapFormat, SDL_TEXTUREACCESS_STATIC, pixels.Size.x, pixels.Size.y));
  SDL_UpdateTexture(_uploaded.get(), nullptr, pixels.Pixels.data(), pixels.Pitch());
  SDL_SetTextureScaleMode(_uploaded.get(), SDL_ScaleModeLinear);
  return _uploaded.get();
}

}  // namespace Host
