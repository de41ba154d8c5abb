#pragma once
#include <cstdint>
#include <optional>
#include <string>

#include "host/assets/Asset.h"
#include "host/looks/Bitmap.h"
#include "host/looks/Svg.h"

namespace Host {

// A picture: that of a PNG, JPEG or SVG file, which is decoded when it is first shown and always at
// the size it is shown, or pixels that code or a camera provides and may replace at any time.
class Texture final : public Asset {
 public:
  explicit Texture(std::string fileBytes);  // a FormatException if they are no picture
  explicit Texture(Bitmap pixels);

  PixelSize Size() const;  // of an SVG, the one that it states
  Color PixelAt(int x, int y) const { return Pixels().At(x, y); }
  const Bitmap& Pixels() const;

  void SetPixels(Bitmap pixels);
  Bitmap& EditPixels();  // counts as a change: ask anew for each
  std::uint64_t Version() const { return _version; }

  bool IsFromFile() const { return _svg || !_fileBytes.empty(); }
  const std::optional<Svg>& Drawing() const { return _svg; }

 private:
  std::string _fileBytes;
  std::optional<Svg> _svg;
  mutable std::optional<Bitmap> _pixels;
  std::uint64_t _version = 0;
};

}  // namespace Host
