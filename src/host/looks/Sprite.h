#pragma once
#include <optional>

#include "host/looks/Texture.h"
#include "host/types/Description.h"

namespace Host {

// A texture, or a part of one, with what it takes to place it. Every picture file is a sprite too.
class Sprite final : public Asset {
 public:
  static void Describe(Description<Sprite>& d);
  Sprite() = default;
  explicit Sprite(Shared<Host::Texture> texture);  // all of it, with the border that an SVG's "data-border" names

  Shared<Host::Texture> Texture;
  std::optional<Rect> Region;  // in the texture's pixels, from its lower left; none is all of it
  Vector4 Border{0};           // left, bottom, right, top: the pixels that keep their size when it is sliced
  Vector2 Pivot{0.5f};
  float PixelsPerUnit = 100;  // in the world

  Vector2 Size() const;  // in pixels
  Rect Uv() const;       // its region, where the texture reaches from 0 to 1
  bool HasBorder() const { return Border != Vector4(0); }
};

}  // namespace Host
