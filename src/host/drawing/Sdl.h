#pragma once
#include <SDL.h>

#include <memory>

#include "host/looks/Bitmap.h"

// Owners for what SDL makes, and its failures as exceptions.
namespace Host::Sdl {

struct Release {
  void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
  void operator()(SDL_Texture* texture) const { SDL_DestroyTexture(texture); }
  void operator()(SDL_Renderer* renderer) const { SDL_DestroyRenderer(renderer); }
  void operator()(SDL_Window* window) const { SDL_DestroyWindow(window); }
  void operator()(SDL_Cursor* cursor) const { SDL_FreeCursor(cursor); }
};

template <class T>
using Owned = std::unique_ptr<T, Release>;

[[noreturn]] void ThrowLastError();

template <class T>
Owned<T> Own(T* made) {
  if (!made) ThrowLastError();
  return Owned<T>(made);
}

constexpr auto BitmapFormat = SDL_PIXELFORMAT_ARGB8888;

Owned<SDL_Surface> SurfaceOver(const Bitmap& bitmap);  // shares its pixels
Bitmap ToBitmap(SDL_Surface& surface);

// SDL counts rows from the top.
inline SDL_Rect ToRect(const PixelArea& area, int height) {
  return {area.Min.x, height - area.Max.y, area.Size().x, area.Size().y};
}

}  // namespace Host::Sdl
