#include "host/drawing/SmoothBrush.h"

#include <algorithm>
#include <array>
#include <bit>
#include <vector>

#include "host/drawing/Cutting.h"

namespace Host {

namespace {

// A pixel's blue, green, red and opacity, computed side by side. Colours are multiplied by opacity.
using Parts = float __attribute__((ext_vector_type(4)));
using Wholes = int __attribute__((ext_vector_type(4)));
using Bytes = std::uint8_t __attribute__((ext_vector_type(4)));

Parts Unpack(std::uint32_t pixel) {
  return __builtin_convertvector(__builtin_convertvector(std::bit_cast<Bytes>(pixel), Wholes), Parts);
}

std::uint32_t Pack(Parts parts) {
  auto wholes = __builtin_convertvector(__builtin_elementwise_min(parts + 0.5f, Parts(255)), Wholes);
  return std::bit_cast<std::uint32_t>(__builtin_convertvector(wholes, Bytes));
}

Parts Premultiplied(std::uint32_t pixel) { return Unpack(pixel | 0xFF000000) * ((pixel >> 24) * (1.f / 255)); }

Parts Premultiplied(Color color) {
  auto unit = [](float part) { return std::clamp(part, 0.f, 1.f); };
  return Parts{unit(color.B), unit(color.G), unit(color.R), 1} * unit(color.A);
}

// Between the four pixels around a place, counted from the middle of the upper left one.
Parts Sample(const Bitmap& texture, float x, float y) {
  x = std::min(std::max(0.f, x), texture.Size.x - 1.f);
  y = std::min(std::max(0.f, y), texture.Size.y - 1.f);
  int column = x, row = y, next = column + 1 < texture.Size.x;
  auto upper = texture.Pixels.data() + row * texture.Size.x + column;
  auto lower = row + 1 < texture.Size.y ? upper + texture.Size.x : upper;
  if (upper[0] == upper[next] && upper[0] == lower[0] && upper[0] == lower[next]) return Premultiplied(upper[0]);
  return Lerp(Lerp(Premultiplied(upper[0]), Premultiplied(upper[next]), x - column),
              Lerp(Premultiplied(lower[0]), Premultiplied(lower[next]), x - column), y - row);
}

// A value that changes evenly over a triangle.
template <class V>
struct Slope {
  Slope(const Corner* corners, V a, V b, V c) : Origin(corners[0].Position), AtOrigin(a) {
    Vector2 toB = corners[1].Position - Origin, toC = corners[2].Position - Origin;
    float area = toB.x * toC.y - toB.y * toC.x;
    PerX = ((b - a) * toC.y - (c - a) * toB.y) / area;
    PerY = ((c - a) * toB.x - (b - a) * toC.x) / area;
  }
  V At(Vector2 place) const { return AtOrigin + PerX * (place.x - Origin.x) + PerY * (place.y - Origin.y); }

  Vector2 Origin;
  V AtOrigin, PerX, PerY;
};

// The same from both triangles that share it, so that they leave no gap and paint nothing twice.
struct Edge {
  Edge(Vector2 a, Vector2 b) : Low(a.y < b.y ? a : b), High(a.y < b.y ? b : a) {}
  bool Crosses(float y) const { return Low.y <= y && y < High.y; }
  float XAt(float y) const { return Low.x + (High.x - Low.x) * (y - Low.y) / (High.y - Low.y); }
  bool IsSlanted() const { return std::abs(High.x - Low.x) > 0.05f && High.y - Low.y > 0.05f; }
  std::array<long, 4> Name() const {
    auto coarse = [](float place) { return static_cast<long>(place * 8 + 0.37f); };
    return {coarse(Low.x), coarse(Low.y), coarse(High.x), coarse(High.y)};
  }

  Vector2 Low, High;
};

Edge EdgeOpposite(const Corner* corners, int corner) {
  return {corners[(corner + 1) % 3].Position, corners[(corner + 2) % 3].Position};
}

// The edges that belong to one triangle only.
class Outline {
 public:
  explicit Outline(std::span<const Corner> triangles) {
    for (std::size_t i = 0; i < triangles.size(); ++i)
      _edges.push_back(EdgeOpposite(&triangles[i - i % 3], i % 3).Name());
    std::sort(_edges.begin(), _edges.end());
  }

  // How far inside each slanted edge of the outline a place lies; 1 for the others.
  Slope<Parts> DepthIn(const Corner* corners) const {
    Parts depths[] = {1, 1, 1};
    float area = std::abs(Cutting::Turn(corners[0].Position, corners[1].Position, corners[2].Position));
    for (int i = 0; i < 3; ++i) {
      Edge edge = EdgeOpposite(corners, i);
      auto [first, last] = std::equal_range(_edges.begin(), _edges.end(), edge.Name());
      if (last - first != 1 || !edge.IsSlanted()) continue;
      for (int each = 0; each < 3; ++each) depths[each][i] = each == i ? area / glm::distance(edge.Low, edge.High) : 0;
    }
    return {corners, depths[0], depths[1], depths[2]};
  }

 private:
  std::vector<std::array<long, 4>> _edges;
};

// The first pixel whose middle lies at or after a place.
int PixelFrom(float place, int least, int most) { return std::ceil(std::clamp<float>(place - 0.5f, least, most)); }

struct Triangle {
  const Corner* Corners;
  Slope<Vector2> Texel;
  Slope<Parts> Tint, Depth;
};

void FillRow(const SmoothBrush& brush, const Triangle& triangle, int y) {
  float left = INFINITY, right = -INFINITY, middle = y + 0.5f;
  for (int i = 0; i < 3; ++i)
    if (Edge edge = EdgeOpposite(triangle.Corners, i); edge.Crosses(middle)) {
      left = std::min(left, edge.XAt(middle));
      right = std::max(right, edge.XAt(middle));
    }
  int begin = PixelFrom(left, brush.Clip.Min.x, brush.Clip.Max.x),
      end = PixelFrom(right, brush.Clip.Min.x, brush.Clip.Max.x);
  auto row = brush.Target.Pixels.data() + (brush.Target.Size.y - 1 - y) * brush.Target.Size.x;
  const float covering = brush.Blending == Blending::Normal ? 1.f / 255 : 0;
  const Vector2 start(begin + 0.5f, middle);
  Vector2 texel = triangle.Texel.At(start);
  Parts tint = triangle.Tint.At(start), depth = triangle.Depth.At(start);
  for (int x = begin; x < end;
       ++x, texel += triangle.Texel.PerX, tint += triangle.Tint.PerX, depth += triangle.Depth.PerX) {
    Parts paint = brush.Texture ? Sample(*brush.Texture, texel.x, texel.y) : Parts(255);
    if (paint.w == 0) continue;
    paint *= __builtin_elementwise_max(tint * __builtin_reduce_min(depth), Parts(0));
    row[x] = Pack(paint + Unpack(row[x]) * (1 - paint.w * covering));
  }
}

}  // namespace

void SmoothBrush::Fill(std::span<const Corner> triangles, bool softensOutline) const {
  Outline outline(softensOutline ? triangles : triangles.first(0));
  Vector2 size = Texture ? Texture->Size : PixelSize(1);
  auto texel = [&](const Corner& corner) { return Vector2(corner.Uv.x, 1 - corner.Uv.y) * size - 0.5f; };
  for (std::size_t i = 0; i < triangles.size(); i += 3) {
    const Corner &a = triangles[i], &b = triangles[i + 1], &c = triangles[i + 2];
    auto [low, high] = std::minmax({a.Position.y, b.Position.y, c.Position.y});
    int begin = PixelFrom(low, Clip.Min.y, Clip.Max.y), end = PixelFrom(high, Clip.Min.y, Clip.Max.y);
    if (begin == end || !(std::abs(Cutting::Turn(a.Position, b.Position, c.Position)) > 1e-3f)) continue;
    Triangle triangle{&a,
                      {&a, texel(a), texel(b), texel(c)},
                      {&a, Premultiplied(a.Tint), Premultiplied(b.Tint), Premultiplied(c.Tint)},
                      outline.DepthIn(&a)};
    for (int y = begin; y < end; ++y) FillRow(*this, triangle, y);
  }
}

}  // namespace Host
