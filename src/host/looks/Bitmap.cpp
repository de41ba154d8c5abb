/*
 * Reads, resizes and writes pictures as packed pixels. Resizing works on colours multiplied by
 * opacity: MultipliedByOpacity scales, DivideByOpacity takes the factor out again, and Resized
 * joins the two. SDL works straight on the vector's memory, so Size and Pixels have to agree.
 */
#include "host/looks/Bitmap.h"

#include <SDL_image.h>
#include <sys/mman.h>
#include <unistd.h>

#include <algorithm>
#include <memory>

#include "host/core/Errors.h"
#include "host/core/Text.h"
#include "host/drawing/Sdl.h"

namespace Host {

// Fresh memory comes page by page as it is touched, which for a large picture can take longer than drawing it.
static void AskForPagesAtOnce(void* memory, std::size_t bytes) {
  constexpr std::size_t leastWorthIt = 256 * 1024;
  if (bytes < leastWorthIt) return;
  // madvise needs the start of a page; std::align moves there and lowers bytes by what it skipped.
  // A failure is ignored, as the pages then come on first touch.
  void* firstPage = std::align(sysconf(_SC_PAGESIZE), 1, memory, bytes);
  madvise(firstPage, bytes, MADV_POPULATE_WRITE);
}

Bitmap::Bitmap(PixelSize size, Color fill) : Size(glm::max(size, 0)) {
  auto count = std::size_t(Size.x) * Size.y;
  // Reserved memory is not written yet, so its pages can be asked for before assign fills them.
  Pixels.reserve(count);
  AskForPagesAtOnce(Pixels.data(), count * sizeof(std::uint32_t));
  Pixels.assign(count, Pack(fill));
}

Bitmap Bitmap::Decode(std::string_view bytes) {
  Sdl::Owned<SDL_Surface> surface(IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), bytes.size()), true));
  if (!surface) throw FormatException(Format("The picture can't be read: {0}", SDL_GetError()));
  return Sdl::ToBitmap(*surface);
}

std::uint32_t Bitmap::Pack(Color color) {
  auto byte = [](float part) { return static_cast<std::uint32_t>(std::clamp(part, 0.f, 1.f) * 255 + 0.5f); };
  return byte(color.A) << 24 | byte(color.R) << 16 | byte(color.G) << 8 | byte(color.B);
}

bool Bitmap::IsOpaque() const {
  return std::all_of(Pixels.begin(), Pixels.end(), [](auto pixel) { return pixel >> 24 == 255; });
}

Color Bitmap::At(int x, int y) const {
  if (Pixels.empty()) return {};
  // Rows are stored from the top: with a height of 4, y 0 reads row 3.
  auto pixel = Pixels[std::clamp(Size.y - 1 - y, 0, Size.y - 1) * Size.x + std::clamp(x, 0, Size.x - 1)];
  auto part = [&](int shift) { return (pixel >> shift & 255) / 255.f; };
  return {part(16), part(8), part(0), part(24)};
}

// Unmultiplied, the colour of clear pixels would bleed into their neighbours.
Bitmap Bitmap::Resized(PixelSize size) const {
  if (size == Size) return *this;
  Bitmap result = MultipliedByOpacity(size);
  result.DivideByOpacity();
  return result;
}

Bitmap Bitmap::MultipliedByOpacity(PixelSize size) const {
  Bitmap result = *this;
  SDL_PremultiplyAlpha(Size.x, Size.y, Sdl::BitmapFormat, Pixels.data(), Pitch(), Sdl::BitmapFormat,
                       result.Pixels.data(), Pitch());
  while (result.Size != size) {  // by halves at most, so that every pixel counts
    // Width 100 reaches 10 by 50, 25, 13 and 10; enlarging takes one step.
    Bitmap next(glm::max(size, (result.Size + 1) / 2));
    if (SDL_SoftStretchLinear(Sdl::SurfaceOver(result).get(), nullptr, Sdl::SurfaceOver(next).get(), nullptr))
      Sdl::ThrowLastError();
    result = std::move(next);
  }
  return result;
}

void Bitmap::DivideByOpacity() {
  for (auto& pixel : Pixels) {
    std::uint32_t opacity = pixel >> 24;
    if (opacity == 0 || opacity == 255) continue;
    // Colour 64 at opacity 128 becomes 64 * 255 / 128 = 127. The limit keeps a colour above its
    // opacity from spilling into the next channel.
    auto part = [&](int shift) { return std::min((pixel >> shift & 255) * 255 / opacity, 255u) << shift; };
    pixel = opacity << 24 | part(16) | part(8) | part(0);
  }
}

void Bitmap::SavePng(const Files::Path& file) const {
  std::error_code ignored;  // saving fails then
  std::filesystem::create_directories(file.parent_path(), ignored);
  if (IMG_SavePNG(Sdl::SurfaceOver(*this).get(), file.c_str()))
    throw IOException(Format("{0} can't be written: {1}", file.string(), SDL_GetError()));
}

}  // namespace Host
