#include "host/text/TextLayout.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numeric>

namespace Host {
namespace {

constexpr float LineHeight = Font::Ascent + Font::Descent;
constexpr float Endless = std::numeric_limits<float>::infinity();
constexpr float Slack = 0.001f;  // a text that was measured fits the room that it asked for
constexpr float Tiniest = 1e-6f;

float HeightOf(int lines, const Paragraphs& paragraphs) {
  return LineHeight * (1 + (lines - 1) * paragraphs.LineSpacing);
}

Rect Around(const Rect& a, const Rect& b) {
  const Vector2 min = glm::min(a.Min, b.Min);
  return {min, glm::max(a.Max(), b.Max()) - min};
}

Rect InkOf(const ShapedCharacter& character) {
  if (character.IsPicture()) return {{0, -Font::Descent}, Vector2(LineHeight)};
  std::optional<Rect> ink;
  for (const Glyph& glyph : character.Glyphs) {
    const Rect own{glyph.Offset + glyph.Ink.Min, glyph.Ink.Size};
    ink = ink ? Around(*ink, own) : own;
  }
  return ink.value_or(Rect{});
}

float ShareBefore(TextAlignment alignment) {
  return alignment == TextAlignment::Center ? 0.5f : alignment == TextAlignment::Right ? 1 : 0;
}

float ShareAbove(VerticalAlignment alignment) {
  return alignment == VerticalAlignment::Middle ? 0.5f : alignment == VerticalAlignment::Bottom ? 1 : 0;
}

}  // namespace

// A line before it has a place. Its width is in parts of the font size.
struct TextLayout::Row {
  int First = 0, End = 0;
  int InkEnd = 0;  // before the blanks that end it, or before what an ellipsis cuts off
  float Width = 0;
  bool IsWrapped = false, SplitsWord = false, HasEllipsis = false, IsHidden = false;
};

TextLayout::TextLayout(std::shared_ptr<const ShapedText> text, const Paragraphs& paragraphs, const Rect& area)
    : _text(std::move(text)), _paragraphs(paragraphs), _area(area), _fontSize(std::max(paragraphs.FontSize, Tiniest)) {
  if (paragraphs.Overflow == TextOverflow::Shrink) _fontSize = LargestFittingSize();
  std::vector<Row> rows = RowsAt(_fontSize);
  const int count = rows.size();
  const bool isCut = paragraphs.Overflow != TextOverflow::Spill;
  const int shown = isCut ? std::clamp(RowsThatFit(_fontSize), 1, count) : count;

  const float spare = area.Size.y - HeightOf(shown, paragraphs) * _fontSize;
  const float top = area.Max().y - spare * ShareAbove(paragraphs.VerticalAlignment);
  for (int i = 0; i < count; ++i) {
    Row& row = rows[i];
    row.IsHidden = i >= shown || _ellipsisAt;
    const bool isTooWide = row.Width > area.Size.x / _fontSize + Slack;
    if (isCut && !row.IsHidden && (isTooWide || (i == shown - 1 && shown < count))) Shorten(row);
    Place(row, top - i * LineHeight * paragraphs.LineSpacing * _fontSize);
    if (!row.IsHidden) _bounds = i == 0 ? _lines.back().Box : Around(_bounds, _lines.back().Box);
  }
}

Vector2 TextLayout::Measure(const ShapedText& text, const Paragraphs& paragraphs, std::optional<float> width) {
  const float fontSize = std::max(paragraphs.FontSize, Tiniest);
  const std::vector<Row> rows = BreakIntoRows(text, paragraphs.Wraps && width ? *width / fontSize : Endless);
  return Vector2(std::ranges::max(rows, {}, &Row::Width).Width, HeightOf(rows.size(), paragraphs)) * fontSize;
}

Rect TextLayout::CaretAt(int index) const {
  index = std::max(index, 0);
  if (index < std::ssize(_characters)) return {_characters[index].Box.Min, {0, _characters[index].Box.Size.y}};
  const LineBox& line = _lines.back();
  const float x = line.Last < line.First ? line.Box.Min.x : _characters.back().Box.Max().x;
  return {{x, line.Box.Min.y}, {0, line.Box.Size.y}};
}

int TextLayout::CaretNearest(Vector2 point) const {
  const auto line = std::ranges::min_element(
      _lines, {}, [&](const LineBox& each) { return std::abs(each.Box.Center().y - point.y); });
  const int last = line + 1 == _lines.end() ? line->Last + 1 : line->Last;
  int index = line->First;
  while (index < last && _characters[index].Box.Center().x < point.x) ++index;
  return index;
}

bool TextLayout::IsOf(const ShapedText& text, const Paragraphs& paragraphs, const Rect& area) const {
  return _text.get() == &text && _paragraphs == paragraphs && _area == area;
}

// Lines end after blanks and hyphens; only a word that is wider than a whole line is split.
std::vector<TextLayout::Row> TextLayout::BreakIntoRows(const ShapedText& text, float width) {
  std::vector<Row> rows;
  Row row;
  std::optional<Row> untilLastWord;
  float pen = 0;
  auto finish = [&](Row finished) {
    rows.push_back(finished);
    row = {finished.End, finished.End, finished.End};
    untilLastWord.reset();
    pen = 0;
  };
  while (row.End < std::ssize(text.Characters)) {
    const ShapedCharacter& character = text.Characters[row.End];
    pen += character.Advance;
    if (!character.IsBlank() && character.Advance > 0 && pen > width + Slack && row.InkEnd > row.First) {
      Row full = untilLastWord.value_or(row);
      full.IsWrapped = true;
      full.SplitsWord = !untilLastWord;
      finish(full);
      continue;
    }
    ++row.End;
    if (!character.IsBlank()) {
      row.InkEnd = row.End;
      row.Width = pen;
    }
    if (character.EndsLine())
      finish(row);
    else if ((character.IsBlank() || character.Code == '-') && row.InkEnd > row.First)
      untilLastWord = row;
  }
  rows.push_back(row);
  return rows;
}

std::vector<TextLayout::Row> TextLayout::RowsAt(float fontSize) const {
  return BreakIntoRows(*_text, _paragraphs.Wraps ? _area.Size.x / fontSize : Endless);
}

int TextLayout::RowsThatFit(float fontSize) const {
  const float further = (_area.Size.y / fontSize - LineHeight + Slack) / (LineHeight * _paragraphs.LineSpacing);
  return further >= 0 ? 1 + int(std::min<float>(further, _text->Characters.size())) : 0;
}

bool TextLayout::FitsAt(float fontSize) const {
  const std::vector<Row> rows = RowsAt(fontSize);
  return std::ssize(rows) <= RowsThatFit(fontSize) && std::ranges::none_of(rows, [&](const Row& row) {
           return row.SplitsWord || row.Width > _area.Size.x / fontSize + Slack;
         });
}

float TextLayout::LargestFittingSize() const {
  if (FitsAt(_fontSize)) return _fontSize;
  float fitting = std::clamp(_paragraphs.MinFontSize, Tiniest, _fontSize), tooBig = _fontSize;
  for (int i = 0; i < 8; ++i) {
    const float middle = (fitting + tooBig) / 2;
    (FitsAt(middle) ? fitting : tooBig) = middle;
  }
  return fitting;
}

void TextLayout::Shorten(Row& row) const {
  row.HasEllipsis = true;
  row.Width += _text->Ellipsis.Advance;
  while (row.InkEnd > row.First) {
    const ShapedCharacter& last = _text->Characters[row.InkEnd - 1];
    if (row.Width <= _area.Size.x / _fontSize + Slack && !last.IsBlank()) break;
    row.Width -= last.Advance;
    --row.InkEnd;
  }
}

// Its characters as they stand: those of an Arabic name run from the right, the digits among them from the left.
std::vector<int> TextLayout::FromLeft(const Row& row) const {
  std::vector<int> order(row.End - row.First);
  std::iota(order.begin(), order.end(), row.First);
  const auto levelOf = [&](int i) { return _text->Characters[i].Level; };
  const auto end = order.begin() + (row.InkEnd - row.First);
  const int highest = order.empty() ? 0 : levelOf(*std::ranges::max_element(order, {}, levelOf));
  for (int level = highest; level > 0; --level) {
    const auto isWithin = [&](int i) { return levelOf(i) >= level; };
    for (auto first = std::find_if(order.begin(), end, isWithin); first != end;) {
      const auto last = std::find_if_not(first, end, isWithin);
      std::reverse(first, last);
      first = std::find_if(last, end, isWithin);
    }
  }
  return order;
}

void TextLayout::Place(const Row& row, float top) {
  const auto& characters = _text->Characters;
  const float spare = _area.Size.x - row.Width * _fontSize;
  const bool isWidened = !row.HasEllipsis && (_paragraphs.Alignment == TextAlignment::Flush ||
                                              (_paragraphs.Alignment == TextAlignment::Justified && row.IsWrapped));
  const int gaps = std::count_if(characters.begin() + row.First, characters.begin() + row.InkEnd,
                                 [](const ShapedCharacter& each) { return each.IsBlank(); });
  const float perGap = isWidened && gaps > 0 && spare > 0 ? spare / gaps : 0;

  const Rect box{{_area.Min.x + spare * ShareBefore(_paragraphs.Alignment), top - LineHeight * _fontSize},
                 {row.Width * _fontSize + perGap * gaps, LineHeight * _fontSize}};
  Vector2 pen{box.Min.x, top - Font::Ascent * _fontSize};
  const std::vector<int> order = FromLeft(row);
  const bool readsLeft = !order.empty() && order.front() != row.First;
  const float ellipsis = row.HasEllipsis ? _text->Ellipsis.Advance * _fontSize : 0;
  if (readsLeft) pen.x += ellipsis;
  _characters.resize(row.End);
  for (int i : order) {
    const ShapedCharacter& character = characters[i];
    const bool isInside = i < row.InkEnd;
    const float advance = character.Advance * _fontSize + (isInside && character.IsBlank() ? perGap : 0);
    const Rect ink = InkOf(character);
    _characters[i] = {.Code = character.Code,
                      .Line = int(_lines.size()),
                      .Box = {{pen.x, box.Min.y}, {advance, box.Size.y}},
                      .Ink = {pen + ink.Min * _fontSize, ink.Size * _fontSize},
                      .IsShown = !row.IsHidden && (isInside || !row.HasEllipsis)};
    pen.x += advance;
  }
  if (row.HasEllipsis) _ellipsisAt = Vector2(readsLeft ? box.Min.x : box.Max().x - ellipsis, pen.y);
  _lines.push_back({row.First, row.End - 1, box, pen.y});
}

}  // namespace Host
