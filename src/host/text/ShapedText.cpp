#include "host/text/ShapedText.h"

#include <algorithm>
#include <span>

namespace Host {
namespace {

// Characters of one typeface are shaped together, so that they are kerned across colours and highlights.
void ShapeRun(std::span<ShapedCharacter> run, float letterSpacing) {
  std::u32string codes;
  for (const ShapedCharacter& character : run) codes += character.Code < ' ' ? ' ' : character.Code;
  for (Glyph glyph : run.front().Face->Shape(codes)) {
    ShapedCharacter& character = run[glyph.Character];
    glyph.Offset.x += character.Advance;
    character.Advance += glyph.Advance;
    if (glyph.Ink.Size.x > 0) character.Glyphs.push_back(glyph);
  }
  for (ShapedCharacter& character : run) {
    if (character.IsPicture()) {
      character.Glyphs.clear();
      character.Advance = Font::Ascent + Font::Descent;
    }
    if (character.Code < ' ' && character.Code != '\t') character.Advance = 0;
    if (character.Advance > 0) character.Advance += letterSpacing;
  }
}

}  // namespace

ShapedText::ShapedText(Wording wording) : Source(std::move(wording)) {
  const Shared<Font> font = Source.Font ? Source.Font : Font::Default();
  for (auto& parsed : Source.ReadsTags ? RichText::Parse(Source.Text) : RichText::WithoutTags(Source.Text))
    Characters.push_back({parsed, font->Face(Source.IsBold || parsed.IsBold, Source.IsItalic || parsed.IsItalic)});

  for (auto first = Characters.begin(); first != Characters.end();) {
    auto end = std::find_if(first, Characters.end(), [&](auto& each) { return each.Face != first->Face; });
    ShapeRun({first, end}, Source.LetterSpacing);
    first = end;
  }

  Ellipsis = {{U'…'}, font->Face(Source.IsBold, Source.IsItalic)};
  ShapeRun({&Ellipsis, 1}, 0);
}

}  // namespace Host
