#include "host/ui/LayoutGroup.h"

#include "host/ui/LayoutHints.h"

namespace Host {

void LayoutGroup::Describe(Description<LayoutGroup>& d) {
  d.Bases<RectComponent>().Field("padding", &LayoutGroup::_padding).Field("align", &LayoutGroup::_alignment);
}

void LayoutGroup::Prepare(Axis axis) {
  GatherItems();
  _measured[Index(axis)] = MeasureItems(axis);
}

void LayoutGroup::GatherItems() {
  _items.clear();
  for (auto& child : Owner().ChildList()) {
    auto rect = child->Get<RectTransform>();
    auto hints = child->Get<LayoutHints>();
    if (child->IsActive() && rect && !(hints && hints->IsEnabled() && hints->IsIgnored())) _items.push_back(rect);
  }
}

float LayoutGroup::InnerSize(Axis axis) const { return (Rectangle().Size() - _padding.Total())[Index(axis)]; }

float LayoutGroup::StartOffset(Axis axis, float blockSize) const {
  float spare = InnerSize(axis) - blockSize;
  if (axis == Axis::Horizontal) return _padding.Left + spare * ChildAlignment().x;
  return _padding.Top + spare * (1 - ChildAlignment().y);
}

void LayoutGroup::PlaceItem(RectTransform& item, Axis axis, float start, float size) {
  item.SetAnchors({0, 1}, {0, 1});
  item.SetSize(axis, size);
  auto position = item.AnchoredPosition();
  if (axis == Axis::Horizontal)
    position.x = start + size * item.Pivot().x;
  else
    position.y = -start - size * (1 - item.Pivot().y);
  item.SetAnchoredPosition(position);
}

}  // namespace Host
