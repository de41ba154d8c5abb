/*
 * Turns triangles in projected space into flat ones in pixels, and cuts flat ones further at
 * texture repeats or along a mask. Nearly all of it rests on `Above`, which cuts a convex polygon
 * along one line; several cuts in a row give a strip or the inside of a triangle, and a fan makes
 * triangles of the result again. `Flatten` comes first, since the other functions expect corners
 * already divided by w. `SeenOfTexture` cuts nothing, but estimates which part of a texture a
 * finished mark needs.
 */
#include "host/drawing/Cutting.h"

#include <algorithm>

namespace Host::Cutting {

template <class C>
static C Between(const C& a, const C& b, float part) {
  return {Lerp(a.Position, b.Position, part), Lerp(a.Uv, b.Uv, part), Lerp(a.Tint, b.Tint, part)};
}

// The part of a convex polygon where `height` is not negative.
template <class C, class Height>
static std::vector<C> Above(const std::vector<C>& polygon, Height height) {
  std::vector<C> kept;
  for (std::size_t i = 0; i < polygon.size(); ++i) {
    const C &from = polygon[i], &to = polygon[(i + 1) % polygon.size()];
    float here = height(from), there = height(to);
    if (here >= 0) kept.push_back(from);
    // An edge that changes sides gets a new corner where the height is zero: from 3 to -1 that is
    // 3 / 4 of the way. A corner exactly at zero is kept by the line above and makes the product
    // zero, so it isn't added twice.
    if (here * there < 0) kept.push_back(Between(from, to, here / (here - there)));
  }
  return kept;
}

static void AddFan(const std::vector<Corner>& polygon, std::vector<Corner>& triangles) {
  // A convex polygon of five corners gives three triangles, and one with fewer than three gives
  // none.
  for (std::size_t i = 2; i < polygon.size(); ++i)
    triangles.insert(triangles.end(), {polygon[0], polygon[i - 1], polygon[i]});
}

static Corner Divide(const Projected& corner) {
  return {Vector2(corner.Position) / corner.Position.w, corner.Uv, corner.Tint};
}

// How many pixels the middle of an edge would be off if it were filled evenly.
static float Distortion(const Projected& a, const Projected& b) {
  constexpr float longest = 2000;  // the rest of a longer edge is off the screen
  float length = std::min(glm::distance(Divide(a).Position, Divide(b).Position), longest);
  // The true middle of an edge appears nearer to its far end. For 100 pixels between w = 1 and w =
  // 3 it is off by 100 * 2 / 4 / 2 = 25 pixels.
  return length * std::abs(a.Position.w - b.Position.w) / (a.Position.w + b.Position.w) / 2;
}

// Whether an edge is halved depends on that edge alone, so neighbours stay joined.
static void Subdivide(const std::array<Projected, 3>& triangle, int depthLeft, std::vector<Corner>& flat) {
  int worst = -1;
  // An error of up to one pixel is tolerated.
  float most = 1;
  for (int i = 0; i < 3 && depthLeft; ++i)
    if (float distortion = Distortion(triangle[i], triangle[(i + 1) % 3]); distortion > most) {
      most = distortion;
      worst = i;
    }
  if (worst < 0) {
    for (auto& corner : triangle) flat.push_back(Divide(corner));
    return;
  }
  auto &a = triangle[worst], &b = triangle[(worst + 1) % 3], &c = triangle[(worst + 2) % 3];
  auto middle = Between(a, b, 0.5f);
  // Both halves keep the order of the corners, so they turn the same way as the whole, which
  // `DropBacks` in the draw list relies on.
  Subdivide({a, middle, c}, depthLeft - 1, flat);
  Subdivide({middle, b, c}, depthLeft - 1, flat);
}

void Flatten(const std::array<Projected, 3>& triangle, bool isTextured, std::vector<Corner>& flat) {
  // Twelve halvings limit one triangle to 4096 pieces. Without a texture there is no perspective
  // to keep but that of the tint, so nothing is halved.
  int depth = isTextured ? 12 : 0;
  auto pastNear = [](const Projected& corner) { return corner.Position.z; };
  auto beforeFar = [](const Projected& corner) { return corner.Position.w - corner.Position.z; };
  // Most of the work below is saved for a triangle wholly between the planes, where depth runs
  // from 0 to w.
  if (std::all_of(triangle.begin(), triangle.end(),
                  [&](auto& each) { return pastNear(each) >= 0 && beforeFar(each) >= 0; }))
    return Subdivide(triangle, depth, flat);
  // This must come before any division by w: between the planes w is at least z, and so not
  // negative. Two cuts leave at most five corners.
  auto seen = Above(Above(std::vector(triangle.begin(), triangle.end()), pastNear), beforeFar);
  for (std::size_t i = 2; i < seen.size(); ++i) Subdivide({seen[0], seen[i - 1], seen[i]}, depth, flat);
}

static Rect Around(std::span<const Corner> corners, Vector2 Corner::* member) {
  // Needs at least one corner to start from.
  Vector2 min = corners[0].*member, max = min;
  for (auto& corner : corners) {
    min = glm::min(min, corner.*member);
    max = glm::max(max, corner.*member);
  }
  return {min, max - min};
}

bool LeavesTexture(std::span<const Corner> triangles) {
  // The margin of a thousandth keeps rounding errors from causing cuts.
  constexpr Rect texture{Vector2(-0.001f), Vector2(1.002f)};
  return std::any_of(triangles.begin(), triangles.end(), [&](auto& corner) { return !texture.Contains(corner.Uv); });
}

static std::vector<Corner> AtRepeatsAlong(int axis, std::span<const Corner> triangles) {
  constexpr int mostRepeats = 256;
  std::vector<Corner> pieces;
  for (std::size_t i = 0; i < triangles.size(); i += 3) {
    std::vector triangle(&triangles[i], &triangles[i] + 3);
    Rect reach = Around(triangle, &Corner::Uv);
    float first = std::floor(reach.Min[axis]);
    // From 0.5 to 2.25 there are 3 strips, starting at 0. A triangle that lies wholly on a whole
    // number, such as 1, would count 0 and vanish, hence the least of one; the upper limit bounds
    // the number of pieces.
    int count = std::clamp<float>(std::ceil(reach.Max()[axis]) - first, 1, mostRepeats);
    for (int repeat = 0; repeat < count; ++repeat) {
      float begin = first + repeat;
      auto piece = Above(triangle, [&](auto& corner) { return corner.Uv[axis] - begin; });
      piece = Above(piece, [&](auto& corner) { return begin + 1 - corner.Uv[axis]; });
      // Moves the strip back between 0 and 1: what ran from 2 to 2.25 now runs from 0 to 0.25.
      for (auto& corner : piece) corner.Uv[axis] -= begin;
      AddFan(piece, pieces);
    }
  }
  return pieces;
}

std::vector<Corner> AtRepeats(std::span<const Corner> triangles) {
  return AtRepeatsAlong(1, AtRepeatsAlong(0, triangles));
}

std::vector<Corner> Intersect(std::span<const Corner> triangles, std::span<const Corner> mask) {
  std::vector<Corner> pieces;
  for (std::size_t m = 0; m < mask.size(); m += 3) {
    auto window = mask.subspan(m, 3);
    float inward = Turn(window[0].Position, window[1].Position, window[2].Position);
    Rect reach = Around(window, &Corner::Position);
    for (std::size_t t = 0; t < triangles.size() && inward != 0; t += 3) {
      Rect box = Around(triangles.subspan(t, 3), &Corner::Position);
      // A quick test whether the two boxes meet: with the triangle's from 10 to 20 and the
      // window's from 5 to 12, the 5 must lie between 10 - 7 and 20.
      if (!Rect{box.Min - reach.Size, box.Size + reach.Size}.Contains(reach.Min)) continue;
      std::vector piece(&triangles[t], &triangles[t] + 3);
      for (int edge = 0; edge < 3; ++edge)
        piece = Above(piece, [&](auto& corner) {
          // Multiplying by the window's own turn makes the inside positive whichever way its
          // corners run. A window without area has a turn of zero and is passed over.
          return inward * Turn(window[edge].Position, window[(edge + 1) % 3].Position, corner.Position);
        });
      AddFan(piece, pieces);
    }
  }
  return pieces;
}

// Of a triangle's texture, what lies in the box that it shares with an area.
static std::optional<Rect> SeenOfTriangle(std::span<const Corner> triangle, const PixelArea& area) {
  const Corner &a = triangle[0], &b = triangle[1], &c = triangle[2];
  const Rect place = Around(triangle, &Corner::Position), uv = Around(triangle, &Corner::Uv);
  Vector2 from = glm::max(place.Min, Vector2(area.Min)), across = glm::min(place.Max(), Vector2(area.Max)) - from;
  float turn = Turn(a.Position, b.Position, c.Position);
  // Written as a negation so that a turn that is not a number is refused too.
  if (!(std::abs(turn) > 1e-3f) || across.x < 0 || across.y < 0) return std::nullopt;

  Vector2 toB = b.Position - a.Position, toC = c.Position - a.Position, uvToB = b.Uv - a.Uv, uvToC = c.Uv - a.Uv;
  // How much the texture's place changes per pixel to the right and upwards, from the two edges
  // that leave `a`.
  Vector2 perX = (uvToB * toC.y - uvToC * toB.y) / turn, perY = (uvToC * toB.x - uvToB * toC.x) / turn;
  Vector2 corner = a.Uv + perX * (from.x - a.Position.x) + perY * (from.y - a.Position.y);
  Vector2 right = perX * across.x, up = perY * across.y;
  // A corner of the shared box may lie outside the triangle, where the texture's place runs too
  // far; the triangle's own range limits it.
  Vector2 min = glm::max(corner + glm::min(right, 0.f) + glm::min(up, 0.f), uv.Min);
  return Rect{min, glm::min(corner + glm::max(right, 0.f) + glm::max(up, 0.f), uv.Max()) - min};
}

Rect SeenOfTexture(const Mark& mark) {
  // Starts inside out, so that the first range included sets both ends. If none is, the result has
  // no size.
  Vector2 min(1), max(0);
  auto include = [&](Vector2 least, Vector2 most) {
    min = glm::min(min, least);
    max = glm::max(max, most);
  };
  if (mark.Upright) {
    auto& box = *mark.Upright;
    auto uvAt = [&](Vector2 pixel) {
      // The mark's area may reach past its box by rounding, so the place is held to the box.
      return box.Uv.Min + box.Uv.Size * glm::clamp((pixel - box.Place.Min) / box.Place.Size, 0.f, 1.f);
    };
    include(uvAt(mark.Area.Min), uvAt(mark.Area.Max));
  }
  for (std::size_t i = 0; i < mark.Triangles.size(); i += 3)
    if (auto seen = SeenOfTriangle(std::span(mark.Triangles).subspan(i, 3), mark.Area)) include(seen->Min, seen->Max());
  min = glm::clamp(min, 0.f, 1.f);
  return {min, glm::clamp(max, min, Vector2(1)) - min};
}

}  // namespace Host::Cutting
