#pragma once
#include "host/ui/LayoutGroup.h"

namespace Ombrel::UIServices::V1::Components {

// A grid of so many rows and columns, whose cells stretch until it fills its rectangle. Children beyond its cells go
// on outside.
class FlexibleGridLayoutGroup final : public Host::LayoutGroup {
 public:
  enum class Corner { UpperLeft, UpperRight, LowerLeft, LowerRight };
  using Axis = Host::Axis;
  static void Describe(Host::Description<FlexibleGridLayoutGroup>& d);

  Corner StartCorner() const { return _startCorner; }  // of the first child
  void SetStartCorner(Corner corner) { ChangeLayout(_startCorner, corner); }
  Axis StartAxis() const { return _startAxis; }  // along which the next ones follow
  void SetStartAxis(Axis axis) { ChangeLayout(_startAxis, axis); }
  Host::Vector2 Spacing() const { return _spacing; }
  void SetSpacing(Host::Vector2 spacing) { ChangeLayout(_spacing, spacing); }

  int NumRows = 2, NumColumns = 2;  // they count from the next layout on; less than 1 is 1

 private:
  Host::LayoutSize MeasureItems(Axis axis) override;
  void Arrange(Axis axis) override;

  int Cells(Axis axis) const;
  int CellsUsed(Axis axis) const;
  float CellSize(Axis axis) const;
  float Extent(Axis axis, int cells) const;
  bool CountsBackwards(Axis axis) const;

  Corner _startCorner = Corner::UpperLeft;
  Axis _startAxis = Axis::Horizontal;
  Host::Vector2 _spacing{0};
};

}  // namespace Ombrel::UIServices::V1::Components
