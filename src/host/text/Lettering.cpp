#include "host/text/Lettering.h"

namespace Host {

void Lettering::Describe(Description<Lettering>& d) {
  d.Field("text", &Lettering::_text)
      .Field("readsTags", &Lettering::_readsTags)
      .Field("font", &Lettering::_font)
      .Field("fontSize", &Lettering::_fontSize)
      .Field("minFontSize", &Lettering::_minFontSize)
      .Field("bold", &Lettering::_isBold)
      .Field("italic", &Lettering::_isItalic)
      .Field("letterSpacing", &Lettering::_letterSpacing)
      .Field("lineSpacing", &Lettering::_lineSpacing)
      .Field("alignment", &Lettering::_alignment)
      .Field("verticalAlignment", &Lettering::_verticalAlignment)
      .Field("wraps", &Lettering::_wraps)
      .Field("overflow", &Lettering::_overflow)
      .Field("outlineWidth", &Lettering::_outlineWidth)
      .Field("outlineColor", &Lettering::_outlineColor)
      .Method("SetText", &Lettering::SetText);
}

Vector2 Lettering::PreferredSize(std::optional<float> width) const {
  return TextLayout::Measure(*CurrentShapes(), CurrentParagraphs(), width);
}

void Lettering::DrawLetters(DrawList& list, Color color, Color tint) {
  _painter.Draw(list, CurrentLayout(), {color, _outlineColor, tint, _outlineWidth});
}

const std::shared_ptr<const ShapedText>& Lettering::CurrentShapes() const {
  Wording wording{_text, _font, _isBold, _isItalic, _readsTags, _letterSpacing};
  if (!_shapes || _shapes->Source != wording) _shapes = std::make_shared<ShapedText>(std::move(wording));
  return _shapes;
}

const std::shared_ptr<const TextLayout>& Lettering::CurrentLayout() const {
  const auto& shapes = CurrentShapes();
  const std::optional<Rect> area = Area();
  Paragraphs paragraphs = CurrentParagraphs();
  if (!area) {
    paragraphs.Wraps = false;
    paragraphs.Overflow = TextOverflow::Spill;
  }
  if (!_layout || !_layout->IsOf(*shapes, paragraphs, area.value_or(Rect{})))
    _layout = std::make_shared<TextLayout>(shapes, paragraphs, area.value_or(Rect{}));
  return _layout;
}

Paragraphs Lettering::CurrentParagraphs() const {
  return {_fontSize, _minFontSize.value_or(_fontSize / 3), _lineSpacing, _alignment, _verticalAlignment, _overflow,
          _wraps};
}

}  // namespace Host
