#include "host/drawing/Sketches.h"

#include <algorithm>
#include <climits>

#include "host/assets/LoadedAssets.h"
#include "host/core/Log.h"

namespace Host {

constexpr int PixelsOfLargeOne = 150'000;                          // at the size that it states
constexpr float ScreensOfSketch = 0.5f, ScreensOfSketches = 3.5f;  // in pixels: at most one has, and all have

static float CountOf(PixelSize size) { return float(size.x) * size.y; }

// A drawing is mostly shown about as large as it states, if the screen has the usual size.
static PixelSize SizeFor(const Texture& texture, float pixelsOfScreen) {
  constexpr float usualScreen = 1280 * 800, scale = 0.5f;
  float most = std::sqrt(ScreensOfSketch * pixelsOfScreen / CountOf(texture.Size()));
  return Vector2(texture.Size()) * std::min(scale * std::sqrt(pixelsOfScreen / usualScreen), most);
}

Sketches::Sketches() {
  for (auto& [file, asset] : The<LoadedAssets>().InMemory()) Note(asset);
  The<LoadedAssets>().Added.Add({this, &Sketches::Note});
}

void Sketches::Note(const Shared<Asset>& asset) {
  auto texture = asset.As<Texture>();
  if (texture && texture->Drawing() && CountOf(texture->Size()) >= PixelsOfLargeOne) _waiting.push_back(texture);
}

bool Sketches::Await(Duration most) const {
  return _underWay.valid() && _underWay.wait_for(most) == std::future_status::ready;
}

void Sketches::Take() {
  Guarded([&] { _sketches.push_back({_next, _underWay.get()}); });
}

// Those that nobody has needed yet stay longest: a book's pages are read once, and its quiz comes last.
void Sketches::KeepWithin(float pixels) {
  std::erase_if(_sketches, [](auto& sketch) { return !sketch.Of || !sketch.Of->Drawing(); });
  for (auto& sketch : _sketches) pixels -= CountOf(sketch.Drawn.Whole());
  while (pixels < 0) {
    auto first = std::ranges::min_element(_sketches, {}, [](auto& each) { return each.LatestUse.value_or(INT_MAX); });
    pixels += CountOf(first->Drawn.Whole());
    _sketches.erase(first);
  }
}

void Sketches::GoOn(float pixelsOfScreen) {
  if (_underWay.valid() && !Await(0s)) return;
  if (_underWay.valid()) Take();
  KeepWithin(ScreensOfSketches * pixelsOfScreen);

  // A page's own pictures are read after those of what it consists of, and are needed first.
  for (_next = nullptr; !_next && !_waiting.empty(); _waiting.pop_back()) _next = _waiting.back();
  if (!_next || !_next->Drawing()) return;
  _underWay = std::async(std::launch::async, [drawing = *_next->Drawing(), size = SizeFor(*_next, pixelsOfScreen)] {
    return Rendition(drawing.Draw(size));
  });
}

Rendition* Sketches::Of(const Texture& drawing) {
  if (_underWay.valid() && _next == &drawing) Take();
  auto sketch = std::ranges::find(_sketches, &drawing, [](auto& each) { return each.Of.Get(); });
  if (sketch == _sketches.end() || !drawing.Drawing()) return nullptr;
  sketch->LatestUse = ++_uses;
  return &sketch->Drawn;
}

}  // namespace Host
