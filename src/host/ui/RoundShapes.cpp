#include "host/ui/RoundShapes.h"

#include <algorithm>
#include <cmath>

namespace Host {

static constexpr int ExactUpTo = 32, RadiusStep = 8, LargestRadius = 256;  // pixels: a swelling shape needs few discs
static constexpr int Fineness = 64;                                        // steps of ring and blur
static constexpr std::size_t MostDiscs = 128;

static Bitmap PaintDisc(int radius, float ring, float blur) {
  Bitmap disc(PixelSize(2 * radius));
  for (int y = 0; y < 2 * radius; ++y) {
    for (int x = 0; x < 2 * radius; ++x) {
      float inside = static_cast<float>(radius) - glm::length(Vector2(x - radius, y - radius) + 0.5f);
      float cover = blur > 0 ? glm::smoothstep(0.0f, blur, inside) : std::clamp(inside + 0.5f, 0.0f, 1.0f);
      if (ring > 0) cover *= std::clamp(ring - inside + 0.5f, 0.0f, 1.0f);
      disc.Pixels[y * 2 * radius + x] = Bitmap::Pack(Color::White().WithAlpha(cover));
    }
  }
  return disc;
}

// One of the nine cells that lines at `inset` from the edges cut a rectangle into.
static Rect Cell(const Rect& area, float inset, glm::ivec2 cell) {
  const Vector2 lines[]{area.Min, area.Min + inset, area.Max() - inset, area.Max()};
  Vector2 min{lines[cell.x].x, lines[cell.y].y}, max{lines[cell.x + 1].x, lines[cell.y + 1].y};
  return {min, max - min};
}

static void AddPlain(DrawList& list, const Rect& area, Color color) {
  if (area.Size.x > 0 && area.Size.y > 0) list.AddQuad(area, color);
}

static void AddCorners(DrawList& list, const Rect& area, float radius, Color color, Texture* disc) {
  for (glm::ivec2 cell : {glm::ivec2(0, 0), {2, 0}, {0, 2}, {2, 2}})
    list.AddQuad(Cell(area, radius, cell), color, disc, Cell(DrawList::WholeTexture, 0.5f, cell));
}

static float Fitted(float radius, const Rect& area) { return std::min({radius, area.Size.x / 2, area.Size.y / 2}); }

Texture* RoundShapes::Disc(float radius, float ring, float blur) {
  int pixels = static_cast<int>(std::clamp<float>(std::round(radius), 1, LargestRadius));
  if (pixels > ExactUpTo) pixels = (pixels + RadiusStep / 2) / RadiusStep * RadiusStep;
  auto steps = [](float part) { return static_cast<int>(std::ceil(part * Fineness)); };
  auto width = [&](float part) { return static_cast<float>(steps(part) * pixels) / Fineness; };

  std::array key{pixels, steps(ring), steps(blur)};
  if (_discs.size() >= MostDiscs && !_discs.contains(key)) _discs.clear();
  auto& disc = _discs[key];
  if (!disc) disc = Make<Texture>(PaintDisc(pixels, width(ring), width(blur)));
  return disc.Get();
}

void RoundShapes::AddSolid(DrawList& list, const Rect& area, float radius, Color color) {
  if (color.A <= 0) return;
  radius = Fitted(radius, area);
  if (radius <= 0) return AddPlain(list, area, color);
  AddCorners(list, area, radius, color, Disc(radius * list.PixelsPerUnit()));
  AddPlain(list, Cell(area, radius, {1, 0}), color);
  AddPlain(list, {area.Min + Vector2(0, radius), area.Size - Vector2(0, 2 * radius)}, color);
  AddPlain(list, Cell(area, radius, {1, 2}), color);
}

void RoundShapes::AddOutline(DrawList& list, const Rect& area, float radius, float width, Color color) {
  bool isSharp = radius <= 0;
  radius = Fitted(std::max(radius, width), area);
  width = std::min(width, radius);
  AddCorners(list, area, radius, color, isSharp ? nullptr : Disc(radius * list.PixelsPerUnit(), width / radius));
  auto straight = area.Size - 2 * radius;
  AddPlain(list, {area.Min + Vector2(radius, 0), {straight.x, width}}, color);
  AddPlain(list, {area.Min + Vector2(radius, area.Size.y - width), {straight.x, width}}, color);
  AddPlain(list, {area.Min + Vector2(0, radius), {width, straight.y}}, color);
  AddPlain(list, {area.Min + Vector2(area.Size.x - width, radius), {width, straight.y}}, color);
}

void RoundShapes::AddSoft(DrawList& list, const Rect& area, float radius, float blur, Color color) {
  radius = Fitted(std::max(radius, blur), area);
  auto disc = Disc(radius * list.PixelsPerUnit(), 0, std::min(1.0f, blur / radius));
  AddCorners(list, area, radius, color, disc);
  // The sides are a thin cut through the disc's middle, drawn out.
  constexpr float toCut = 0.499f;
  for (glm::ivec2 cell : {glm::ivec2(1, 0), {0, 1}, {2, 1}, {1, 2}})
    if (auto side = Cell(area, radius, cell); side.Size.x > 0 && side.Size.y > 0)
      list.AddQuad(side, color, disc, Cell(DrawList::WholeTexture, toCut, cell));
  AddPlain(list, Cell(area, radius, {1, 1}), color);
}

}  // namespace Host
