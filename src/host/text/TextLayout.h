#pragma once
#include <memory>
#include <optional>
#include <vector>

#include "host/text/ShapedText.h"

namespace Host {

// Justified widens the blanks of lines that wrap; flush does so on a paragraph's last line too.
enum class TextAlignment { Left, Center, Right, Justified, Flush };
enum class VerticalAlignment { Top, Middle, Bottom };
// What becomes of a text that is too big for its area. Shrinking ends in an ellipsis at the smallest size.
enum class TextOverflow { Spill, Shrink, Ellipsis };

// How a text is put into lines.
struct Paragraphs {
  float FontSize = 36, MinFontSize = 12;
  float LineSpacing = 1;
  TextAlignment Alignment = TextAlignment::Center;
  Host::VerticalAlignment VerticalAlignment = Host::VerticalAlignment::Middle;
  TextOverflow Overflow = TextOverflow::Spill;
  bool Wraps = true;

  bool operator==(const Paragraphs&) const = default;
};

struct CharacterBox {
  char32_t Code = 0;
  int Line = 0;
  Rect Box;             // its share of the line, as high as that
  Rect Ink;             // what is drawn of it; without a size for a blank
  bool IsShown = true;  // not cut off by an ellipsis
};

struct LineBox {
  int First = 0, Last = -1;  // its characters, with the blanks and the break that end it; an empty one has none
  Rect Box;                  // without those blanks
  float Baseline = 0;
};

// Where everything of a text stands in an area, in the area's units. Characters are counted without
// tags, one for each code point. There is always at least one line.
class TextLayout {
 public:
  TextLayout(std::shared_ptr<const ShapedText> text, const Paragraphs& paragraphs, const Rect& area);

  // The room that a text wants at its full font size: with lines of at most `width` if it wraps.
  static Vector2 Measure(const ShapedText& text, const Paragraphs& paragraphs, std::optional<float> width = {});

  const std::vector<CharacterBox>& Characters() const { return _characters; }
  const std::vector<LineBox>& Lines() const { return _lines; }
  const Rect& Bounds() const { return _bounds; }  // of the lines that are shown
  float FontSize() const { return _fontSize; }    // after shrinking

  Rect CaretAt(int index) const;          // without a width, before that character or after the last one
  int CaretNearest(Vector2 point) const;  // such an index

  const ShapedText& Text() const { return *_text; }
  const std::optional<Vector2>& EllipsisAt() const { return _ellipsisAt; }  // on its baseline
  bool IsOf(const ShapedText& text, const Paragraphs& paragraphs, const Rect& area) const;

 private:
  struct Row;
  static std::vector<Row> BreakIntoRows(const ShapedText& text, float width);
  std::vector<Row> RowsAt(float fontSize) const;
  bool FitsAt(float fontSize) const;
  float LargestFittingSize() const;
  int RowsThatFit(float fontSize) const;
  void Shorten(Row& row) const;
  std::vector<int> FromLeft(const Row& row) const;
  void Place(const Row& row, float top);

  std::shared_ptr<const ShapedText> _text;
  Paragraphs _paragraphs;
  Rect _area, _bounds;
  float _fontSize;
  std::vector<CharacterBox> _characters;
  std::vector<LineBox> _lines;
  std::optional<Vector2> _ellipsisAt;
};

}  // namespace Host
