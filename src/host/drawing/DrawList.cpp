/*
 * Turns quads, sprites, sliced sprites and meshes into marks in pixels, ready to be painted.
 * `BeginView` sets the projection, placing sets the transform, and shapes added after that use
 * both. A shape that comes out upright takes the short way as a box; the others pass through
 * `AddPatches` and `AddShapes`, which project and cut them into triangles. Both ways end in
 * `Keep`, which applies clip, opacity and texture detail and drops what can't be seen. `EndView`
 * must follow the last shape, since masked marks are cut only there.
 */
#include "host/drawing/DrawList.h"

#include <algorithm>

#include "host/core/Bounds.h"
#include "host/drawing/Cutting.h"

namespace Host {

using Cutting::Turn;

static Vector2 Flat(Vector4 projected) { return Vector2(projected) / projected.w; }

static Rect Between(Vector2 from, Vector2 to) { return {from, to - from}; }

// Rounds, but lets a place just short of a half go up as well: 2.495 and 2.5 both become 3. So an
// edge on a half doesn't flicker with tiny errors.
static Vector2 Snap(Vector2 point) { return glm::floor(point + 0.51f); }

static PixelArea AreaBetween(Vector2 min, Vector2 max) {
  // Far places are pulled in before they become whole numbers, as a float that doesn't fit an
  // integer has no defined conversion.
  constexpr float farOff = 1e6;
  return {glm::clamp(min, -farOff, farOff), glm::clamp(max, -farOff, farOff)};
}

void DrawList::BeginView(const Matrix& projection, const Matrix& cameraToWorld) {
  // Until something is placed, shapes count as given in world space. Marks of earlier views stay
  // in the list.
  _toPixels = _projection = projection;
  _cameraToWorld = cameraToWorld;
  Manner = {};
  _clip.reset();
}

void DrawList::EndView() {
  // The cut waits until here because the mask may still grow while shapes are added. If nothing
  // was added to the mask, the marks it governs lose all their triangles.
  for (auto index : _revealed) {
    _marks[index].Triangles = Cutting::Intersect(_marks[index].Triangles, _revealing);
    _marks[index].IsInPieces = true;
  }
  _revealed.clear();
  _revealing.clear();
}

void DrawList::PlaceUnturned(const Matrix& localToWorld) {
  _toWorld = localToWorld;
  _toPixels = _projection * localToWorld;
  // A mirroring transform reverses how corners turn on the screen, so the tests for backs must
  // know of it.
  _isMirrored = glm::determinant(glm::mat3(localToWorld)) < 0;
}

void DrawList::NarrowClip(const Rect& local) {
  std::vector<Vector3> corners;
  // A turned rectangle clips by the upright box around it, since the clip itself can't be turned.
  for (auto point : QuadPoints) corners.emplace_back(Flat(Project(local.Min + local.Size * point)), 0);
  auto box = Bounds::Around(corners);
  Vector2 min = box.Min(), max = box.Max();
  if (_clip) {
    min = glm::max(min, _clip->Min);
    max = glm::min(max, _clip->Max());
  }
  // Two clips that don't meet leave an empty one instead of a negative size: 0 to 10 with 20 to 30
  // gives 20 to 20.
  _clip = Between(min, glm::max(min, max));
}

Vector2 DrawList::ShownSize(const Rect& local) const {
  auto across = [&](Vector2 half) {
    Vector4 from = Project(local.Center() - half), to = Project(local.Center() + half);
    // Measured through the middle of the rectangle. Where an end lies behind the eye no length can
    // be told, and the width of the target stands for it.
    return from.w > 0 && to.w > 0 ? glm::distance(Flat(from), Flat(to)) : float(_size.x);
  };
  return {across({local.Size.x / 2, 0}), across({0, local.Size.y / 2})};
}

float DrawList::PixelsPerUnit() const {
  Vector4 origin = _toPixels[3];
  if (origin.w <= 0) return 1;
  // The rate at which a point moves on the screen as it leaves the origin along an axis. The
  // second term accounts for w changing on the way, which shifts the point as well.
  auto along = [&](Vector4 axis) { return glm::length(Vector2(axis) - Flat(origin) * axis.w) / origin.w; };
  return std::max(along(_toPixels[0]), along(_toPixels[1]));
}

bool DrawList::ShowsBack() const {
  auto withoutDepth = [](Vector4 projected) { return Vector3(projected.x, projected.y, projected.w); };
  // The sign of this determinant tells which way the plane's axes turn on the screen. It needs no
  // division by w, so it also holds where parts of the shape lie behind the eye.
  glm::mat3 plane(withoutDepth(_toPixels[0]), withoutDepth(_toPixels[1]), withoutDepth(_toPixels[3]));
  return (glm::determinant(plane) < 0) != _isMirrored;
}

// None if it comes out turned, mirrored or foreshortened, or lies outside the depths that are seen.
std::optional<Rect> DrawList::UprightBoxOf(const Rect& local) const {
  constexpr float unseen = 0.02f;  // pixels
  Vector4 origin = Project(local.Min), right = _toPixels[0] * local.Size.x, up = _toPixels[1] * local.Size.y;
  if (origin.z < 0 || origin.z > origin.w) return std::nullopt;
  Vector2 min = Flat(origin), lowerRight = Flat(origin + right), upperLeft = Flat(origin + up);
  // The upper right corner is predicted from the two beside it. If the real one lies elsewhere,
  // the shape is foreshortened, even though the other sides look straight.
  Vector2 max(lowerRight.x, upperLeft.y);
  bool isUpright = std::abs(lowerRight.y - min.y) < unseen && std::abs(upperLeft.x - min.x) < unseen &&
                   glm::distance(Flat(origin + right + up), max) < unseen && max.x >= min.x && max.y >= min.y;
  return isUpright ? std::optional(Between(min, max)) : std::nullopt;
}

// Boxes can neither be cut by a mask nor repeat their texture.
static bool SuitsBox(const Fill& fill, const Rect& uv) {
  constexpr Rect texture{Vector2(-1e-4f), Vector2(1.0002f)};
  // A negative size means a flipped texture, which goes the way of the triangles.
  bool isWithin = uv.Size.x > 0 && uv.Size.y > 0 && texture.Contains(uv.Min) && texture.Contains(uv.Max());
  return fill.Masking == Masking::None && (isWithin || !fill.Texture);
}

void DrawList::AddQuad(const Rect& local, Color tint, Texture* texture, const Rect& uv) {
  AddQuad(local, tint, Fill{texture}, uv);
}

void DrawList::AddQuad(const Rect& local, Color tint, const Fill& fill, const Rect& uv) {
  // A shape that reveals others works by its outline, so it counts even when its tint is clear.
  if ((tint.A <= 0 && fill.Masking != Masking::Reveals) || (!fill.IsTwoSided && ShowsBack())) return;
  auto box = UprightBoxOf(local);
  // The size in pixels that the whole texture would have at this scale: a quad 100 pixels wide
  // that shows a quarter of it asks for 400.
  Vector2 detail = (box ? box->Size : ShownSize(local)) / glm::max(glm::abs(uv.Size), 1e-6f);
  if (!box || !SuitsBox(fill, uv)) return AddPatches({{{local, uv, tint}}}, fill, detail);
  // Plain boxes get edges on whole pixels. Textured ones keep their fractions, so that a moving
  // picture glides.
  if (!fill.Texture) box = Between(Snap(box->Min), Snap(box->Max()));
  Keep({.Upright = Mark::Box{*box, uv, tint}}, fill, detail);
}

void DrawList::AddSprite(const Rect& local, Color tint, const Sprite& sprite) {
  AddQuad(local, tint, sprite.Texture.Get(), sprite.Uv());
}

// The nine slices of a box with these low and high borders, without the empty ones.
static std::vector<Mark::Box> Slices(const Rect& box, Vector2 low, Vector2 high, Color tint, const Sprite& sprite,
                                     const Rect& uv) {
  Vector2 pixel = uv.Size / sprite.Size();
  Vector2 uvLow = uv.Min + pixel * Vector2(sprite.Border),
          uvHigh = uv.Max() - pixel * Vector2(sprite.Border.z, sprite.Border.w);
  // Four lines on each axis bound three cells. The third may not fall before the second, which
  // rounded borders in a tiny box could otherwise cause.
  Vector2 places[] = {box.Min, box.Min + low, glm::max(box.Min + low, box.Max() - high), box.Max()};
  Vector2 uvs[] = {uv.Min, uvLow, uvHigh, uv.Max()};
  std::vector<Mark::Box> slices;
  for (int y = 0; y < 3; ++y)
    for (int x = 0; x < 3; ++x) {
      auto cell = [&](Vector2* lines) { return Between({lines[x].x, lines[y].y}, {lines[x + 1].x, lines[y + 1].y}); };
      if (Rect place = cell(places); place.Size.x > 0 && place.Size.y > 0) slices.push_back({place, cell(uvs), tint});
    }
  return slices;
}

void DrawList::AddSliced(const Rect& local, Color tint, const Sprite& sprite, float borderScale) {
  AddSliced(local, tint, sprite, borderScale, {sprite.Texture.Get()}, sprite.Uv());
}

void DrawList::AddSliced(const Rect& local, Color tint, const Sprite& sprite, float borderScale, const Fill& fill,
                         const Rect& uv) {
  if (!sprite.HasBorder()) return AddQuad(local, tint, fill, uv);
  if (tint.A <= 0 || local.Size.x <= 0 || local.Size.y <= 0 || (!fill.IsTwoSided && ShowsBack())) return;
  Vector2 low(sprite.Border), high(sprite.Border.z, sprite.Border.w);
  Vector2 room = local.Size / glm::max(low + high, 1e-6f);
  // Borders that don't fit shrink together, in proportion: two of 20 in a width of 30 leave room
  // for 0.75, so each becomes 15.
  borderScale = std::min({borderScale, room.x, room.y});

  auto box = UprightBoxOf(local);
  Vector2 zoom = (box ? box->Size : ShownSize(local)) / local.Size * borderScale;
  // Follows the scale of the borders, not that of the stretched middle, so that corners stay sharp
  // however large the box is.
  Vector2 detail = sprite.Size() * zoom / glm::max(glm::abs(uv.Size), 1e-6f);
  if (!box || !SuitsBox(fill, uv))
    return AddPatches(Slices(local, low * borderScale, high * borderScale, tint, sprite, uv), fill, detail);
  for (auto& slice :
       Slices(Between(Snap(box->Min), Snap(box->Max())), Snap(low * zoom), Snap(high * zoom), tint, sprite, uv))
    Keep({.Upright = slice}, fill, detail);
}

void DrawList::AddPatches(std::span<const Mark::Box> patches, const Fill& fill, Vector2 detail) {
  std::vector<Vertex> vertices;
  std::vector<int> corners;
  for (auto& [place, uv, tint] : patches) {
    // Must come before the new vertices are added, while the size is still the index of the
    // patch's first one.
    for (int corner : QuadCorners) corners.push_back(vertices.size() + corner);
    for (auto point : QuadPoints)
      vertices.push_back({{place.Min + place.Size * point, 0}, uv.Min + uv.Size * point, tint});
  }
  AddShapes(vertices, corners, fill, detail);
}

void DrawList::AddTriangles(std::span<const Vertex> vertices, std::span<const int> corners, const Fill& fill) {
  AddShapes(vertices, corners, fill, std::nullopt);
}

// In coarse steps, so that a mesh that turns or travels keeps its picture for a while.
static Vector2 DetailOf(std::span<const Corner> triangles, const Texture& texture) {
  float shown = 0, used = 0;
  for (auto* corner = triangles.data(); corner < triangles.data() + triangles.size(); corner += 3) {
    shown += std::abs(Turn(corner[0].Position, corner[1].Position, corner[2].Position));
    used += std::abs(Turn(corner[0].Uv, corner[1].Uv, corner[2].Uv));
  }
  Vector2 size = texture.Size();
  if (shown == 0 || used == 0) return size;
  // Compares the area on the screen with the texture pixels used for it and rounds up to a power
  // of two; half the exponent goes to each side. A ratio of 3 becomes 4 and doubles both sides,
  // 0.2 becomes 0.25 and halves them.
  return size * std::exp2(std::ceil(std::log2(shown / (used * size.x * size.y))) / 2);
}

static void DropBacks(std::vector<Corner>& triangles, std::size_t from, bool isMirrored) {
  if (triangles.size() < from + 3) return;
  auto* first = &triangles[from];
  // All pieces since `from` come from one triangle and turn alike, so the first speaks for the
  // rest. Unmirrored fronts run clockwise.
  if ((Turn(first[0].Position, first[1].Position, first[2].Position) > 0) != isMirrored) triangles.resize(from);
}

void DrawList::AddShapes(std::span<const Vertex> vertices, std::span<const int> corners, const Fill& fill,
                         std::optional<Vector2> detail) {
  auto project = [&](std::size_t i) {
    auto& vertex = vertices[corners[i]];
    return Cutting::Projected{_toPixels * Vector4(vertex.Position, 1), vertex.Uv, vertex.Tint};
  };
  Mark mark;
  // Corners of a mask are gathered for `EndView` instead. The mark then stays empty, and the
  // function returns before keeping it.
  auto& flat = fill.Masking == Masking::Reveals ? _revealing : mark.Triangles;
  for (std::size_t i = 0; i + 2 < corners.size(); i += 3) {
    auto before = flat.size();
    Cutting::Flatten({project(i), project(i + 1), project(i + 2)}, fill.Texture, flat);
    if (!fill.IsTwoSided) DropBacks(flat, before, _isMirrored);
  }
  if (mark.Triangles.empty()) return;
  if (fill.Texture && !detail) detail = DetailOf(mark.Triangles, *fill.Texture);
  mark.IsInPieces = fill.Texture && Cutting::LeavesTexture(mark.Triangles);
  if (mark.IsInPieces) mark.Triangles = Cutting::AtRepeats(mark.Triangles);
  Keep(std::move(mark), fill, detail.value_or(Vector2(0)));
}

// Empty if it reaches so far that no number tells where its pixels lie.
static PixelArea AreaOf(const Mark& mark) {
  constexpr float farthest = 1e12;
  Vector2 min(farthest), max(-farthest);
  bool isWithinReach = true;
  auto include = [&](Vector2 point) {
    // A length that is not a number fails this comparison too, and so marks the shape as out of
    // reach.
    isWithinReach &= glm::length(point) < farthest;
    min = glm::min(min, point);
    max = glm::max(max, point);
  };
  if (mark.Upright) {
    include(mark.Upright->Place.Min);
    include(mark.Upright->Place.Max());
  }
  for (auto& corner : mark.Triangles) include(corner.Position);
  bool isSeen = isWithinReach && min.x < max.x && min.y < max.y;
  // Rounds outwards with one more pixel at the high end: 3.2 to 7.5 becomes 3 to 9.
  return isSeen ? AreaBetween(glm::floor(min), glm::ceil(max) + 1.f) : PixelArea();
}

void DrawList::Keep(Mark mark, const Fill& fill, Vector2 detail) {
  // Only the area is narrowed. Box and triangles keep their full extent, so clipping doesn't shift
  // the texture.
  mark.Area = AreaOf(mark).Within({{0, 0}, _size});
  if (_clip) mark.Area = mark.Area.Within(AreaBetween(Snap(_clip->Min), Snap(_clip->Max())));
  if (mark.Area.IsEmpty() || Manner.Opacity <= 0) return;
  if (mark.Upright) mark.Upright->Tint.A *= Manner.Opacity;
  for (auto& corner : mark.Triangles) corner.Tint.A *= Manner.Opacity;
  mark.Blending = fill.Blending;
  if (fill.Texture) {
    mark.Texture = fill.Texture;
    mark.TextureVersion = fill.Texture->Version();
    // The small allowance before rounding up keeps 64.03 from asking for 65 pixels.
    mark.Detail = glm::clamp(glm::ceil(detail - 0.05f), 1.f, 1e5f);
  }
  // Taken before the mark is added, the count is its index. An index stays right when the list
  // grows and moves its marks, which a pointer would not.
  if (fill.Masking == Masking::Revealed) _revealed.push_back(_marks.size());
  _marks.push_back(std::move(mark));
}

}  // namespace Host
