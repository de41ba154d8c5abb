#pragma once
#include <memory>
#include <optional>
#include <string>

#include "host/text/TextLayout.h"
#include "host/text/TextPainter.h"

namespace Host {

// What a label on a canvas and a label in the world have in common: a text with its style. The text may
// hold the tags of RichText.h. Everything that it answers is right in the same call, also while it is hidden.
class Lettering {
 public:
  static void Describe(Description<Lettering>& d);
  virtual ~Lettering() = default;

  const std::string& Text() const { return _text; }
  void SetText(std::string text) { Change(_text, std::move(text)); }
  bool ReadsTags() const { return _readsTags; }
  void SetReadsTags(bool readsTags) { Change(_readsTags, readsTags); }

  float FontSize() const { return _fontSize; }  // in local units; the largest, if it shrinks
  void SetFontSize(float size) { Change(_fontSize, size); }
  bool IsBold() const { return _isBold; }
  void SetBold(bool isBold) { Change(_isBold, isBold); }
  bool IsItalic() const { return _isItalic; }
  void SetItalic(bool isItalic) { Change(_isItalic, isItalic); }

  TextAlignment Alignment() const { return _alignment; }
  void SetAlignment(TextAlignment alignment) { Change(_alignment, alignment); }
  void SetVerticalAlignment(VerticalAlignment alignment) { Change(_verticalAlignment, alignment); }
  void SetWraps(bool wraps) { Change(_wraps, wraps); }
  void SetOverflow(TextOverflow overflow) { Change(_overflow, overflow); }

  // The boxes of its characters and lines in its object's space. Ask anew after a change.
  const TextLayout& Boxes() const { return *CurrentLayout(); }
  Vector2 PreferredSize(std::optional<float> width = {}) const;  // in lines of at most that width

 protected:
  explicit Lettering(float fontSize) : _fontSize(fontSize) {}

  virtual std::optional<Rect> Area() const = 0;  // without one it is aligned to its object's origin
  virtual void OnLetteringChanged() {}
  void DrawLetters(DrawList& list, Color color, Color tint = Color::White());

 private:
  template <class V>
  void Change(V& field, V value) {
    if (field == value) return;
    field = std::move(value);
    OnLetteringChanged();
  }
  const std::shared_ptr<const ShapedText>& CurrentShapes() const;
  const std::shared_ptr<const TextLayout>& CurrentLayout() const;
  Paragraphs CurrentParagraphs() const;

  std::string _text;
  Shared<Font> _font;
  float _fontSize;
  std::optional<float> _minFontSize;
  bool _isBold = false, _isItalic = false, _readsTags = true, _wraps = true;
  float _letterSpacing = 0, _lineSpacing = 1;
  TextAlignment _alignment = TextAlignment::Center;
  VerticalAlignment _verticalAlignment = VerticalAlignment::Middle;
  TextOverflow _overflow = TextOverflow::Spill;
  float _outlineWidth = 0;
  Color _outlineColor = Color::White();

  mutable std::shared_ptr<const ShapedText> _shapes;
  mutable std::shared_ptr<const TextLayout> _layout;
  TextPainter _painter;
};

}  // namespace Host
