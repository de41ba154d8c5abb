#include "host/drawing/Painter.h"

#include <algorithm>

#include "host/core/Log.h"
#include "host/drawing/SmoothBrush.h"

namespace Host {

static SDL_Color ToSdlColor(Color color) {
  auto pixel = Bitmap::Pack(color);
  return {Uint8(pixel >> 16), Uint8(pixel >> 8), Uint8(pixel), Uint8(pixel >> 24)};
}

static SDL_BlendMode ModeOf(const Mark& mark, bool isOpaque) {
  if (mark.Blending == Blending::Additive) return SDL_BLENDMODE_ADD;
  return isOpaque ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND;
}

static void Join(Painter::Areas& areas, PixelArea area) {
  constexpr std::size_t most = 16;
  auto touches = [&](auto& other) { return areas.size() >= most || other.Overlaps(area); };
  for (auto other = areas.begin(); (other = std::find_if(areas.begin(), areas.end(), touches)) != areas.end();) {
    area = area.With(*other);
    areas.erase(other);
  }
  areas.push_back(area);
}

Painter::Painter(Sdl::Owned<SDL_Renderer> renderer, Bitmap* pixels) : _renderer(std::move(renderer)), _pixels(pixels) {}

Painter::Areas Painter::Changes(const DrawList& list) const {
  if (list.Size() != _size) return {{{0, 0}, list.Size()}};
  std::span<const Mark> before = _painted, now = list.Marks();
  auto sameEnd = std::mismatch(before.rbegin(), before.rend(), now.rbegin(), now.rend()).first - before.rbegin();
  before = before.first(before.size() - sameEnd);
  now = now.first(now.size() - sameEnd);

  Areas areas = _rough;
  for (std::size_t i = 0; i < std::max(before.size(), now.size()); ++i) {
    if (i < before.size() && i < now.size() && before[i] == now[i]) continue;
    if (i < before.size()) Join(areas, before[i].Area);
    if (i < now.size()) Join(areas, now[i].Area);
  }
  return areas;
}

void Painter::Paint(const DrawList& list, const Areas& areas) {
  _size = list.Size();
  _painted = list.Marks();
  _rough.clear();
  for (auto& area : areas) {
    PaintPlain(area, {}, SDL_BLENDMODE_NONE);
    for (auto& mark : _painted)
      if (mark.Area.Overlaps(area)) Guarded([&] { PaintMark(mark, mark.Area.Within(area)); });
  }
  SDL_RenderFlush(&Renderer());
  _renditions.EndPicture();
}

void Painter::PaintMark(const Mark& mark, const PixelArea& area) {
  Rendition* rendition = nullptr;
  if (mark.Texture) {
    if (mark.Texture->Size().x * mark.Texture->Size().y == 0) return;
    auto choice = _renditions.For(*mark.Texture, mark.Detail);
    rendition = &choice.Found;
    if (choice.IsStandIn) Join(_rough, mark.Area);
  }
  if (!mark.Upright) return PaintTriangles(mark.Triangles, mark, rendition, area);
  if (PaintBox(mark, rendition, area)) return;

  auto& [place, uv, tint] = *mark.Upright;
  std::vector<Corner> triangles;
  for (int corner : DrawList::QuadCorners) {
    Vector2 point = DrawList::QuadPoints[corner];
    triangles.push_back({place.Min + place.Size * point, uv.Min + uv.Size * point, tint});
  }
  PaintTriangles(triangles, mark, rendition, area);
}

void Painter::PaintPlain(const PixelArea& area, Color color, SDL_BlendMode mode) {
  if (area.IsEmpty()) return;
  auto [red, green, blue, opacity] = ToSdlColor(color);
  auto rect = Sdl::ToRect(area, _size.y);
  SDL_SetRenderDrawColor(&Renderer(), red, green, blue, opacity);
  SDL_SetRenderDrawBlendMode(&Renderer(), mode);
  SDL_RenderFillRect(&Renderer(), &rect);
}

static PixelArea WholePixels(const Rect& rect) {
  glm::ivec2 min = glm::floor(glm::clamp(rect.Min, -1e6f, 1e6f) + 0.51f);
  return {min, min + PixelSize(glm::ceil(glm::min(rect.Size, 2e6f) - 0.05f))};
}

static std::optional<Color> OnlyColorOf(const Bitmap& bitmap, const PixelArea& area) {
  auto row = [&](int y) { return bitmap.Pixels.data() + (bitmap.Size.y - 1 - y) * bitmap.Size.x + area.Min.x; };
  if (area.IsEmpty()) return std::nullopt;
  auto isOther = [first = *row(area.Min.y)](auto pixel) { return pixel != first; };
  for (int y = area.Min.y; y < area.Max.y; ++y)
    if (std::any_of(row(y), row(y) + area.Size().x, isOther)) return std::nullopt;
  return bitmap.At(area.Min.x, area.Min.y);
}

// The quick ways: a box of one colour, and one that shows its texture pixel for pixel. False if it is neither.
bool Painter::PaintBox(const Mark& mark, Rendition* rendition, const PixelArea& area) {
  auto [place, uv, tint] = *mark.Upright;
  PixelArea target = WholePixels(place), shown = target.Within(area);
  if (shown.IsEmpty()) return true;
  if (rendition) {
    PixelArea whole{{0, 0}, rendition->Pixels().Size};
    Rect source{uv.Min * Vector2(whole.Max), glm::max(uv.Size * Vector2(whole.Max), 1.f)};
    glm::ivec2 corner = WholePixels(source).Min;
    Vector2 misfit = glm::abs(source.Size - Vector2(target.Size()));
    if (std::max(misfit.x, misfit.y) <= 0.5f && glm::all(glm::lessThanEqual(corner + target.Size(), whole.Max))) {
      PaintCopy(mark, *rendition, corner + shown.Min - target.Min, shown);
      return true;
    }
    auto color = OnlyColorOf(rendition->Pixels(), WholePixels(source).Within(whole));
    if (!color) return false;
    tint = tint * *color;
  }
  if (tint.A > 0) PaintPlain(shown, tint, ModeOf(mark, tint.A >= 1));
  return true;
}

void Painter::PaintCopy(const Mark& mark, Rendition& rendition, glm::ivec2 from, const PixelArea& area) {
  auto texture = rendition.Uploaded(Renderer());
  auto [red, green, blue, opacity] = ToSdlColor(mark.Upright->Tint);
  SDL_SetTextureColorMod(texture, red, green, blue);
  SDL_SetTextureAlphaMod(texture, opacity);
  SDL_SetTextureBlendMode(texture, ModeOf(mark, rendition.IsOpaque() && opacity == 255));
  auto source = Sdl::ToRect({from, from + area.Size()}, rendition.Pixels().Size.y), target = Sdl::ToRect(area, _size.y);
  SDL_RenderCopy(&Renderer(), texture, &source, &target);
}

void Painter::PaintTriangles(std::span<const Corner> triangles, const Mark& mark, Rendition* rendition,
                             const PixelArea& area) {
  if (_pixels) {
    SDL_RenderFlush(&Renderer());
    SmoothBrush{*_pixels, area, rendition ? &rendition->Pixels() : nullptr, mark.Blending}.Fill(triangles,
                                                                                                !mark.IsInPieces);
    return;
  }
  std::vector<SDL_Vertex> vertices;
  for (auto& corner : triangles) {
    Vector2 uv = glm::clamp(corner.Uv, 0.f, 1.f);
    vertices.push_back({{corner.Position.x, _size.y - corner.Position.y}, ToSdlColor(corner.Tint), {uv.x, 1 - uv.y}});
  }
  auto texture = rendition ? rendition->Uploaded(Renderer()) : nullptr;
  auto clip = Sdl::ToRect(area, _size.y);
  texture ? SDL_SetTextureBlendMode(texture, ModeOf(mark, false))
          : SDL_SetRenderDrawBlendMode(&Renderer(), ModeOf(mark, false));
  SDL_RenderSetClipRect(&Renderer(), &clip);
  SDL_RenderGeometry(&Renderer(), texture, vertices.data(), vertices.size(), nullptr, 0);
  SDL_RenderSetClipRect(&Renderer(), nullptr);
}

}  // namespace Host
