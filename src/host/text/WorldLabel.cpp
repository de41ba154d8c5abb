#include "host/text/WorldLabel.h"

namespace Host {

void WorldLabel::Describe(Description<WorldLabel>& d) {
  d.Bases<Renderer, Lettering>()
      .Field("color", &WorldLabel::_color)
      .Field("size", &WorldLabel::_size)
      .Field("twoSided", &WorldLabel::IsTwoSided);
}

Bounds WorldLabel::LocalBounds() const {
  const Rect& lines = Boxes().Bounds();
  return {{lines.Center(), 0}, {lines.Size, 0}};
}

void WorldLabel::Draw(DrawList& list) {
  if (IsTwoSided || !list.ShowsBack()) DrawLetters(list, _color);
}

std::optional<Rect> WorldLabel::Area() const {
  if (!_size) return std::nullopt;
  return Rect{*_size * -0.5f, *_size};
}

}  // namespace Host
