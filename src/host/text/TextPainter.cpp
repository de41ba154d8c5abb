#include "host/text/TextPainter.h"

#include <algorithm>
#include <cmath>

#include "host/assets/Resources.h"
#include "host/core/Log.h"
#include "host/frame/Frames.h"
#include "host/looks/SpriteSheet.h"
#include "host/ui/RoundShapes.h"

namespace Host {
namespace {

constexpr float SmallestSize = 1, LargestSize = 512;               // in pixels
constexpr float HighlightRadius = 0.16f, HighlightMargin = 0.08f;  // of the font size

}  // namespace

void TextPainter::Draw(DrawList& list, const std::shared_ptr<const TextLayout>& layout, const Paint& paint) {
  const float shownSize = layout->FontSize() * list.PixelsPerUnit();
  const Color tint = paint.Tint.WithAlpha(paint.Tint.A * paint.Letters.A);
  if (!(shownSize >= SmallestSize) || tint.A <= 0) return;

  const float size = SizeToRender(shownSize);
  if (layout != _layout || size != _renderedSize || paint.OutlineWidth != _outlineWidth) {
    _layout = layout;
    _renderedSize = size;
    _outlineWidth = paint.OutlineWidth;
    _letters = RenderLetters(0);
    _outlines = _outlineWidth > 0 ? RenderLetters(_outlineWidth) : std::vector<Letter>();
  }

  const float unitsPerPixel = layout->FontSize() / size;
  auto draw = [&](const Letter& letter, Color color) {
    const Rect& pixels = letter.Picture.Pixels;
    list.AddQuad({letter.Origin + pixels.Min * unitsPerPixel, pixels.Size * unitsPerPixel}, color,
                 letter.Picture.Texture.Get());
  };
  DrawHighlights(list, tint);
  for (const Letter& outline : _outlines) draw(outline, paint.Outline * tint);
  for (const Letter& letter : _letters) draw(letter, letter.Tint.value_or(paint.Letters.WithAlpha(1)) * tint);
  DrawPictures(list, tint);
}

float TextPainter::SizeToRender(float shownSize) {
  const std::uint64_t frame = The<Frames>().Number();
  const bool isChanging = _shownFrame && frame <= *_shownFrame + 1 && std::abs(shownSize / _shownSize - 1) > 1e-4f;
  _shownFrame = frame;
  _shownSize = shownSize;
  const float nextFixedSize = std::exp2(std::ceil(std::log2(shownSize) * 2) / 2);
  return std::min(isChanging ? nextFixedSize : shownSize, LargestSize);
}

std::vector<TextPainter::Letter> TextPainter::RenderLetters(float outlineWidth) const {
  std::vector<Letter> letters;
  auto add = [&](const ShapedCharacter& character, Vector2 pen) {
    for (const Glyph& glyph : character.Glyphs) {
      auto picture = The<GlyphCache>().Get(*character.Face, glyph.Id, _renderedSize, outlineWidth * _renderedSize);
      if (picture.Texture) letters.push_back({picture, pen + glyph.Offset * _layout->FontSize(), character.Tint});
    }
  };
  const ShapedText& text = _layout->Text();
  for (std::size_t i = 0; i < text.Characters.size(); ++i)
    if (const CharacterBox& box = _layout->Characters()[i]; box.IsShown)
      add(text.Characters[i], {box.Box.Min.x, _layout->Lines()[box.Line].Baseline});
  if (_layout->EllipsisAt()) add(text.Ellipsis, *_layout->EllipsisAt());
  return letters;
}

// Neighbours of one colour share a rectangle, so that no seam shows between them.
void TextPainter::DrawHighlights(DrawList& list, Color tint) const {
  const auto& characters = _layout->Text().Characters;
  const auto& boxes = _layout->Characters();
  for (const LineBox& line : _layout->Lines())
    for (int first = line.First, last; first <= line.Last; first = last + 1) {
      const std::optional<Color>& mark = characters[first].Mark;
      for (last = first; last < line.Last && characters[last + 1].Mark == mark;) ++last;
      if (!mark || !boxes[first].IsShown) continue;
      const Vector2 min = boxes[first].Box.Min, max = glm::min(boxes[last].Box.Max(), line.Box.Max());
      if (max.x <= min.x) continue;
      const Vector2 margin{HighlightMargin * _layout->FontSize(), 0};
      The<RoundShapes>().Add(list, {min - margin, max - min + 2.0f * margin}, HighlightRadius * _layout->FontSize(),
                             *mark * tint, {});
    }
}

void TextPainter::DrawPictures(DrawList& list, Color tint) {
  const auto& characters = _layout->Text().Characters;
  for (std::size_t i = 0; i < characters.size(); ++i) {
    const CharacterBox& box = _layout->Characters()[i];
    if (!characters[i].IsPicture() || !box.IsShown) continue;
    if (const Shared<Sprite>& sprite = PictureOf(characters[i])) {
      const Vector2 size = box.Ink.Size * sprite->Size() / std::max(sprite->Size().x, sprite->Size().y);
      list.AddSprite({box.Ink.Center() - size / 2.0f, size}, tint, *sprite);
    }
  }
}

// A picture file of its own counts as a sheet with one sprite.
const Shared<Sprite>& TextPainter::PictureOf(const ShapedCharacter& character) {
  const auto [place, isNew] = _pictures.try_emplace(Format("{0}[{1}]", character.Sheet, character.Picture));
  auto& [key, sprite] = *place;
  if (!isNew) return sprite;
  if (auto sheet = The<Resources>().Load<SpriteSheet>(character.Sheet))
    sprite = sheet->Find(character.Picture);
  else
    sprite = The<Resources>().Load<Sprite>(character.Picture);
  if (!sprite) Log::Warning("A text names the picture {0}, which is not built in", key);
  return sprite;
}

}  // namespace Host
