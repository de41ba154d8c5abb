#include "host/ui/LineLayout.h"

#include <algorithm>

namespace Host {

void LineLayout::Describe(Description<LineLayout>& d) {
  d.Bases<LayoutGroup>()
      .Field("spacing", &LineLayout::_spacing)
      .Field("childWidth", &LineLayout::_childWidth)
      .Field("childHeight", &LineLayout::_childHeight);
}

LayoutSize LineLayout::Wish(const RectTransform& item, Axis axis) const {
  auto rule = axis == Axis::Horizontal ? _childWidth : _childHeight;
  float own = std::max(0.0f, item.SizeDelta()[Index(axis)]);
  if (rule == ChildSize::Own) return {own, own, 0};

  auto asked = Layout::Measure(item.Owner(), axis);
  if (rule == ChildSize::Fill && asked.Flexible < 0) asked.Flexible = 1;
  if (asked.Preferred < 0 && asked.Flexible <= 0) asked.Min = std::max(asked.Min, own);
  float min = std::max(0.0f, asked.Min);
  return {min, std::max(min, asked.Preferred), std::max(0.0f, asked.Flexible)};
}

LayoutSize LineLayout::TotalWish(Axis axis) const {
  bool isAlong = axis == _direction;
  auto join = [&](float a, float b) { return isAlong ? a + b : std::max(a, b); };
  float gaps = isAlong && !Items().empty() ? _spacing * static_cast<float>(Items().size() - 1) : 0;
  LayoutSize total{gaps, gaps, 0};
  for (auto& item : Items()) {
    auto wish = Wish(*item, axis);
    total = {join(total.Min, wish.Min), join(total.Preferred, wish.Preferred), join(total.Flexible, wish.Flexible)};
  }
  return total;
}

LayoutSize LineLayout::MeasureItems(Axis axis) {
  auto total = TotalWish(axis);
  float padding = Padding().Total()[Index(axis)];
  return {total.Min + padding, total.Preferred + padding};
}

void LineLayout::Arrange(Axis axis) { axis == _direction ? ArrangeAlong(axis) : ArrangeAcross(axis); }

// Short of room, all shrink alike toward their minimum; spare room goes to the flexible ones.
void LineLayout::ArrangeAlong(Axis axis) {
  auto total = TotalWish(axis);
  float room = InnerSize(axis), range = total.Preferred - total.Min;
  float granted = range > 0 ? std::clamp((room - total.Min) / range, 0.0f, 1.0f) : 1;
  float perShare = total.Flexible > 0 ? std::max(0.0f, room - total.Preferred) / total.Flexible : 0;
  auto sizeFor = [&](LayoutSize wish) { return Lerp(wish.Min, wish.Preferred, granted) + wish.Flexible * perShare; };

  float start = StartOffset(axis, sizeFor(total));
  for (auto& item : Items()) {
    float size = sizeFor(Wish(*item, axis));
    PlaceItem(*item, axis, start, size);
    start += size + _spacing;
  }
}

void LineLayout::ArrangeAcross(Axis axis) {
  float room = InnerSize(axis);
  for (auto& item : Items()) {
    auto wish = Wish(*item, axis);
    float size = std::max(wish.Min, wish.Flexible > 0 ? room : std::min(room, wish.Preferred));
    PlaceItem(*item, axis, StartOffset(axis, size), size);
  }
}

}  // namespace Host
