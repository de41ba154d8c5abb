#include "host/text/GlyphCache.h"

#include <algorithm>
#include <cmath>

namespace Host {
namespace {

GlyphPicture PictureOf(const GlyphImage& image) {
  if (image.Coverage.empty()) return {};
  Bitmap bitmap({image.Width, image.Height});
  std::ranges::transform(image.Coverage, bitmap.Pixels.begin(),
                         [](std::uint32_t coverage) { return coverage << 24 | 0xFFFFFF; });
  return {Make<Texture>(std::move(bitmap)), {{image.Left, image.Top - image.Height}, {image.Width, image.Height}}};
}

}  // namespace

std::size_t GlyphCache::Entry::Bytes() const {
  return sizeof(Entry) + sizeof(Texture) + std::size_t(Picture.Pixels.Size.x * Picture.Pixels.Size.y) * 4;
}

GlyphPicture GlyphCache::Get(const Typeface& face, unsigned glyph, float size, float outline) {
  const Key key{face.InstanceId(), glyph, std::lround(size * 4), std::lround(outline * 4)};
  if (auto known = _places.find(key); known != _places.end()) {
    _entries.splice(_entries.begin(), _entries, known->second);
    return known->second->Picture;
  }

  const GlyphPicture picture = PictureOf(face.Render(glyph, key.Size / 4.0f, key.Outline / 4.0f));
  _entries.push_front({key, picture});
  _places[key] = _entries.begin();
  _bytes += _entries.front().Bytes();
  while (_bytes > ByteLimit) {
    _bytes -= _entries.back().Bytes();
    _places.erase(_entries.back().Of);
    _entries.pop_back();
  }
  return picture;
}

}  // namespace Host
