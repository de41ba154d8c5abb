/*
 * Fills an upright box in one of three ways: with plain ink, with a picture copied pixel by pixel,
 * or with a picture stretched by mixing neighbours. `TapAt` links the two coordinate systems:
 * areas count rows from the bottom, the picture's rows count from the top. For stretching, the
 * constructor works out the columns once, and `Stretch` then uses them for each row. The bounds
 * kept for the picture's rows let clear pixels be skipped.
 */
#include "host/drawing/BoxBrush.h"

#include <algorithm>

namespace Host {

using namespace Pixels;
using Way = Stroke::Way;

BoxBrush::BoxBrush(const Stroke& stroke) : Brush(stroke), _ink(stroke.Tint, stroke.Mark->Blending) {
  if (stroke.Kind != Way::Stretch) return;
  // The spare columns at the end are there because `MixColumns` reads its tables in fours.
  for (int x = Area().Min.x; x < Area().Max.x + Spare; ++x) {
    Tap tap = TapAt(0, x);
    _firsts.push_back(tap.First);
    _parts.push_back(tap.Part);
  }
}

BoxBrush::Tap BoxBrush::TapAt(int axis, int pixel) const {
  auto& picture = *_stroke.Picture;
  int last = picture.Pixels().Size[axis] - 1;
  float place = pixel + _stroke.Shift[axis];
  if (_stroke.Kind == Way::Stretch) {
    auto& [box, uv, tint] = *_stroke.Mark->Upright;
    // Maps the middle of the pixel into the picture and goes back half a pixel, as the picture's
    // pixels have their middles at halves too. With a box of 4 pixels from 10 and a whole picture
    // of 8, pixel 10 gives 0.5 / 4 * 8 - 0.5 = 0.5, halfway between the first two.
    place = (uv.Min[axis] + uv.Size[axis] * (pixel + 0.5f - box.Min[axis]) / box.Size[axis]) * picture.Whole()[axis] -
            0.5f - picture.Part().Min[axis];
  }
  // Beyond an edge the outermost pixel goes on. At the last one `Second` equals `First`, so no
  // index leaves the picture.
  place = std::min(std::max(0.f, axis == 0 ? place : last - place), float(last));
  int first = place;
  return {first, std::min(first + 1, last), Pixel((place - first) * Whole)};
}

bool BoxBrush::Hides(const PixelArea& part) const {
  if (_stroke.Tint.A < 1 || _stroke.Mark->Blending != Blending::Normal) return false;
  if (_stroke.Kind == Way::Plain) return true;
  // Takes in both neighbours of the outermost pixels. For a copy that is one column more than it
  // needs, so the answer may be no where yes would do, but not the reverse.
  const int left = TapAt(0, part.Min.x).First, right = TapAt(0, part.Max.x - 1).Second;
  for (int y = TapAt(1, part.Max.y - 1).First, last = TapAt(1, part.Min.y).Second; y <= last; ++y)
    if (auto& row = _stroke.Picture->RowAt(y); left < row.OpaqueBegin || right >= row.OpaqueEnd) return false;
  return true;
}

void BoxBrush::Paint(Bitmap& target, const PixelArea& part) const {
  if (_stroke.Kind == Way::Copy) return Copy(target, part);
  if (_stroke.Kind == Way::Stretch) return Stretch(target, part);
  for (int y = part.Min.y; y < part.Max.y; ++y) _ink.Fill(target.Row(y) + part.Min.x, part.Size().x);
}

void BoxBrush::Copy(Bitmap& target, const PixelArea& part) const {
  auto& pixels = _stroke.Picture->Pixels();
  auto shift = _stroke.Shift;
  for (int y = part.Max.y - 1; y >= part.Min.y; --y) {
    auto& row = _stroke.Picture->RowAt(pixels.Size.y - 1 - y - shift.y);
    // Subtracting the shift leads from the picture's columns to the target's: with a shift of -10,
    // a row that begins at 3 begins at 13 there.
    int begin = std::max(part.Min.x, row.Begin - shift.x), end = std::min(part.Max.x, row.End - shift.x);
    if (begin < end) _ink.Lay(pixels.Row(y + shift.y) + (begin + shift.x), target.Row(y) + begin, end - begin);
  }
}

static void MixRows(const Pixel* upper, const Pixel* lower, Pixel part, int begin, int end, Pixel* mixed) {
  const Factors parts = ForEach(part);
  int x = begin;
  for (; x + 4 <= end; x += 4) {
    Four a = Load(upper + x), b = Load(lower + x);
    Store(mixed + x, AreClear(a ^ b) ? a : Mix(a, b, parts));
  }
  for (; x < end; ++x) mixed[x] = Mix(upper[x], lower[x], parts).x;
}

static void MixColumns(const Pixel* row, const int* firsts, const Pixel* parts, int count, Pixel* mixed) {
  // Up to three pixels beyond `count` are read and written, which the spare room in the tables and
  // buffers absorbs.
  for (int x = 0; x < count; x += 4) {
    auto [a, b] = Neighbours(row + firsts[x], row + firsts[x + 1], row + firsts[x + 2], row + firsts[x + 3]);
    Store(mixed + x, AreClear(a ^ b) ? a : Mix(a, b, ForEach(Load(parts + x))));
  }
}

// For each row first the two rows of the picture are mixed, then the neighbours in that.
void BoxBrush::Stretch(Bitmap& target, const PixelArea& part) const {
  auto& picture = *_stroke.Picture;
  const int width = picture.Pixels().Size.x;
  const Pixel* pixels = picture.Pixels().Pixels.data();
  auto left = _firsts.begin() + (part.Min.x - Area().Min.x), right = left + part.Size().x;
  // The buffers belong to this call, so threads that share the brush don't disturb each other.
  std::vector<Pixel> row(width + Spare), paint(part.Size().x + Spare);
  for (int y = part.Max.y - 1; y >= part.Min.y; --y) {
    Tap tap = TapAt(1, y);
    auto &upper = picture.RowAt(tap.First), &lower = picture.RowAt(tap.Second);
    // The search needs ascending columns. One is subtracted because a pixel whose first neighbour
    // lies just before `Begin` still gets a share of its second.
    auto begin = std::lower_bound(left, right, std::min(upper.Begin, lower.Begin) - 1);
    auto end = std::lower_bound(begin, right, std::max(upper.End, lower.End));
    if (begin == end) continue;
    int column = begin - _firsts.begin(), count = end - begin;
    MixRows(pixels + tap.First * width, pixels + tap.Second * width, tap.Part, *begin, std::min(end[-1] + 2, width),
            row.data());
    MixColumns(row.data(), &_firsts[column], &_parts[column], count, paint.data());
    _ink.Lay(paint.data(), target.Row(y) + Area().Min.x + column, count);
  }
}

}  // namespace Host
