#include "host/drawing/Renditions.h"

#include <algorithm>

namespace Host {

constexpr std::size_t MostPixelsKept = 6'000'000;
constexpr float MostPixelsOfOne = 4'200'000;
constexpr int LongestSide = 4096;
constexpr int PicturesUntilAtRest = 3;
constexpr float RoomToGrow = 1.3f;

SDL_Texture* Renditions::Rendition::Uploaded(SDL_Renderer& renderer) {
  if (_uploaded) return _uploaded.get();
  auto& pixels = Pixels();
  _uploaded =
      Sdl::Own(SDL_CreateTexture(&renderer, Sdl::BitmapFormat, SDL_TEXTUREACCESS_STATIC, pixels.Size.x, pixels.Size.y));
  SDL_UpdateTexture(_uploaded.get(), nullptr, pixels.Pixels.data(), pixels.Pitch());
  SDL_SetTextureScaleMode(_uploaded.get(), SDL_ScaleModeLinear);
  return _uploaded.get();
}

// Only drawings gain by being enlarged, and pixels that code provides may be gone in a moment.
static PixelSize UsefulSize(const Texture& texture, Vector2 detail) {
  if (!texture.IsFromFile()) return texture.Size();
  if (!texture.Drawing()) return glm::min(PixelSize(detail), texture.Size());
  detail *= std::min(1.f, std::sqrt(MostPixelsOfOne / (detail.x * detail.y)));
  return glm::clamp(PixelSize(detail), 1, LongestSide);
}

Renditions::Choice Renditions::For(Texture& texture, PixelSize detail) {
  PixelSize size = UsefulSize(texture, detail);
  Key key{texture.InstanceId(), size.x, size.y};
  if (!texture.IsFromFile() || _renditions.contains(key)) return {Provide(texture, size), false};
  if ((_wanted[key] = _wantedBefore[key] + 1) >= PicturesUntilAtRest) return {Provide(texture, size), false};

  auto nearest = FindStandIn(texture, size);
  if (!nearest) return {Provide(texture, size), false};
  Vector2 spare = Vector2(nearest->Pixels().Size) / Vector2(size);
  bool fits = std::min(spare.x, spare.y) >= 1 && std::max(spare.x, spare.y) <= 2;
  return {Provide(texture, fits ? nearest->Pixels().Size : UsefulSize(texture, Vector2(size) * RoomToGrow)), true};
}

// Of those from earlier pictures, the smallest that is large enough, else the largest.
Renditions::Rendition* Renditions::FindStandIn(const Texture& texture, PixelSize size) {
  Rendition* found = nullptr;
  auto end = _renditions.lower_bound({texture.InstanceId() + 1, 0, 0});
  for (auto each = _renditions.lower_bound({texture.InstanceId(), 0, 0}); each != end; ++each) {
    if (each->second._madeIn == _picture) continue;
    found = &each->second;
    if (glm::all(glm::greaterThanEqual(found->Pixels().Size, size))) break;
  }
  return found;
}

Renditions::Rendition& Renditions::Provide(Texture& texture, PixelSize size) {
  auto& rendition = _renditions[{texture.InstanceId(), size.x, size.y}];
  if (!rendition._texture || rendition._version != texture.Version()) {
    rendition = {};
    if (texture.Drawing() || size != texture.Size()) rendition._resized = texture.PixelsAt(size);
    rendition._texture = texture;
    rendition._version = texture.Version();
    rendition._madeIn = _picture;
    rendition._isOpaque = rendition.Pixels().IsOpaque();
  }
  rendition._usedIn = _picture;
  return rendition;
}

void Renditions::EndPicture() {
  std::erase_if(_renditions, [](auto& each) { return !each.second._texture; });
  auto pixelsOf = [](const Key& key) { return std::size_t(std::get<1>(key)) * std::get<2>(key); };
  std::size_t kept = 0;
  for (auto& [key, rendition] : _renditions) kept += pixelsOf(key);
  while (kept > MostPixelsKept) {
    auto oldest = std::min_element(_renditions.begin(), _renditions.end(),
                                   [](auto& a, auto& b) { return a.second._usedIn < b.second._usedIn; });
    if (oldest->second._usedIn == _picture) break;
    kept -= pixelsOf(oldest->first);
    _renditions.erase(oldest);
  }
  _wantedBefore = std::exchange(_wanted, {});
  ++_picture;
}

}  // namespace Host
