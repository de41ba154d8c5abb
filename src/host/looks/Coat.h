#pragma once
#include <vector>

#include "host/drawing/DrawList.h"

namespace Host {

// One coat of paint that a material puts on a surface: a material that fades from map to map has two.
struct Coat {
  static std::vector<Coat> Of(const Material* material, Texture* withoutMap = nullptr);

  Vector2 UvAt(Vector2 own) const { return own * Scale + Offset; }
  Rect UvOver(const Rect& own) const { return {UvAt(own.Min), own.Size * Scale}; }

  Host::Fill Fill;
  Color Tint = Color::White();
  Vector2 Offset{0}, Scale{1};
};

}  // namespace Host
