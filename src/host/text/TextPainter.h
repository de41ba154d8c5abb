#pragma once
#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <vector>

#include "host/drawing/DrawList.h"
#include "host/text/GlyphCache.h"
#include "host/text/TextLayout.h"

namespace Host {

// Draws one label. At rest its letters are made for the very size at which they are shown; while that
// changes from frame to frame, those of a few fixed sizes are stretched.
class TextPainter {
 public:
  struct Paint {
    Color Letters, Outline;
    Color Tint;              // multiplies everything, and so does the letters' opacity
    float OutlineWidth = 0;  // a part of the font size
  };

  void Draw(DrawList& list, const std::shared_ptr<const TextLayout>& layout, const Paint& paint);

 private:
  struct Letter {
    GlyphPicture Picture;
    Vector2 Origin;
    std::optional<Color> Tint;
  };

  float SizeToRender(float shownSize);
  std::vector<Letter> RenderLetters(float outlineWidth) const;
  void DrawHighlights(DrawList& list, Color tint) const;
  void DrawPictures(DrawList& list, Color tint);
  const Shared<Sprite>& PictureOf(const ShapedCharacter& character);

  float _shownSize = 0;
  std::optional<std::uint64_t> _shownFrame;

  // What the letters were made for.
  std::shared_ptr<const TextLayout> _layout;
  float _renderedSize = 0, _outlineWidth = 0;
  std::vector<Letter> _letters, _outlines;
  std::map<std::string, Shared<Sprite>> _pictures;
};

}  // namespace Host
