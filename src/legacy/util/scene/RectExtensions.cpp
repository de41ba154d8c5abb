/*
 * Turns presets into grid points or anchor pairs, and measures rectangles in world units. The
 * setters that keep the position work out the shift from the old pivot or anchors, write the new
 * ones, and then correct the anchored position by that shift. So the old values have to be read
 * before anything is set.
 */
#include "legacy/util/scene/RectExtensions.h"

#include <optional>

#include "host/core/Log.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Utilities::RectExtensions {

// Both kinds of preset begin with the nine points of a grid, row by row from the top left.
static std::optional<Vector2> GridPoint(int preset) {
  if (preset < 0 || preset > 8) return std::nullopt;
  // Preset 5 gives column 2 and height 2 - 1 = 1, halved to (1, 0.5): the middle of the right
  // edge. Rows count down, while y counts up.
  return Vector2(preset % 3, 2 - preset / 3) * 0.5f;
}

static std::optional<Anchors> AnchorsOf(AnchorPresets preset) {
  if (auto point = GridPoint(static_cast<int>(preset))) return Anchors::At(*point);
  // clang-format off
  switch (preset) {
    case AnchorPresets::VertStretchLeft:   return Anchors{{0, 0},    {0, 1}};
    case AnchorPresets::VertStretchRight:  return Anchors{{1, 0},    {1, 1}};
    case AnchorPresets::VertStretchCenter: return Anchors{{0.5f, 0}, {0.5f, 1}};
    case AnchorPresets::HorStretchTop:     return Anchors{{0, 1},    {1, 1}};
    case AnchorPresets::HorStretchMiddle:  return Anchors{{0, 0.5f}, {1, 0.5f}};
    case AnchorPresets::HorStretchBottom:  return Anchors{{0, 0},    {1, 0}};
    case AnchorPresets::StretchAll:        return Anchors::Stretched();
    // BottomStretch has the value 9, just past the grid, and ends here.
    default:                               return std::nullopt;
  }
  // clang-format on
}

static Vector2 WorldSize(const RectTransform& rect) { return rect.Size() * Vector2(rect.Owner().Scale()); }

Rect GetWorldRect(const RectTransform& rect) { return {Vector2(rect.WorldCorners()[0]), WorldSize(rect)}; }

Rect RectToScreenSpace(const RectTransform& rect) {
  Vector2 size = WorldSize(rect);
  return {Vector2(rect.Owner().Position()) - size * rect.Pivot(), size};
}

void SetAnchor(RectTransform& rect, AnchorPresets align, int offsetX, int offsetY) {
  // The offset is applied even when the preset has no anchors to give.
  rect.SetAnchoredPosition(Vector2(offsetX, offsetY));
  if (auto anchors = AnchorsOf(align)) rect.SetAnchors(anchors->Min, anchors->Max);
}

void SetPivot(RectTransform& rect, PivotPresets preset) {
  if (auto point = GridPoint(static_cast<int>(preset))) rect.SetPivot(*point);
}

void SetPivotWithKeepingPosition(RectTransform& rect, Vector2 pivot) {
  // SizeDelta serves stretched anchors too, since their reference point moves along with the
  // pivot. For a delta of (100, 50), going from pivot (0.5, 0.5) to (0, 1) shifts by (-50, 25).
  Vector2 shift = (pivot - rect.Pivot()) * rect.SizeDelta();
  rect.SetPivot(pivot);
  rect.SetAnchoredPosition(rect.AnchoredPosition() + shift);
}

void SetAnchorWithKeepingPosition(RectTransform& rect, Vector2 anchor) {
  SetAnchorWithKeepingPosition(rect, anchor, anchor);
}

void SetAnchorWithKeepingPosition(RectTransform& rect, Vector2 min, Vector2 max) {
  auto parent = rect.Parent();
  if (!parent) return Log::Error("Parent cannot find.");

  Vector2 minShift = (min - rect.AnchorMin()) * parent->Size();
  Vector2 maxShift = (max - rect.AnchorMax()) * parent->Size();
  rect.SetAnchors(min, max);
  // What the anchors' span gains, the delta must lose. In a parent 400 wide, moving x anchors from
  // 1 and 1 to 0 and 0.5 gives shifts of -400 and -200, so a delta of 100 becomes -100.
  rect.SetSizeDelta(rect.SizeDelta() + minShift - maxShift);
  rect.SetAnchoredPosition(rect.AnchoredPosition() - maxShift * rect.Pivot() - minShift * (1.0f - rect.Pivot()));
}

}  // namespace Ombrel::Keldra::Reading::Utilities::RectExtensions
