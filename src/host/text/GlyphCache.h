#pragma once
#include <cstddef>
#include <list>
#include <map>

#include "host/frame/Facility.h"
#include "host/looks/Texture.h"
#include "host/text/Typeface.h"

namespace Host {

// A glyph in white, made for one size.
struct GlyphPicture {
  Shared<Host::Texture> Texture;  // none if it covers no pixel
  Rect Pixels;                    // from the glyph's origin
};

// The glyph pictures that labels share. Beyond its limit it forgets those that were asked for longest ago.
class GlyphCache final : public Facility {
 public:
  static constexpr std::size_t ByteLimit = 4 << 20;

  GlyphPicture Get(const Typeface& face, unsigned glyph, float size, float outline);  // both in pixels
  std::size_t Bytes() const { return _bytes; }

 private:
  struct Key {
    int Face;
    unsigned Glyph;
    long Size, Outline;  // in quarters of a pixel
    auto operator<=>(const Key&) const = default;
  };
  struct Entry {
    Key Of;
    GlyphPicture Picture;
    std::size_t Bytes() const;
  };

  std::list<Entry> _entries;  // the latest first
  std::map<Key, std::list<Entry>::iterator> _places;
  std::size_t _bytes = 0;
};

}  // namespace Host
