/*
 * Draws a sprite or a rounded shape into the shown area, cut down to the filled part. A fill from
 * a side only narrows the clip, so slices and corners keep their form; a fill around replaces the
 * whole drawing with a fan of triangles, without outline or shadow.
 */
#include "host/ui/Image.h"

#include <algorithm>
#include <cmath>

#include "host/ui/RoundShapes.h"

namespace Host {

static Rect Grown(const Rect& rect, float by) { return {rect.Min - by, rect.Size + 2 * by}; }

void Image::Describe(Description<Image>& d) {
  d.Bases<Graphic>()
      .Field("sprite", &Image::_sprite)
      .Field("keepAspect", &Image::_keepsAspect)
      .Field("borderScale", &Image::_borderScale)
      .Field("fill", &Image::_fillAmount)
      .Field("fillFrom", &Image::_fillFrom)
      .Field("radius", &Image::_radius)
      .Field("round", &Image::_isRound)
      .Field("outline", &Image::_outline)
      .Field("outlineColor", &Image::_outlineColor)
      .Field("shadow", &Image::_shadow)
      .Field("shadowOffset", &Image::_shadowOffset)
      .Field("shadowColor", &Image::_shadowColor);
}

Rect Image::ShownRect() const {
  auto area = Rectangle().LocalRect();
  if (!_keepsAspect || !ShownSprite()) return area;
  // At least 1 each way, so that the divisions below hold. A sprite of 200 x 100 in an area of 300
  // x 300 is scaled by 1.5 to 300 x 150, in the middle.
  auto natural = glm::max(ShownSprite()->Size(), Vector2(1));
  auto size = natural * std::min(area.Size.x / natural.x, area.Size.y / natural.y);
  return {area.Center() - size / 2.0f, size};
}

void Image::Draw(DrawList& list, Host::Color tint) {
  auto area = ShownRect();
  if (area.Size.x <= 0 || area.Size.y <= 0 || _fillAmount <= 0) return;
  if (_fillAmount < 1) {
    if (_fillFrom == FillFrom::Around) return DrawSector(list, area, _color * tint);
    list.NarrowClip(FilledPart(area));
  }
  if (auto& sprite = ShownSprite(); !sprite)
    DrawShape(list, area, tint);
  else if (sprite->HasBorder())
    list.AddSliced(area, _color * tint, *sprite, _borderScale);
  else
    list.AddSprite(area, _color * tint, *sprite);
}

Rect Image::FilledPart(const Rect& whole) const {
  int along = _fillFrom == FillFrom::Left || _fillFrom == FillFrom::Right ? 0 : 1;
  auto part = whole;
  part.Size[along] *= _fillAmount;
  // The far side stays in place: a width of 100 filled to 0.25 from the right begins at 75. Across
  // the fill the difference is 0.
  if (_fillFrom == FillFrom::Right || _fillFrom == FillFrom::Top) part.Min += whole.Size - part.Size;
  return part;
}

void Image::DrawShape(DrawList& list, const Rect& area, Host::Color tint) const {
  auto& shapes = The<RoundShapes>();
  float largest = std::min(area.Size.x, area.Size.y) / 2;
  float radius = _isRound ? largest : std::min(_radius, largest);
  if (_shadow > 0) {
    Rect cast{area.Min + _shadowOffset, area.Size};
    // The shadow fades with the image's own alpha but does not take on its colour.
    auto color = _shadowColor * tint.WithAlpha(tint.A * _color.A);
    shapes.Add(list, Grown(cast, _shadow / 2), radius + _shadow / 2, color, {.Blur = _shadow});
  }
  // The inside ends under the outline, or its colour would shine through the outline's smooth edge.
  shapes.Add(list, Grown(area, -_outline / 2), radius - _outline / 2, _color * tint, {});
  if (_outline > 0) shapes.Add(list, area, radius, _outlineColor * tint, {.Outline = _outline});
}

// A fan from the middle, with a corner at each eighth of the turn.
void Image::DrawSector(DrawList& list, const Rect& area, Host::Color color) const {
  constexpr float discRadius = 128;
  auto sprite = !ShownSprite() && _isRound ? &The<RoundShapes>().Disc(discRadius, {}) : ShownSprite().Get();
  auto uv = sprite ? sprite->Uv() : DrawList::WholeTexture;
  // With no sprite the fan is plain colour, unless the image is round: then the disc's texture
  // gives it the round edge.
  Fill fill{sprite ? sprite->Texture.Get() : nullptr};

  auto vertexAt = [&](Vector2 part) {
    return Vertex{{area.Min + area.Size * part, 0}, uv.Min + uv.Size * part, color};
  };
  std::vector vertices{vertexAt(Vector2(0.5f))};
  std::vector<int> corners;
  // The last corner stops at the fill itself: 0.3 gives corners at 0, 45, 90 and 108 degrees, so
  // three triangles.
  for (int eighth = 0; eighth <= std::ceil(_fillAmount * 8); ++eighth) {
    float angle = glm::radians(360 * std::min(_fillAmount, static_cast<float>(eighth) / 8));
    Vector2 direction{std::sin(angle), std::cos(angle)};
    // Dividing by the longer side pushes the point out to the square's edge; 45 degrees lands on
    // the corner (1, 1).
    vertices.push_back(vertexAt(0.5f + direction / (2 * std::max(std::abs(direction.x), std::abs(direction.y)))));
    // Vertex 0 is the middle, so the corner of an eighth has the index eighth + 1.
    if (eighth > 0) corners.insert(corners.end(), {0, eighth, eighth + 1});
  }
  list.AddTriangles(vertices, corners, fill);
}

}  // namespace Host
