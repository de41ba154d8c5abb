/*
 * Paints a stroke's triangles row by row on the CPU. The constructor turns each triangle into
 * edges and slopes, values that change evenly from pixel to pixel. Paint then lets each triangle
 * fill its rows: it samples the picture or takes white, fades the ends of the row at the outline,
 * and lays the result on the target with the tint. Slopes are read at the middles of pixels.
 */
#include "host/drawing/SmoothBrush.h"

#include <algorithm>
#include <array>

#include "host/drawing/Cutting.h"
#include "host/drawing/Ink.h"

namespace Host {

using namespace Pixels;

namespace {

using Parts = float __attribute__((ext_vector_type(4)));
using Wholes = int __attribute__((ext_vector_type(4)));

// A value that changes evenly over a triangle.
template <class V>
struct Slope {
  // The area is a divisor, so flat triangles must be sorted out before. With corners (0, 0), (4,
  // 0), (0, 2) and values 0, 1, 0 the area is 8, PerX is 1 * 2 / 8 = 0.25 and PerY is 0.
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
  // Ordered by height, not by the triangle's winding, so that XAt rounds alike for both
  // neighbours.
  Edge(Vector2 a, Vector2 b) : Low(a.y < b.y ? a : b), High(a.y < b.y ? b : a) {}
  // Half open: a row through a corner where one edge ends and the next begins counts once. A level
  // edge crosses no row, which keeps XAt from dividing by zero.
  bool Crosses(float y) const { return Low.y <= y && y < High.y; }
  float XAt(float y) const { return Low.x + (High.x - Low.x) * (y - Low.y) / (High.y - Low.y); }
  bool IsSlanted() const { return std::abs(High.x - Low.x) > 0.05f && High.y - Low.y > 0.05f; }
  // In eighths of a pixel, so that tiny differences do not part neighbours. The shift keeps whole
  // places off a boundary: 9.99 and 10 both become 80.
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
    // Expects three corners for each triangle. An edge that two triangles share is entered twice.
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
      // Found once means that it has no neighbour. Level edges may get two names for the same
      // place, as their ends are not ordered, but they are not slanted and drop out here.
      if (last - first != 1 || !edge.IsSlanted()) continue;
      // Zero along the edge, and at the corner opposite its height above it: twice the area
      // divided by the length, so 60 over an edge of 10 is 6 pixels.
      for (int each = 0; each < 3; ++each) depths[each][i] = each == i ? area / glm::distance(edge.Low, edge.High) : 0;
    }
    return {corners, depths[0], depths[1], depths[2]};
  }

 private:
  std::vector<std::array<long, 4>> _edges;
};

// Places along one side of a picture, counted from the middle of its first pixel.
struct Taps {
  // The first tap stops one short of the end, so that its neighbour exists. With four pixels,
  // place 5 becomes 3, which is tap 2 with a part of 1: wholly the last pixel.
  Taps(Parts places, int size) {
    places = places > 0 ? places : 0;
    places = places < size - 1.f ? places : size - 1.f;
    const float lastFirst = std::max(size - 2, 0);
    First = __builtin_convertvector(places < lastFirst ? places : lastFirst, Wholes);
    Parts beyond = places - __builtin_convertvector(First, Parts);
    Part = ForEach(std::bit_cast<Four>(__builtin_convertvector(beyond * float(Whole), Wholes)));
  }
  Wholes First;
  Factors Part;
};

// Each between the four pixels around its place.
void Sample(const Bitmap& picture, Vector2 place, Vector2 step, int count, Pixel* paint) {
  // A picture of one row is its own next row.
  const int width = picture.Size.x, height = picture.Size.y, down = height > 1 ? width : 0;
  const Pixel* pixels = picture.Pixels.data();
  Parts steps{0, 1, 2, 3};
  // Four pixels at a time, so the last step can reach past count; the buffer needs room for that.
  for (int x = 0; x < count; x += 4, steps += 4) {
    Taps columns(place.x + step.x * steps, width), rows(place.y + step.y * steps, height);
    Wholes at = rows.First * width + columns.First;
    auto pairsFrom = [&](const Pixel* start) {
      if (width > 1) return Neighbours(start + at.x, start + at.y, start + at.z, start + at.w);
      Four only{start[at.x], start[at.y], start[at.z], start[at.w]};
      return Pairs{only, only};
    };
    auto [a, b] = pairsFrom(pixels);
    auto [c, d] = pairsFrom(pixels + down);
    // Mixing equal pixels would change nothing, which spares the work in even areas.
    bool areAlike = AreClear((a ^ b) | (a ^ c) | (a ^ d));
    Store(paint + x, areAlike ? a : Mix(Mix(a, b, columns.Part), Mix(c, d, columns.Part), rows.Part));
  }
}

// Fades a pixel that lies less than one pixel inside the outline. False if it lies deeper.
bool Soften(Pixel& pixel, Parts depths) {
  float depth = std::min({depths.x, depths.y, depths.z});
  if (depth >= 0.998f) return false;
  // At a depth of 0.25 a quarter of the paint remains, at 0 or less nothing.
  Factors cover = ForEach(depth > 0 ? Pixel(depth * Whole) : 0);
  pixel = Scale(pixel, cover, cover).x;
  return true;
}

Parts PartsOf(Color color) { return {color.R, color.G, color.B, color.A}; }

}  // namespace

struct SmoothBrush::Triangle {
  void FillRow(const Stroke& stroke, int y, int least, int most, Pixel* paint, Pixel* ground) const;

  std::array<Edge, 3> Edges;
  int Bottom, Top;
  Slope<Vector2> Texel;
  Slope<Parts> Depth, Tint;
  std::optional<Ink> EvenInk;  // if all its corners have one tint
};

SmoothBrush::SmoothBrush(const Stroke& stroke) : Brush(stroke) {
  std::span<const Corner> corners = stroke.Mark->Triangles;
  // In pieces, the outline stays empty, no edge is found in it and nothing is faded.
  Outline outline(stroke.Mark->IsInPieces ? corners.first(0) : corners);
  PixelSize size = stroke.Picture ? stroke.Picture->Whole() : PixelSize(1);
  PixelArea part = stroke.Picture ? stroke.Picture->Part() : PixelArea{{0, 0}, size};
  // From the whole picture to the part at hand, with rows counted from the top. In a picture 100
  // high with a part from 20 to 60, a corner at 0.6 gives 40 - 40.5 = -0.5, the upper rim of the
  // part's first row.
  Vector2 start = 0.5f + Vector2(part.Min.x, size.y - part.Max.y);
  auto texel = [&](const Corner& corner) { return Vector2(corner.Uv.x, 1 - corner.Uv.y) * Vector2(size) - start; };
  _triangles.reserve(corners.size() / 3);
  for (std::size_t i = 0; i < corners.size(); i += 3) {
    const Corner &a = corners[i], &b = corners[i + 1], &c = corners[i + 2];
    auto [low, high] = std::minmax({a.Position.y, b.Position.y, c.Position.y});
    int bottom = PixelFrom(low, Area().Min.y, Area().Max.y), top = PixelFrom(high, Area().Min.y, Area().Max.y);
    // Written as a negation so that places which are not numbers are skipped too, along with the
    // flat triangles that Slope cannot divide by.
    if (bottom == top || !(std::abs(Cutting::Turn(a.Position, b.Position, c.Position)) > 1e-3f)) continue;
    _triangles.push_back({.Edges = {EdgeOpposite(&a, 0), EdgeOpposite(&a, 1), EdgeOpposite(&a, 2)},
                          .Bottom = bottom,
                          .Top = top,
                          .Texel = {&a, texel(a), texel(b), texel(c)},
                          .Depth = outline.DepthIn(&a),
                          .Tint = {&a, PartsOf(a.Tint), PartsOf(b.Tint), PartsOf(c.Tint)}});
    if (a.Tint == b.Tint && a.Tint == c.Tint) _triangles.back().EvenInk.emplace(a.Tint, stroke.Mark->Blending);
  }
}

// Here, because the vector can destroy triangles only where their type is complete.
SmoothBrush::~SmoothBrush() = default;

void SmoothBrush::Paint(Bitmap& target, const PixelArea& part) const {
  std::vector<Pixel> paint(part.Size().x + Spare);
  for (auto& triangle : _triangles)
    for (int y = std::max(triangle.Bottom, part.Min.y); y < std::min(triangle.Top, part.Max.y); ++y)
      triangle.FillRow(_stroke, y, part.Min.x, part.Max.x, paint.data(), target.Row(y));
}

void SmoothBrush::Triangle::FillRow(const Stroke& stroke, int y, int least, int most, Pixel* paint,
                                    Pixel* ground) const {
  // If no edge crosses the row, left stays beyond right and the count is not positive.
  float left = INFINITY, right = -INFINITY, middle = y + 0.5f;
  for (auto& edge : Edges)
    if (edge.Crosses(middle)) {
      float x = edge.XAt(middle);
      left = std::min(left, x);
      right = std::max(right, x);
    }
  const int begin = PixelFrom(left, least, most), count = PixelFrom(right, least, most) - begin;
  if (count <= 0) return;

  const Vector2 start(begin + 0.5f, middle);
  if (stroke.Picture)
    Sample(stroke.Picture->Pixels(), Texel.At(start), Texel.PerX, count, paint);
  else
    std::fill_n(paint, count, ~0u);

  const Parts depth = Depth.At(start);
  // Inwards from both ends, each until a pixel lies deep enough. Between them nothing needs
  // fading, since the least of several even slopes rises to one peak. The second loop stops before
  // first, so no pixel is faded twice.
  int first = 0, last = count - 1;
  while (first <= last && Soften(paint[first], depth + Depth.PerX * float(first))) ++first;
  while (last > first && Soften(paint[last], depth + Depth.PerX * float(last))) --last;

  if (EvenInk) return EvenInk->Lay(paint, ground + begin, count);
  // Uneven tints need an ink for each pixel, which is much slower than the one prepared for an
  // even triangle.
  for (int x = 0; x < count; ++x) {
    Parts tint = Tint.At(start + Vector2(x, 0));
    Ink({tint.r, tint.g, tint.b, tint.a}, stroke.Mark->Blending).Lay(paint + x, ground + begin + x, 1);
  }
}

}  // namespace Host
