/*
 * Int and Float take scripted draws while there are any, else engine bits; Guid uses the engine
 * alone.
 */
#include "host/frame/Chance.h"

#include <algorithm>
#include <cmath>

#include "host/core/Text.h"

namespace Host {

Chance::Chance() {
  std::random_device device;
  std::seed_seq seed{device(), device(), device(), device()};
  _engine.seed(seed);
}

int Chance::Int(int min, int end) {
  if (end <= min) return min;
  if (!_script.empty()) return static_cast<int>(TakeScripted(min, end - 1));
  // 64 bits hold the count even for the whole int range. From -1 to 2 it is 3, and an engine value
  // of 7 gives -1 + 1 = 0.
  auto count = static_cast<std::uint64_t>(std::int64_t{end} - min);
  return static_cast<int>(min + static_cast<std::int64_t>(_engine() % count));
}

float Chance::Float(float min, float max) {
  if (!_script.empty()) return static_cast<float>(TakeScripted(std::min(min, max), std::max(min, max)));
  // A float holds 24 bits exactly, so both ends can come out.
  constexpr std::uint64_t steps = (1 << 24) - 1;
  return std::lerp(min, max, static_cast<float>(_engine() & steps) / steps);
}

std::string Chance::Guid() {
  std::uint64_t high = _engine(), low = _engine();
  // The 4 and the top bits 10 of the fourth group mark a random UUID.
  return fmt::format("{:08x}-{:04x}-4{:03x}-{:04x}-{:012x}", high >> 32, (high >> 16) & 0xffff, high & 0xfff,
                     0x8000 | ((low >> 48) & 0x3fff), low & 0xffff'ffff'ffff);
}

double Chance::TakeScripted(double min, double max) {
  // Rounded to float, a scripted 0.7 passes an upper bound of 0.7f, which is slightly less.
  double draw = static_cast<float>(_script.front());
  _script.pop_front();
  if (draw < min || draw > max)
    throw OutOfRangeException(Format("The scripted draw {0} is not within {1} to {2}", draw, min, max));
  return draw;
}

}  // namespace Host
