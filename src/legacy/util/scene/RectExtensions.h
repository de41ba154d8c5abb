#pragma once
#include "host/ui/RectTransform.h"

namespace Ombrel {
namespace Keldra::Reading::Utilities {

// clang-format off
enum class AnchorPresets {
  TopLeft, TopCenter, TopRight,
  MiddleLeft, MiddleCenter, MiddleRight,
  BottomLeft, BottonCenter, BottomRight,
  BottomStretch,  // leaves the anchors as they are
  VertStretchLeft, VertStretchRight, VertStretchCenter,
  HorStretchTop, HorStretchMiddle, HorStretchBottom,
  StretchAll,
};

enum class PivotPresets {
  TopLeft, TopCenter, TopRight,
  MiddleLeft, MiddleCenter, MiddleRight,
  BottomLeft, BottomCenter, BottomRight,
};
// clang-format on

// Measures, anchors and pivots of interface rectangles.
namespace RectExtensions {

Host::Rect GetWorldRect(const Host::RectTransform& rect);       // from its lower left corner
Host::Rect RectToScreenSpace(const Host::RectTransform& rect);  // as if it were not turned

void SetAnchor(Host::RectTransform& rect, AnchorPresets align, int offsetX = 0, int offsetY = 0);
void SetPivot(Host::RectTransform& rect, PivotPresets preset);

// These neither move nor resize it. Anchors need a parent with a rectangle.
void SetPivotWithKeepingPosition(Host::RectTransform& rect, Host::Vector2 pivot);
void SetAnchorWithKeepingPosition(Host::RectTransform& rect, Host::Vector2 anchor);
void SetAnchorWithKeepingPosition(Host::RectTransform& rect, Host::Vector2 min, Host::Vector2 max);

}  // namespace RectExtensions
}  // namespace Keldra::Reading::Utilities

namespace RectExtensions = Keldra::Reading::Utilities::RectExtensions;

}  // namespace Ombrel
