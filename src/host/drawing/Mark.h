#pragma once
#include <cstdint>
#include <optional>
#include <vector>

#include "host/looks/Material.h"

namespace Host {

// A triangle's corner in a picture.
struct Corner {
  Vector2 Position{0}, Uv{0};
  Color Tint;
  bool operator==(const Corner&) const = default;
};

// One shape of a picture, in its pixels from the lower left: an upright box, or triangles.
struct Mark {
  struct Box {
    Rect Place, Uv;
    Color Tint;
    bool operator==(const Box&) const = default;
  };

  std::optional<Box> Upright;
  std::vector<Corner> Triangles;
  bool IsInPieces = false;  // its triangles were cut, so their edges don't tell its outline

  Shared<Host::Texture> Texture;
  std::uint64_t TextureVersion = 0;
  PixelSize Detail{0};  // the size at which the whole texture would show pixel for pixel
  Host::Blending Blending = Blending::Normal;
  PixelArea Area;  // it is painted nowhere else

  bool operator==(const Mark&) const = default;
};

}  // namespace Host
