/*
 * Makes a letter's looks from the lines of its strokes, as meshes and as vector drawings. For the
 * meshes, spokes are set around each line and a band is filled between two reaches along them. The
 * drawings are written as SVG paths and put on a renderer, placed so that the form's origin stays
 * at the sprite's pivot. Both kinds map points to a texture in the same way. CutFrom reads the
 * sprite and size of its renderer, so the body must have been drawn on it before.
 */
#include "games/letter-tracing/letters/LetterShapes.h"

#include <glm/gtc/constants.hpp>

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath::LetterShapes {
namespace {

constexpr float HalfWidth = 85, RimWidth = 26;
constexpr float RimOverlap = 6;  // the outline hides the edge of the paint
// It has to exceed the outline's reach of 105 units, or the drawing would cut it off.
constexpr float Margin = 190;    // of a drawing around the strokes' middles
constexpr float SheetSize = 2700;
constexpr int PiecesOfACap = 10;
constexpr float UnitsAPixel = 2;  // of a cut; a screen shows fewer pixels

// A positive angle turns to the left, as y runs upward here.
Vector2 Turned(Vector2 way, float angle) {
  return {way.x * std::cos(angle) - way.y * std::sin(angle), way.x * std::sin(angle) + way.y * std::cos(angle)};
}

// The origin lies in the middle of the sheet, and x from -1350 to 1350 covers it from 0 to 1.
Vector2 UvAt(Vector2 point) { return point / SheetSize + 0.5f; }

// A point of a line, and the way from there to its edge.
struct Spoke {
  Vector2 Hub, Outward;
};

// Up its left side, round its end, down its right side and round its beginning.
std::vector<Spoke> SpokesAround(std::vector<Vector2> points) {
  constexpr float half = glm::pi<float>();
  std::vector<Spoke> spokes;
  // The second round walks the reversed points, whose left side is the line's right side. A dot
  // has no direction, so it is given up and then down, and the two caps make its circle.
  for (Vector2 headingOfADot : {Vector2(0, 1), Vector2(0, -1)}) {
    for (std::size_t i = 0; i < points.size(); ++i) {
      Vector2 way = points[std::min(i + 1, points.size() - 1)] - points[i];
      Vector2 wayBefore = points[i] - points[i == 0 ? 0 : i - 1];
      // At the ends of a line one of the two ways is zero and must stay so, as normalizing it
      // would divide by 0.
      auto unit = [](Vector2 vector) { return vector == Vector2(0) ? vector : glm::normalize(vector); };
      Vector2 heading = points.size() == 1 ? headingOfADot : unit(unit(way) + unit(wayBefore));
      spokes.push_back({points[i], Turned(heading, half / 2)});
    }
    // A copy, since adding spokes can move the vector's contents.
    Spoke last = spokes.back();
    // The cap turns clockwise in steps of 18 degrees and stops at 162, because the next side's
    // first spoke stands at 180.
    for (int i = 1; i < PiecesOfACap; ++i) spokes.push_back({last.Hub, Turned(last.Outward, -half * i / PiecesOfACap)});
    std::ranges::reverse(points);
  }
  return spokes;
}

Shared<Mesh> Between(float inner, float outer, const Lines& lines) {
  auto mesh = Make<Mesh>();
  auto& triangles = mesh->Parts.emplace_back();
  for (auto* line : lines) {
    auto spokes = SpokesAround(line->Points());
    // Several lines share the mesh, so each one's indexes start after the points already there.
    int first = static_cast<int>(mesh->Points.size()), count = static_cast<int>(spokes.size());
    for (int i = 0; i < count; ++i) {
      for (float reach : {inner, outer}) {
        mesh->Points.emplace_back(spokes[i].Hub + spokes[i].Outward * reach, 0);
        mesh->Uvs.push_back(UvAt(mesh->Points.back()));
      }
      // Each spoke has two points, the inner one first. The remainder leads from the last spoke
      // back to the first and closes the band.
      int here = first + 2 * i, next = first + 2 * ((i + 1) % count);
      triangles.insert(triangles.end(), {here, here + 1, next + 1});
      // Around a cap with no inner reach both inner points are the hub, and this triangle would
      // have no area.
      if (inner > 0 || spokes[i].Hub != spokes[(i + 1) % count].Hub)
        triangles.insert(triangles.end(), {here, next + 1, next});
    }
  }
  return mesh;
}

// A drawing's y runs downward.
std::string Stroked(const LetterForm& form, float halfWidth, std::string_view color) {
  std::string path;
  for (auto* line : form.Lines()) {
    path += Format("M{0} {1}", line->Points().front().x, -line->Points().front().y);
    // The first of these goes to where the path already is. That gives a dot a piece of length 0,
    // which the round ends turn into a circle.
    for (auto& point : line->Points()) path += Format("L{0} {1}", point.x, -point.y);
  }
  return Format(R"(<path d="{0}" fill="none" stroke="{1}" stroke-width="{2}"/>)", path, color, 2 * halfWidth);
}

void Show(const Bounds& bounds, const std::string& shapes, SpriteRenderer& renderer) {
  Vector2 min = Vector2(bounds.Min()) - Margin, size = Vector2(bounds.Size) + 2 * Margin;
  auto drawing = Format(R"(<svg xmlns="http://www.w3.org/2000/svg" width="{2}" height="{3}" viewBox="{0} {1} {2} {3}")"
                        R"( stroke-linecap="round" stroke-linejoin="round">{4}</svg>)",
                        min.x, -(min.y + size.y), size.x, size.y, shapes);
  renderer.Sprite = Make<Sprite>(Make<Texture>(drawing));
  // The origin as a fraction of the drawing: if the middles span -650 to 0 in height, the drawing
  // begins at -840, is 1030 high and has its pivot at about 0.82.
  renderer.Sprite->Pivot = -min / size;
  renderer.Size = size;
}

std::string RuledLines(const Bounds& bounds) {
  auto rule = [&](float y, std::string_view look) {
    // The rules end 10 units inside the drawing, so that their round ends are not cut off.
    return Format(R"(<path d="M{0} {1}H{2}" {3}/>)", bounds.Min().x - Margin + 10, -y, bounds.Max().x + Margin - 10,
                  look);
  };
  // The unit of tolerance allows for rounding in the points. A letter that stays lower gets no top
  // line.
  bool reachesTheTop = bounds.Max().y > LetterForm::TopLine - 1;
  return (reachesTheTop ? rule(LetterForm::TopLine, R"(stroke="#8FB8E8" stroke-width="10")") : "") +
         rule(0, R"(stroke="#8FB8E8" stroke-width="10" stroke-dasharray="34 40")") +
         rule(LetterForm::Baseline, R"(stroke="#F29AA6" stroke-width="14")");
}

}  // namespace

Shared<Mesh> Body(const Lines& lines) { return Between(0, HalfWidth, lines); }

Shared<Mesh> Rim(const Lines& lines) { return Between(HalfWidth, HalfWidth + RimWidth, lines); }

void DrawBody(const LetterForm& form, SpriteRenderer& renderer) {
  Show(form.Bounds(), Stroked(form, HalfWidth, "#FFF"), renderer);
}

void DrawOutline(const LetterForm& form, SpriteRenderer& renderer) {
  // White shows and black hides, so the ruled lines vanish inside the letter as well.
  constexpr auto allButTheBody =
      R"svg(<mask id="outside" maskUnits="userSpaceOnUse" x="-2000" y="-2000" width="4000" height="4000">)svg"
      R"svg(<rect x="-2000" y="-2000" width="4000" height="4000" fill="#FFF"/>{0}</mask><g mask="url(#outside)">{1}</g>)svg";
  // The stroke reaches 105 units from the middle and the mask takes away the inner 79, leaving a
  // rim of 26 that covers the last 6 of the paint.
  auto shapes = RuledLines(form.Bounds()) + Stroked(form, HalfWidth - RimOverlap + RimWidth, "#3B3566");
  Show(form.Bounds(), Format(allButTheBody, Stroked(form, HalfWidth - RimOverlap, "#000"), shapes), renderer);
}

Shared<Texture> CutFrom(const Texture& sheet, const SpriteRenderer& body) {
  auto cut = body.Sprite->Texture->Drawing()->Draw(body.DrawnSize() / UnitsAPixel);
  Vector2 corner = body.LocalBounds().Min();
  for (int y = 0; y < cut.Size.y; ++y) {
    for (int x = 0; x < cut.Size.x; ++x) {
      auto& pixel = cut.Row(y)[x];
      // A pixel 2 units wide is led through the letter's units to the sheet. If the corner is at
      // (-515, -840), the first pixel takes its colour from about (0.31, 0.19) of the sheet.
      PixelSize spot = UvAt(corner + Vector2(x, y) * UnitsAPixel) * Vector2(sheet.Size());
      // Only the alpha of the drawing is kept, from the top 8 bits, so the smooth edge survives.
      pixel = Bitmap::Pack(sheet.PixelAt(spot.x, spot.y).WithAlpha((pixel >> 24) / 255.f));
    }
  }
  return Make<Texture>(std::move(cut));
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath::LetterShapes
