/*
 * Derives the numbers of columns and rows from the item count, and both measuring and placing go
 * by them. When neither number is set, the height depends on the width, so the horizontal axis
 * must be settled first.
 */
#include "host/ui/GridLayout.h"

#include <algorithm>

namespace Host {

void GridLayout::Describe(Description<GridLayout>& d) {
  d.Bases<LayoutGroup>()
      .Field("cellSize", &GridLayout::_cellSize)
      .Field("spacing", &GridLayout::_spacing)
      .Field("columns", &GridLayout::_columns)
      .Field("rows", &GridLayout::_rows);
}

glm::ivec2 GridLayout::CellCounts() const {
  int count = static_cast<int>(Items().size());
  if (count == 0) return {0, 0};
  int perLine = FillsColumns() ? _rows : _columns;
  if (perLine <= 0) {
    constexpr float slack = 0.001f;
    float step = std::max(slack, _cellSize.x + _spacing.x);
    // One spacing is added because the last cell needs none after it: with cells of 260, spacing
    // 35 and room for 1240, 1275 / 295 gives 4. The slack keeps an exact fit from rounding down.
    perLine = static_cast<int>((InnerSize(Axis::Horizontal) + _spacing.x + slack) / step);
  }
  // Even a room too narrow for one cell gets one per line.
  perLine = std::clamp(perLine, 1, count);
  int lines = (count + perLine - 1) / perLine;
  return FillsColumns() ? glm::ivec2(lines, perLine) : glm::ivec2(perLine, lines);
}

float GridLayout::Extent(Axis axis, int cells) const {
  return cells == 0 ? 0 : ((_cellSize + _spacing) * static_cast<float>(cells) - _spacing)[Index(axis)];
}

LayoutSize GridLayout::MeasureItems(Axis axis) {
  float padding = Padding().Total()[Index(axis)];
  // The least is a single column, the preferred width all items in one line.
  if (axis == Axis::Horizontal && _columns <= 0 && _rows <= 0)
    return {padding + _cellSize.x, padding + Extent(axis, static_cast<int>(Items().size()))};
  float size = padding + Extent(axis, CellCounts()[Index(axis)]);
  return {size, size};
}

void GridLayout::Arrange(Axis axis) {
  auto counts = CellCounts();
  int at = Index(axis);
  float start = StartOffset(axis, Extent(axis, counts[at]));
  for (int i = 0; auto& item : Items()) {
    auto cell = FillsColumns() ? glm::ivec2(i / counts.y, i % counts.y) : glm::ivec2(i % counts.x, i / counts.x);
    PlaceItem(*item, axis, start + (_cellSize + _spacing)[at] * static_cast<float>(cell[at]), _cellSize[at]);
    ++i;
  }
}

}  // namespace Host
