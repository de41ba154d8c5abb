/*
 * Splits the inner rectangle evenly into cells and places the children by their index, one axis at
 * a time. Cell sizes follow from the configured rows and columns, while alignment and the start
 * corner go by the cells that the children really use.
 */
#include "legacy/framework/ui/components/FlexibleGridLayoutGroup.h"

#include <algorithm>

using namespace Host;

namespace Ombrel::UIServices::V1::Components {

void FlexibleGridLayoutGroup::Describe(Description<FlexibleGridLayoutGroup>& d) {
  using Self = FlexibleGridLayoutGroup;
  d.Bases<LayoutGroup>()
      .Field("m_StartCorner", &Self::_startCorner)
      .Field("m_StartAxis", &Self::_startAxis)
      .Field("m_Spacing", &Self::_spacing)
      .Field("m_NumRows", &Self::NumRows)
      .Field("m_NumColumns", &Self::NumColumns);
}

int FlexibleGridLayoutGroup::Cells(Axis axis) const {
  return std::max(1, axis == Axis::Horizontal ? NumColumns : NumRows);
}

int FlexibleGridLayoutGroup::CellsUsed(Axis axis) const {
  int count = static_cast<int>(Items().size()), perLine = Cells(_startAxis);
  // Rounds the number of lines up and caps it: 5 children at 2 per line need 3 lines, but with 2
  // rows 2 count as used.
  return std::min(Cells(axis), axis == _startAxis ? count : (count + perLine - 1) / perLine);
}

float FlexibleGridLayoutGroup::CellSize(Axis axis) const {
  auto cells = static_cast<float>(Cells(axis));
  // Cells have one gap fewer than their number, as there is none after the last.
  return (InnerSize(axis) - _spacing[Index(axis)] * (cells - 1)) / cells;
}

float FlexibleGridLayoutGroup::Extent(Axis axis, int cells) const {
  float gap = _spacing[Index(axis)];
  return (CellSize(axis) + gap) * static_cast<float>(cells) - gap;
}

bool FlexibleGridLayoutGroup::CountsBackwards(Axis axis) const {
  return _startCorner == Corner::LowerRight ||
         _startCorner == (axis == Axis::Horizontal ? Corner::UpperRight : Corner::LowerLeft);
}

LayoutSize FlexibleGridLayoutGroup::MeasureItems(Axis axis) {
  float total = Extent(axis, Cells(axis)) + Padding().Total()[Index(axis)];
  return {total, total};
}

void FlexibleGridLayoutGroup::Arrange(Axis axis) {
  int used = CellsUsed(axis), perLine = Cells(_startAxis);
  float start = StartOffset(axis, Extent(axis, used));
  float size = CellSize(axis), step = size + _spacing[Index(axis)];
  for (int i = 0; auto& item : Items()) {
    int cell = axis == _startAxis ? i % perLine : i / perLine;
    if (CountsBackwards(axis)) cell = used - 1 - cell;
    PlaceItem(*item, axis, start + step * static_cast<float>(cell), size);
    ++i;
  }
}

}  // namespace Ombrel::UIServices::V1::Components
