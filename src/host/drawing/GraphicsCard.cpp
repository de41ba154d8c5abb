/*
 * Paints a draw list with SDL's renderer. When nothing has changed and the picture is not lost,
 * Show leaves the screen alone; otherwise it clears everything and paints all strokes in order, as
 * filled rectangles, copies or triangles. Colours are multiplied by opacity beforehand, and the
 * blend modes count on that. In lists y grows upwards and in SDL downwards, so each way of
 * painting flips it.
 */
#include "host/drawing/GraphicsCard.h"

#include "host/core/Log.h"
#include "host/drawing/Cutting.h"

namespace Host {

// Red 1 at opacity 0.5 becomes about 128 in both red and opacity. The packed pixel has opacity in
// its top byte, then red, green and blue.
static SDL_Color Multiplied(Color color) {
  auto pixel = Bitmap::Pack({color.R * color.A, color.G * color.A, color.B * color.A, color.A});
  return {Uint8(pixel >> 16), Uint8(pixel >> 8), Uint8(pixel), Uint8(pixel >> 24)};
}

// The source is added as it is, being multiplied already. The ground keeps 1 - opacity of itself,
// or all of itself when additive.
static SDL_BlendMode ModeOf(const Stroke& stroke) {
  auto ofGround =
      stroke.Mark->Blending == Blending::Additive ? SDL_BLENDFACTOR_ONE : SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA;
  return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, ofGround, SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                    ofGround, SDL_BLENDOPERATION_ADD);
}

static std::vector<Corner> TrianglesOf(const Mark::Box& box) {
  std::vector<Corner> triangles;
  for (int corner : DrawList::QuadCorners) {
    Vector2 point = DrawList::QuadPoints[corner];
    triangles.push_back({box.Place.Min + box.Place.Size * point, box.Uv.Min + box.Uv.Size * point, box.Tint});
  }
  return triangles;
}

void GraphicsCard::Show(const DrawList& list, bool isPictureLost) {
  // Changes stands first so that the planner is asked about this list even when the picture is
  // lost.
  if (_planner.Changes(list).empty() && !isPictureLost) return;
  _height = list.Size().y;
  SDL_SetRenderDrawColor(_renderer.get(), 0, 0, 0, 0);
  SDL_RenderClear(_renderer.get());
  for (auto& stroke : _planner.Plan(list, {{{0, 0}, list.Size()}}))
    Guarded([&] {
      // clang-format off
      switch (stroke.Kind) {
        case Stroke::Way::Plain: return PaintPlain(stroke);
        case Stroke::Way::Copy: return PaintCopy(stroke);
        case Stroke::Way::Stretch: return PaintTriangles(stroke, TrianglesOf(*stroke.Mark->Upright));
        case Stroke::Way::Triangles: return PaintTriangles(stroke, stroke.Mark->Triangles);
      }
      // clang-format on
    });
  SDL_RenderPresent(_renderer.get());
}

void GraphicsCard::PaintPlain(const Stroke& stroke) {
  auto [red, green, blue, opacity] = Multiplied(stroke.Tint);
  auto rect = Sdl::ToRect(stroke.Area, _height);
  SDL_SetRenderDrawColor(_renderer.get(), red, green, blue, opacity);
  SDL_SetRenderDrawBlendMode(_renderer.get(), ModeOf(stroke));
  SDL_RenderFillRect(_renderer.get(), &rect);
}

void GraphicsCard::PaintCopy(const Stroke& stroke) {
  auto texture = stroke.Picture->Uploaded(*_renderer);
  auto [red, green, blue, opacity] = Multiplied(stroke.Tint);
  SDL_SetTextureColorMod(texture, red, green, blue);
  SDL_SetTextureAlphaMod(texture, opacity);
  SDL_SetTextureBlendMode(texture, ModeOf(stroke));
  PixelArea copied{stroke.Area.Min + stroke.Shift, stroke.Area.Max + stroke.Shift};
  // Each is flipped by the height of what it lies in: the source by the texture's, the target by
  // the screen's.
  auto source = Sdl::ToRect(copied, stroke.Picture->Pixels().Size.y), target = Sdl::ToRect(stroke.Area, _height);
  SDL_RenderCopy(_renderer.get(), texture, &source, &target);
}

// SDL refuses places outside of a texture, so only what lies in the stroke's area may ask for a part of a picture.
static std::vector<Corner> WithinPart(const Stroke& stroke, std::span<const Corner> triangles) {
  Vector2 min = stroke.Area.Min, size = stroke.Area.Size();
  auto& picture = *stroke.Picture;
  // The area's rectangle serves as two triangles to cut with; their places in the texture and tint
  // do not matter.
  auto pieces = Cutting::Intersect(triangles, TrianglesOf({{min, size}, DrawList::WholeTexture, Color::White()}));
  for (auto& corner : pieces)
    corner.Uv = (corner.Uv * Vector2(picture.Whole()) - Vector2(picture.Part().Min)) / Vector2(picture.Part().Size());
  return pieces;
}

void GraphicsCard::PaintTriangles(const Stroke& stroke, std::span<const Corner> triangles) {
  std::vector<Corner> pieces;
  // The span only points at corners, so the cut ones need a vector that outlives the drawing call.
  if (stroke.Picture && stroke.Picture->Part().Size() != stroke.Picture->Whole())
    triangles = pieces = WithinPart(stroke, triangles);
  std::vector<SDL_Vertex> vertices;
  for (auto& corner : triangles) {
    Vector2 uv = glm::clamp(corner.Uv, 0.f, 1.f);
    vertices.push_back({{corner.Position.x, _height - corner.Position.y}, Multiplied(corner.Tint), {uv.x, 1 - uv.y}});
  }
  auto texture = stroke.Picture ? stroke.Picture->Uploaded(*_renderer) : nullptr;
  auto clip = Sdl::ToRect(stroke.Area, _height);
  // Without a texture, SDL blends triangles by the renderer's own mode.
  texture ? SDL_SetTextureBlendMode(texture, ModeOf(stroke))
          : SDL_SetRenderDrawBlendMode(_renderer.get(), ModeOf(stroke));
  SDL_RenderSetClipRect(_renderer.get(), &clip);
  SDL_RenderGeometry(_renderer.get(), texture, vertices.data(), vertices.size(), nullptr, 0);
  // The clip stays with the renderer and would cut off later strokes.
  SDL_RenderSetClipRect(_renderer.get(), nullptr);
}

}  // namespace Host
