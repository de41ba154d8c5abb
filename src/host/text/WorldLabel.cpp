#include "host/text/WorldLabel.h"

namespace Host {

void WorldLabel::Describe(Description<WorldLabel>& d) {
  d.Bases<Renderer, Lettering>().Field("color", &WorldLabel::_color).Field("size", &WorldLabel::_size);
}

Bounds WorldLabel::LocalBounds() const {
  const Rect& lines = Boxes().Bounds();
  return {{lines.Center(), 0}, {lines.Size, 0}};
}

std::optional<Rect> WorldLabel::Area() const {
  if (!_size) return std::nullopt;
  return Rect{*_size * -0.5f, *_size};
}

}  // namespace Host
