#pragma once
#include <string>
#include <vector>

#include "host/text/Font.h"
#include "host/text/RichText.h"

namespace Host {

// What decides which shapes a text has.
struct Wording {
  std::string Text;
  Shared<Host::Font> Font;  // none is the default one
  bool IsBold = false, IsItalic = false;
  bool ReadsTags = true;
  float LetterSpacing = 0;

  bool operator==(const Wording&) const = default;
};

// A character with its shapes. Lengths are parts of the font size.
struct ShapedCharacter : RichText::Character {
  Shared<Typeface> Face;
  std::vector<Glyph> Glyphs;  // their offsets count from the character's start
  float Advance = 0;
  int Level = 0;  // odd where one reads from the right, as in Arabic; higher within such a part

  bool IsBlank() const { return Code == ' ' || Code == '\t' || Code == '\r' || EndsLine(); }
  bool EndsLine() const { return Code == '\n' || Code == '\v'; }
  bool IsPicture() const { return !Picture.empty(); }
};

// A text as one endless row, before it has a size and lines.
struct ShapedText {
  explicit ShapedText(Wording wording);

  Wording Source;
  std::vector<ShapedCharacter> Characters;
  ShapedCharacter Ellipsis;
};

}  // namespace Host
