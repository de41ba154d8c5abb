#pragma once
#include "host/ui/LayoutGroup.h"

namespace Host {

// Puts its children into cells of one size, line by line. With neither a number of columns nor one of
// rows, a line holds as many as fit; with a number of rows, it fills column by column.
class GridLayout final : public LayoutGroup {
 public:
  static void Describe(Description<GridLayout>& d);

  Vector2 CellSize() const { return _cellSize; }
  void SetCellSize(Vector2 size) { ChangeLayout(_cellSize, size); }

 private:
  LayoutSize MeasureItems(Axis axis) override;
  void Arrange(Axis axis) override;
  bool FillsColumns() const { return _rows > 0 && _columns <= 0; }
  glm::ivec2 CellCounts() const;
  float Extent(Axis axis, int cells) const;

  Vector2 _cellSize{100}, _spacing{0};
  int _columns = 0, _rows = 0;
};

}  // namespace Host
