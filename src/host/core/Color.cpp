#include "host/core/Color.h"

#include <array>
#include <charconv>

namespace Host {

std::optional<Color> Color::Parse(std::string_view text) {
  if (!text.starts_with('#')) return std::nullopt;
  text.remove_prefix(1);
  if (text.size() != 3 && text.size() != 4 && text.size() != 6 && text.size() != 8) return std::nullopt;
  std::size_t digits = text.size() <= 4 ? 1 : 2;
  std::array<float, 4> channels{0, 0, 0, 1};
  for (std::size_t i = 0; i * digits < text.size(); ++i) {
    auto begin = text.data() + i * digits;
    unsigned value = 0;
    if (std::from_chars(begin, begin + digits, value, 16).ptr != begin + digits) return std::nullopt;
    channels[i] = static_cast<float>(value) / (digits == 1 ? 15 : 255);
  }
  return Color{channels[0], channels[1], channels[2], channels[3]};
}

}  // namespace Host
