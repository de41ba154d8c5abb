#pragma once
#include "host/text/Lettering.h"
#include "host/ui/Graphic.h"

namespace Host {

// A text in a rectangle on a canvas. In a layout it asks for the width of its longest line, and for the
// height that it needs at the width that it got.
class Label final : public Graphic, public Lettering {
 public:
  Label();
  static void Describe(Description<Label>& d);
  using Lettering::Text;

  LayoutSize Measure(Axis axis) override;
  void Draw(DrawList& list, Host::Color tint) override { DrawLetters(list, _color, tint); }

 private:
  std::optional<Rect> Area() const override { return Rectangle().LocalRect(); }
  void OnLetteringChanged() override { MarkLayoutChanged(); }
};

}  // namespace Host
