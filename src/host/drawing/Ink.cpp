#include "host/drawing/Ink.h"

#include <algorithm>

namespace Host {

using namespace Pixels;

static Pixel FactorOf(float part) { return part > 0 ? std::min(part, 1.f) * Whole + 0.5f : 0; }

Ink::Ink(Color tint, Blending blending)
    : _isTinted(tint != Color::White()),
      _adds(blending == Blending::Additive),
      _onlyFades(_isTinted && !_adds && tint.WithAlpha(1) == Color::White()) {
  auto factor = [opacity = std::min(tint.A, 1.f)](float part) { return FactorOf(std::min(part, 1.f) * opacity); };
  _blueAndRed = std::bit_cast<Factors>(Four(factor(tint.B) | factor(tint.R) << 16));
  _greenAndOpacity = std::bit_cast<Factors>(Four(factor(tint.G) | factor(1) << 16));
}

// `count` is a multiple of four.
template <class Paint>
void Ink::LayEach(Paint paintAt, Pixel* ground, int count) const {
  const Ink ink = *this;  // which writing to the ground can't change
  for (int x = 0; x < count; x += 4) {
    Four paint = paintAt(x);
    if (AreClear(paint)) continue;
    if (ink._isTinted) paint = ink.Tinted(paint);
    if (ink._adds)
      paint = Add(paint, Load(ground + x));
    else if (!AreOpaque(paint))
      paint = Over(paint, Load(ground + x));
    Store(ground + x, paint);
  }
}

// What LayEach does, in fewer steps where the paint is opaque.
void Ink::LayFaded(const Pixel* paint, Pixel* ground, int count) const {
  const Ink ink = *this;
  for (int x = 0; x < count; x += 4) {
    Four from = Load(paint + x), to = Load(ground + x);
    if (AreClear(from)) continue;
    Store(ground + x, AreOpaque(from) ? Mix(to, from, ink._blueAndRed) : Over(ink.Tinted(from), to));
  }
}

void Ink::Lay(const Pixel* paint, Pixel* ground, int count) const {
  int rest = count % 4, most = count - rest;
  if (_onlyFades)
    LayFaded(paint, ground, most);
  else
    LayEach([paint](int x) { return Load(paint + x); }, ground, most);
  if (rest == 0) return;
  Pixel lastPaint[4]{}, lastGround[4]{};
  for (int x = 0; x < rest; ++x) {
    lastPaint[x] = paint[most + x];
    lastGround[x] = ground[most + x];
  }
  Lay(lastPaint, lastGround, 4);
  for (int x = 0; x < rest; ++x) ground[most + x] = lastGround[x];
}

void Ink::Fill(Pixel* ground, int count) const {
  const Pixel white[] = {~0u, ~0u, ~0u, ~0u};
  if (Four paint = Tinted(Load(white)); AreOpaque(paint) && !_adds) return void(std::fill_n(ground, count, paint.x));
  int rest = count % 4, most = count - rest;
  LayEach([](int) { return Four(~0u); }, ground, most);
  Lay(white, ground + most, rest);
}

}  // namespace Host
