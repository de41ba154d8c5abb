#pragma once
#include "host/ui/LayoutGroup.h"

namespace Host {

// How a row or a column sizes its children along one axis.
enum class ChildSize {
  Preferred,  // what each asks for; one that asks for nothing keeps its size
  Own,        // each keeps its size
  Fill,       // along the line they share what is left over; across it each takes all
};

// Puts its children one after the other.
class LineLayout : public LayoutGroup {
 public:
  static void Describe(Description<LineLayout>& d);

 protected:
  explicit LineLayout(Axis direction) : _direction(direction) {}

 private:
  LayoutSize MeasureItems(Axis axis) override;
  void Arrange(Axis axis) override;
  void ArrangeAlong(Axis axis);
  void ArrangeAcross(Axis axis);
  LayoutSize Wish(const RectTransform& item, Axis axis) const;  // no number of it is negative
  LayoutSize TotalWish(Axis axis) const;                        // with the gaps, without the padding

  const Axis _direction;
  float _spacing = 0;
  ChildSize _childWidth = ChildSize::Preferred, _childHeight = ChildSize::Preferred;
};

// From left to right.
class RowLayout final : public LineLayout {
 public:
  static void Describe(Description<RowLayout>& d) { d.Bases<LineLayout>(); }
  RowLayout() : LineLayout(Axis::Horizontal) {}
};

// From top to bottom.
class ColumnLayout final : public LineLayout {
 public:
  static void Describe(Description<ColumnLayout>& d) { d.Bases<LineLayout>(); }
  ColumnLayout() : LineLayout(Axis::Vertical) {}
};

}  // namespace Host
