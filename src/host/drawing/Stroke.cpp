/*
 * Picks how to fill a mark and which pixels it covers. Without an upright box the mark stays
 * triangles. A box starts as plain colour, becomes a copy if its picture fits pixel for pixel, and
 * a stretch if the used pixels have no single colour.
 */
#include "host/drawing/Stroke.h"

#include <algorithm>
#include <optional>

namespace Host {

// The size is rounded apart from the start, so moving a box never changes its size in pixels:
// 20.04 gives 20, 20.1 gives 21. The limits keep large values in the range of int.
static PixelArea WholePixels(const Rect& rect) {
  glm::ivec2 min = glm::floor(glm::clamp(rect.Min, -1e6f, 1e6f) + 0.51f);
  return {min, min + PixelSize(glm::ceil(glm::min(rect.Size, 2e6f) - 0.05f))};
}

static std::optional<Color> OnlyColorOf(const Rendition& picture, PixelArea area) {
  auto& multiplied = picture.Pixels();
  area = area.Within(picture.Part());
  if (area.IsEmpty()) return std::nullopt;
  area = {area.Min - picture.Part().Min, area.Max - picture.Part().Min};
  auto row = [&](int y) { return multiplied.Row(y) + area.Min.x; };
  auto isOther = [first = *row(area.Min.y)](auto pixel) { return pixel != first; };
  for (int y = area.Min.y; y < area.Max.y; ++y)
    if (std::any_of(row(y), row(y) + area.Size().x, isOther)) return std::nullopt;
  // Pixels are premultiplied: (0.25, 0, 0, 0.5) becomes red 0.5 at opacity 0.5.
  auto [red, green, blue, opacity] = multiplied.At(area.Min.x, area.Min.y);
  return opacity > 0 ? Color{red / opacity, green / opacity, blue / opacity, opacity} : Color::White().WithAlpha(0);
}

Stroke::Stroke(const Host::Mark& mark, Rendition* picture) : Mark(&mark), Picture(picture), Area(mark.Area) {
  if (!mark.Upright) return;
  auto& [place, uv, tint] = *mark.Upright;
  PixelArea target = WholePixels(place);
  Kind = Way::Plain;
  Tint = tint;
  Area = target.Within(mark.Area);
  if (!picture) return;

  PixelArea whole{{0, 0}, picture->Whole()}, part = picture->Part();
  Rect source{uv.Min * Vector2(whole.Max), glm::max(uv.Size * Vector2(whole.Max), 1.f)};
  PixelArea used = WholePixels(source), copied{used.Min, used.Min + target.Size()};
  Vector2 misfit = glm::abs(source.Size - Vector2(target.Size()));
  if (std::max(misfit.x, misfit.y) <= 0.5f && copied.Within(whole) == copied) {
    Kind = Way::Copy;
    // Along one axis, a target from 100, a copy from 8 and a part from 5 give -97, so pixel 100
    // reads pixel 3 of the part.
    Shift = copied.Min - target.Min - part.Min;
    Area = Area.Within({-Shift, part.Size() - Shift});
    return;
  }
  auto color = OnlyColorOf(*picture, used);
  if (color) Tint = tint * *color;
  if (color && part == whole) return;
  if (!color) Kind = Way::Stretch;
  // Pixel middles decide: a box from 10.4 to 20.6 fills pixels 10 to 20.
  for (int axis : {0, 1}) {
    Area.Min[axis] = PixelFrom(place.Min[axis], mark.Area.Min[axis], mark.Area.Max[axis]);
    Area.Max[axis] = PixelFrom(place.Max()[axis], mark.Area.Min[axis], mark.Area.Max[axis]);
  }
}

}  // namespace Host
