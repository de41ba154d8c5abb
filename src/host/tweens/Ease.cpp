#include "host/tweens/Ease.h"

#include <cmath>
#include <numbers>

namespace Host {

constexpr float Pi = std::numbers::pi_v<float>;

static float InBack(float t) {
  constexpr float overshoot = 1.70158f;  // a tenth of the way
  return t * t * ((overshoot + 1) * t - overshoot);
}

static float InElastic(float t) { return std::exp2(10 * (t - 1)) * std::cos((t - 1) * 2 * Pi / 0.3f); }

// Three hops, each twice as long and four times as high as the one before, then the rise to 1.
static float InBounce(float t) {
  float x = t * 2.75f, start = 0, width = 0.25f;
  for (; x > start + width; width *= 2) start += width;
  return (x - start) * (start + width - x);
}

// From InSine on the eases come in threes, which are made of one rising shape.
static float Rise(Ease in, float t) {
  // clang-format off
  switch (in) {
    case Ease::InSine: return 1 - std::cos(t * Pi / 2);
    case Ease::InQuad: return t * t;
    case Ease::InCubic: return t * t * t;
    case Ease::InQuart: return t * t * t * t;
    case Ease::InQuint: return t * t * t * t * t;
    case Ease::InExpo: return std::exp2(10 * (t - 1));
    case Ease::InCirc: return 1 - std::sqrt(1 - t * t);
    case Ease::InBack: return InBack(t);
    case Ease::InElastic: return InElastic(t);
    default: return InBounce(t);
  }
  // clang-format on
}

float Eased(Ease ease, float part) {
  if (part >= 1) return 1;
  if (part <= 0 || ease == Ease::Step) return 0;
  if (ease < Ease::InSine) return part;

  int form = (static_cast<int>(ease) - static_cast<int>(Ease::InSine)) % 3;
  auto in = static_cast<Ease>(static_cast<int>(ease) - form);
  if (form == 0) return Rise(in, part);
  if (form == 1) return 1 - Rise(in, 1 - part);
  return part < 0.5f ? Rise(in, 2 * part) / 2 : 1 - Rise(in, 2 - 2 * part) / 2;
}

}  // namespace Host
