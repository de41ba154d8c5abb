#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

#include "host/core/Color.h"
#include "host/core/Files.h"
#include "host/core/Geometry.h"

namespace Host {

using PixelSize = glm::ivec2;

// Whole pixels from `Min` up to, but without, `Max`.
struct PixelArea {
  glm::ivec2 Min{0}, Max{0};

  PixelSize Size() const { return Max - Min; }
  bool IsEmpty() const { return Max.x <= Min.x || Max.y <= Min.y; }
  PixelArea Within(const PixelArea& other) const { return {glm::max(Min, other.Min), glm::min(Max, other.Max)}; }
  PixelArea With(const PixelArea& other) const { return {glm::min(Min, other.Min), glm::max(Max, other.Max)}; }
  bool Overlaps(const PixelArea& other) const { return !Within(other).IsEmpty(); }
  bool operator==(const PixelArea&) const = default;
};

// Pixels in memory: rows from the top, each pixel 0xAARRGGBB, colours not multiplied by opacity.
struct Bitmap {
  Bitmap() = default;
  explicit Bitmap(PixelSize size, Color fill = {});

  static Bitmap Decode(std::string_view bytes);  // PNG or JPEG; else a FormatException
  static std::uint32_t Pack(Color color);

  PixelSize Size{0};
  std::vector<std::uint32_t> Pixels;

  int Pitch() const { return Size.x * 4; }                                         // bytes in a row
  std::uint32_t* Row(int y) { return Pixels.data() + (Size.y - 1 - y) * Size.x; }  // counted from the bottom
  const std::uint32_t* Row(int y) const { return Pixels.data() + (Size.y - 1 - y) * Size.x; }
  bool IsOpaque() const;
  Color At(int x, int y) const;  // from the lower left, like the screen; outside, the nearest pixel
  Bitmap Resized(PixelSize size) const;
  Bitmap MultipliedByOpacity(PixelSize size) const;  // and brought to that size
  void DivideByOpacity();                            // for pixels that were mixed with their colours multiplied by it
  void SavePng(const Files::Path& file) const;       // makes its folder
};

}  // namespace Host
