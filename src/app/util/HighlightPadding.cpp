// How highlights are joined and padded.

#include <algorithm>

#include "app/util/HighlightExtensions.h"

namespace Ombrel::TextMeshExtensions::HighlightExtensions {

using namespace Host;

namespace {

struct Padding {
  Vector2 Size;
  bool FillsXGaps, FillsYGaps;
};

// The anchored position counts as the upper left corner, and y points up. The edges of two
// highlights can be compared only if both have the pivot (0, 1), the same parent and the same
// anchors.
float Left(const Highlight& highlight) { return highlight.RectTransform->AnchoredPosition().x; }
float Top(const Highlight& highlight) { return highlight.RectTransform->AnchoredPosition().y; }
float Right(const Highlight& highlight) { return Left(highlight) + highlight.RectTransform->Width(); }
float Bottom(const Highlight& highlight) { return Top(highlight) - highlight.RectTransform->Height(); }

// Growth to the left or the top also moves the corner; growth to the right or the bottom changes
// the size alone.
void Grow(const Highlight& highlight, Insets by) {
  auto& rectangle = *highlight.RectTransform;
  rectangle.SetSizeDelta(rectangle.SizeDelta() + by.Total());
  rectangle.SetAnchoredPosition(rectangle.AnchoredPosition() + Vector2(-by.Left, by.Top));
}

void GrowLine(const Highlights& highlights, int lineIndex, Insets by) {
  for (auto& highlight : highlights)
    if (highlight.LineIndex == lineIndex) Grow(highlight, by);
}

// How far the first and the second of two neighbours grow toward each other.
std::pair<float, float> ShareGap(float gap, float padding, float shareOfFirst) {
  // The caller has added the overlap to the gap, so zero or less means that the two already
  // overlap enough. For a gap of 21, a padding of 5 and a share of 0.3, the first gets min(5, 6.3)
  // = 5 and the second 16.
  if (gap <= 0) return {0, 0};
  float first = std::min(padding, shareOfFirst * gap);
  return {first, std::max(gap - first, 0.f)};
}

// Needs the highlights sorted by line and from left to right, since only neighbours in the list
// are compared.
void FillGaps(const Highlights& highlights, const Padding& padding, Vector2 overlap, Vector2 shareOfFirst) {
  std::size_t firstOfLine = 0;  // the first whose lower edge has not grown yet
  for (std::size_t i = 1; i < highlights.size(); ++i) {
    auto &current = highlights[i - 1], &next = highlights[i];
    if (next.LineIndex == current.LineIndex && padding.FillsXGaps) {
      auto [right, left] = ShareGap(overlap.x + Left(next) - Right(current), padding.Size.x, shareOfFirst.x);
      Grow(current, {.Right = right});
      Grow(next, {.Left = left});
    } else if (next.LineIndex == current.LineIndex + 1 && padding.FillsYGaps) {
      auto [down, up] = ShareGap(overlap.y + Bottom(current) - Top(next), padding.Size.y, shareOfFirst.y);
      for (; firstOfLine < i; ++firstOfLine) Grow(highlights[firstOfLine], {.Bottom = down});
      // The whole line rises by one amount, measured at its first rectangle, so level tops stay
      // level.
      GrowLine(highlights, next.LineIndex, {.Top = up});
    }
  }
}

void AddPadding(const Highlights& highlights, const Padding& padding) {
  auto hasLine = [&](int lineIndex) {
    return std::any_of(highlights.begin(), highlights.end(), [=](auto& each) { return each.LineIndex == lineIndex; });
  };
  for (std::size_t i = 0; i < highlights.size(); ++i) {
    int line = highlights[i].LineIndex;
    Insets by{padding.Size.x / 2, padding.Size.y / 2, padding.Size.x / 2, padding.Size.y / 2};
    // Inner sides get nothing here, because FillGaps has already dealt with them.
    if (padding.FillsXGaps) {
      by.Left = i == 0 || highlights[i - 1].LineIndex < line ? padding.Size.x : 0;
      by.Right = i + 1 == highlights.size() || highlights[i + 1].LineIndex > line ? padding.Size.x : 0;
    }
    if (padding.FillsYGaps) {
      by.Top = hasLine(line - 1) ? 0 : padding.Size.y;
      by.Bottom = hasLine(line + 1) ? 0 : padding.Size.y;
    }
    Grow(highlights[i], by);
  }
}

}  // namespace

// Gaps are filled first, while they can still be measured between the original edges; padding
// first would shrink them. A second call on the same highlights pads them again.
Highlights& SetPadding(Highlights& highlights, float paddingX, float paddingY, bool fillXGaps, bool fillYGaps,
                       float overlapX, float overlapY, float percentOfGapFilledByFirstHighlightX,
                       float percentOfGapFilledByFirstHighlightY) {
  Padding padding{{paddingX, paddingY}, fillXGaps, fillYGaps};
  FillGaps(highlights, padding, {overlapX, overlapY},
           {percentOfGapFilledByFirstHighlightX, percentOfGapFilledByFirstHighlightY});
  AddPadding(highlights, padding);
  return highlights;
}

}  // namespace Ombrel::TextMeshExtensions::HighlightExtensions
