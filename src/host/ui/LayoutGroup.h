#pragma once
#include <array>
#include <vector>

#include "host/ui/Layout.h"
#include "host/ui/RectComponent.h"

namespace Host {

// Base of what places the children of a rectangle. A group is asked, in this order: `MeasureItems` and
// `Arrange` for the horizontal axis, then both for the vertical one. Its setters use `ChangeLayout`.
class LayoutGroup : public RectComponent, public virtual ILayoutItem, public virtual ILayoutRule {
 public:
  static void Describe(Description<LayoutGroup>& d);

  const Insets& Padding() const { return _padding; }
  void SetPadding(Insets padding) { ChangeLayout(_padding, padding); }
  Vector2 ChildAlignment() const { return _alignment.Min; }  // (0, 1) is the top left

  LayoutSize Measure(Axis axis) final { return _measured[Index(axis)]; }

 protected:
  virtual LayoutSize MeasureItems(Axis axis) = 0;  // the room that the group needs, with its padding

  // The children that take part: active, with a rectangle, and not ignored by their hints.
  const std::vector<Ref<RectTransform>>& Items() const { return _items; }
  float InnerSize(Axis axis) const;  // without the padding

  // Places count from the left edge and from the top edge.
  float StartOffset(Axis axis, float blockSize) const;  // of a block, by padding and alignment
  static void PlaceItem(RectTransform& item, Axis axis, float start, float size);

 private:
  void OnChildrenChanged() override { MarkLayoutChanged(); }
  void Prepare(Axis axis) final;
  void GatherItems();

  Insets _padding;
  Anchors _alignment = Anchors::At({0, 1});
  std::vector<Ref<RectTransform>> _items;
  std::array<LayoutSize, 2> _measured;
};

}  // namespace Host
