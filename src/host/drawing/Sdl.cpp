/*
 * Wraps a bitmap's own memory as an SDL surface and copies any surface through such a wrapper into
 * a new bitmap.
 */
#include "host/drawing/Sdl.h"

#include "host/core/Errors.h"

namespace Host::Sdl {

void ThrowLastError() { throw InvalidOperationException(SDL_GetError()); }

Owned<SDL_Surface> SurfaceOver(const Bitmap& bitmap) {
  auto pixels = const_cast<std::uint32_t*>(bitmap.Pixels.data());
  return Own(
      SDL_CreateRGBSurfaceWithFormatFrom(pixels, bitmap.Size.x, bitmap.Size.y, 32, bitmap.Pitch(), BitmapFormat));
}

Bitmap ToBitmap(SDL_Surface& surface) {
  Bitmap bitmap({surface.w, surface.h});
  // Copies opacity as it is instead of blending with what the bitmap holds; the surface stays in
  // this mode.
  SDL_SetSurfaceBlendMode(&surface, SDL_BLENDMODE_NONE);
  if (SDL_BlitSurface(&surface, nullptr, SurfaceOver(bitmap).get(), nullptr)) ThrowLastError();
  return bitmap;
}

}  // namespace Host::Sdl
