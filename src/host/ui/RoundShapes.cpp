#include "host/ui/RoundShapes.h"

#include <algorithm>
#include <cmath>

namespace Host {

static constexpr int ExactUpTo = 32, RadiusStep = 8, LargestRadius = 256;  // pixels: a swelling shape needs few discs
static constexpr int Straight = 4;  // pixels between the corners, which slicing draws out
static constexpr int RimSteps = 4;  // to a pixel
static constexpr std::size_t MostDiscs = 128;

static Shared<Sprite> PaintDisc(int radius, RoundShapes::Rim rim) {
  int side = 2 * radius + Straight;
  Bitmap disc{PixelSize(side)};
  for (int y = 0; y < side; ++y) {
    for (int x = 0; x < side; ++x) {
      auto fromMiddle = glm::abs(Vector2(x, y) + 0.5f - side / 2.0f);
      float inside = radius - glm::length(glm::max(fromMiddle - Straight / 2.0f, 0.0f));
      float cover = rim.Blur > 0 ? glm::smoothstep(0.0f, rim.Blur, inside) : std::clamp(inside + 0.5f, 0.0f, 1.0f);
      if (rim.Outline > 0) cover *= std::clamp(rim.Outline - inside + 0.5f, 0.0f, 1.0f);
      if (inside >= radius) cover = rim.Outline > 0 ? 0 : 1;
      disc.Pixels[y * side + x] = Bitmap::Pack(Color::White().WithAlpha(cover));
    }
  }
  auto sprite = Make<Sprite>(Make<Texture>(std::move(disc)));
  sprite->Border = Vector4(radius);
  return sprite;
}

const Sprite& RoundShapes::Disc(float radius, Rim rim) {
  int pixels = static_cast<int>(std::clamp<float>(std::round(radius), 1, LargestRadius));
  if (pixels > ExactUpTo) pixels = (pixels + RadiusStep / 2) / RadiusStep * RadiusStep;
  auto steps = [&](float width) { return static_cast<int>(std::ceil(width / radius * pixels * RimSteps - 0.01f)); };
  int outline = steps(rim.Outline), blur = steps(rim.Blur);

  std::array key{pixels, outline, blur};
  if (_discs.size() >= MostDiscs && !_discs.contains(key)) _discs.clear();
  auto& disc = _discs[key];
  if (!disc) disc = PaintDisc(pixels, {float(outline) / RimSteps, float(blur) / RimSteps});
  return *disc;
}

void RoundShapes::Add(DrawList& list, const Rect& area, float radius, Color color, Rim rim) {
  float zoom = list.PixelsPerUnit(), largest = std::min(area.Size.x, area.Size.y) / 2;
  if (color.A <= 0 || largest <= 0 || !(zoom > 0)) return;
  radius = std::min(std::max({radius, rim.Outline, rim.Blur}), largest);
  if (radius <= 0) return list.AddQuad(area, color);
  if (!std::isnormal(radius * zoom)) return;
  auto& disc = Disc(radius * zoom, {std::min(rim.Outline, radius) * zoom, std::min(rim.Blur, radius) * zoom});
  list.AddSliced(area, color, disc, radius / disc.Border.x);
}

}  // namespace Host
