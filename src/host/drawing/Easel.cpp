/*
 * Paints a draw list into a bitmap, touching only the areas that the planner finds changed since
 * the list before. The planner turns the list into strokes, each stroke gets a brush, and the
 * areas are cut into bands of a few rows. For each band the brushes are searched from the top for
 * one that hides all below it, and painting starts there. Bands share the picture and the brushes,
 * so several threads can work on them.
 */
#include "host/drawing/Easel.h"

#include <algorithm>

#include "host/drawing/BoxBrush.h"
#include "host/drawing/Helpers.h"
#include "host/drawing/SmoothBrush.h"

namespace Host {

using Brushes = std::vector<std::unique_ptr<Brush>>;

constexpr int RowsOfBand = 32;                // so few that they stay in the processor's cache
constexpr int SlowPixelsWorthHelp = 250'000;  // stretched or turned

// Keeps the order of the strokes, the later on top, on which CountSeen and PaintSeen rely.
static Brushes BrushesFor(const std::vector<Stroke>& strokes) {
  Brushes brushes;
  for (auto& stroke : strokes) {
    if (stroke.Kind == Stroke::Way::Triangles)
      brushes.push_back(std::make_unique<SmoothBrush>(stroke));
    else
      brushes.push_back(std::make_unique<BoxBrush>(stroke));
  }
  return brushes;
}

// An area with rows 10 to 80 gives bands 10 to 42, 42 to 74 and 74 to 80, the last cut off at the
// area's end.
static Planner::Areas BandsOf(const Planner::Areas& areas) {
  Planner::Areas bands;
  for (auto& area : areas)
    for (int y = area.Min.y; y < area.Max.y; y += RowsOfBand)
      bands.push_back(area.Within({{area.Min.x, y}, {area.Max.x, y + RowsOfBand}}));
  return bands;
}

static bool IsWorthHelp(const std::vector<Stroke>& strokes, const Planner::Areas& areas) {
  double pixels = 0;
  for (auto& stroke : strokes) {
    if (stroke.Kind == Stroke::Way::Plain || stroke.Kind == Stroke::Way::Copy) continue;
    for (auto& area : areas)
      if (auto part = stroke.Area.Within(area); !part.IsEmpty()) pixels += part.Size().x * part.Size().y;
  }
  return pixels > SlowPixelsWorthHelp;
}

// How many brushes' work shows there, counted from above; one more than there are if the empty ground does.
static std::size_t CountSeen(const PixelArea& area, const Brushes& brushes) {
  // A brush that covers only a part of the area cannot hide what lies below the rest.
  auto hides = [&](auto& brush) { return area.Within(brush->Area()) == area && brush->Hides(area); };
  auto hiding = std::find_if(brushes.rbegin(), brushes.rend(), hides);
  // With three brushes, 2 if the middle one is the first from above to hide the area, and 4 if
  // none does.
  return hiding - brushes.rbegin() + 1;
}

static void PaintSeen(Bitmap& picture, const PixelArea& area, const Brushes& brushes, std::size_t seen) {
  // The picture still holds what was shown before, so bare ground must be cleared before anything
  // is blended onto it.
  if (seen > brushes.size())
    for (int y = area.Min.y; y < area.Max.y; ++y) std::fill_n(picture.Row(y) + area.Min.x, area.Size().x, 0);
  for (auto brush = brushes.end() - std::min(seen, brushes.size()); brush != brushes.end(); ++brush)
    if (auto part = (*brush)->Area().Within(area); !part.IsEmpty()) (*brush)->Paint(picture, part);
}

// In halves if not the same is hidden in both, as below a curtain.
static void PaintBand(Bitmap& picture, const PixelArea& band, const Brushes& brushes) {
  PixelArea left = band, right = band;
  left.Max.x = right.Min.x = (band.Min.x + band.Max.x) / 2;
  auto seenLeft = CountSeen(left, brushes), seenRight = CountSeen(right, brushes);
  if (seenLeft == seenRight) return PaintSeen(picture, band, brushes, seenLeft);
  PaintSeen(picture, left, brushes, seenLeft);
  PaintSeen(picture, right, brushes, seenRight);
}

Planner::Areas Easel::Show(const DrawList& list) {
  if (list.Size() != _picture.Size) _picture = Bitmap(list.Size());
  auto changes = _planner.Changes(list);
  if (changes.empty()) return changes;

  auto strokes = _planner.Plan(list, changes);
  auto brushes = BrushesFor(strokes);
  auto bands = BandsOf(changes);
  if (IsWorthHelp(strokes, changes))
    The<Helpers>().Share(bands.size(), [&](std::size_t i) { PaintBand(_picture, bands[i], brushes); });
  else
    for (auto& band : bands) PaintBand(_picture, band, brushes);
  return changes;
}

}  // namespace Host
